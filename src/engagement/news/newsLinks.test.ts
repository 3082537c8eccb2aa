import { expect, test } from 'vitest';
import { newsLinkFrom } from './newsLinks.ts';

const APP = 'https://salon.example';

test.each([
  ['a page of ours', '/clients', '/clients'],
  ['one with its host', `${APP}/clients?x=1`, '/clients?x=1'],
  ['the first page', APP, '/'],
  ['two slashes', '//clients', '/clients'],
  ['the calendar keeps its day', `${APP}/calendar?x=1`, '/calendar?x=1&date=2026-03-10'],
  ['another site', 'https://help.example/a', 'https://help.example/a'],
  [
    'ours in its query',
    `https://help.example/?from=${APP}/calendar`,
    `https://help.example/?from=${APP}/calendar`,
  ],
  ['a host that begins like ours', `${APP}.org/a`, `${APP}.org/a`],
])('%s: %s', (_, link, expected) =>
  expect(newsLinkFrom(`${APP}/calendar?date=2026-03-10`, link, APP)).toBe(expected),
);

test('other pages leave the calendar to itself', () =>
  expect(newsLinkFrom(`${APP}/clients?date=2026-03-10`, '/calendar?x=1', APP)).toBe('/calendar?x=1'));
