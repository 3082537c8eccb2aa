/*
 * Checks which destinations safeHref lets through and which attributes BaseAnchor ends up with for
 * inside, outside, disabled and rejected links.
 */
import { expect, test } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { BaseAnchor, type BaseAnchorProps } from './BaseAnchor.tsx';
import { safeHref } from './useLink.ts';

// Browsers ignore leading spaces and line breaks within a URL, so the spelling with both still
// counts as a javascript: address. A destination given as an object is checked by its pathname
// too.
test.each([
  ['/clients?page=2#top', '/clients?page=2#top'],
  ['https://salon.example/book', 'https://salon.example/book'],
  ['tel:+447700900123', 'tel:+447700900123'],
  ['javascript:alert(1)', undefined],
  [' java\nscript:alert(1)', undefined],
  ['data:text/html,hi', undefined],
  [{ pathname: 'javascript:alert(1)' }, undefined],
])('%o leads to %s', (linkTo, href) => expect(safeHref(linkTo, true)).toBe(href));

// Each row names only the attributes it cares about; null means that the attribute must be absent.
test.each<[string, BaseAnchorProps, Record<string, string | null>]>([
  [
    'an outside link opens a window that knows nothing of this one',
    { linkTo: 'https://salon.example', isExternal: true },
    { href: 'https://salon.example', target: '_blank', rel: 'noopener noreferrer' },
  ],
  ['a link inside stays here', { linkTo: '/clients' }, { href: '/clients', target: null, rel: null }],
  [
    'a disabled link leads nowhere and is passed over by Tab',
    { linkTo: '/clients', isDisabled: true, tabIndex: 0 },
    { href: '', 'aria-disabled': 'true', tabindex: '-1' },
  ],
  ['so does one that is not safe', { linkTo: 'javascript:alert(1)' }, { href: '', 'aria-disabled': 'true' }],
])('%s', (_, props, attributes) => {
  const { container } = renderInTest(<BaseAnchor {...props} />);
  const link = container.querySelector('a')!;
  // Reads back just the names listed in the row, so other attributes of the link don't make the
  // comparison fail.
  expect(Object.fromEntries(Object.keys(attributes).map((name) => [name, link.getAttribute(name)]))).toEqual(
    attributes,
  );
});
