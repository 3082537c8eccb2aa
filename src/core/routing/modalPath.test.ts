/*
 * Checks that a modal's words are found only directly after the path of their holder, and that
 * adding them to an address and removing them again are inverse steps. The page and the drawer
 * used as holders appear together in one address, so each must ignore the other's words.
 */
import { expect, test } from 'vitest';
import { findModal, pathWithModal } from './modalPath.ts';

const page = { isDrawer: false, base: '/setup/sales' };
const drawer = { isDrawer: true, base: '/appointments/42' };
const BOTH = '/setup/sales/drawer/appointments/42';

// The page's words go before whatever is open over it: "/edit" lands between "/setup/sales" and
// "/drawer/support/".
test.each([
  ['a modal of the page', '/edit', page, '/setup/sales/edit', '/setup/sales'],
  [
    'below an open drawer',
    '/edit',
    page,
    '/setup/sales/edit/drawer/support/',
    '/setup/sales/drawer/support/',
  ],
  ['a modal of the drawer', '/tags/7', drawer, `${BOTH}/tags/7`, BOTH],
  ['under the notifications', '/edit', page, '/setup/sales/edit/alerts', '/setup/sales/alerts'],
])('%s', (_, words, holder, path, below) => {
  expect(findModal(words, holder, path)).toMatchObject({ below, isLast: true });
  expect(pathWithModal(words, holder, below)).toBe(path);
});

test('a modal keeps its parameters while another is open over it', () => {
  const match = findModal('/tags/:id', drawer, `${BOTH}/tags/7/delete`);
  // After "/tags/7" the words "/delete" remain, so isLast is false, and below drops both modals.
  expect(match).toEqual({ params: { id: '7' }, below: BOTH, isLast: false });
});

test.each([
  ['the words of the holder itself', '/sales', page, '/setup/sales'],
  ["another holder's modal", '/edit', page, `${BOTH}/edit`],
  ['longer words', '/edit', page, '/setup/sales/edit-account'],
  ['a page with a longer name', '/edit', page, '/setup/salesforce/edit'],
])('%s open nothing', (_, pattern, holder, path) => expect(findModal(pattern, holder, path)).toBeNull());
