/*
 * Tests how the parts of a link target combine: `query` replaces a parameter of the same name,
 * `search` replaces the path's whole search, and a hash may come without its `#`.
 */
import { expect, test } from 'vitest';
import { buildAnchorHref } from './buildAnchorHref.ts';

test.each([
  [{ pathname: '/offers', query: { page: '2' }, hash: '#top' }, '/offers?page=2#top'],
  [{ pathname: '/offers?page=1', query: { page: '2' } }, '/offers?page=2'],
  [{ pathname: '/offers?page=1', search: '?sort=name' }, '/offers?sort=name'],
  [
    { pathname: 'https://salon.example/book', query: { at: 'a b' }, hash: 'x' },
    'https://salon.example/book?at=a+b#x',
  ],
])('%o', (target, href) => expect(buildAnchorHref(target, true)).toBe(href));
