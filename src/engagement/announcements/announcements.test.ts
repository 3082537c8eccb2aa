/*
 * Checks which announcement is chosen and on which paths none opens by itself. The first table
 * runs chooseAnnouncement against two views registered beforehand, the second tries the permission
 * check over a fixed record, and the third covers suppressed paths.
 */
import { beforeAll, expect, test } from 'vitest';
import {
  announcementRegistry,
  eligibleByPermissions,
  eligibleWhenAll,
} from '#src/core/notices/announcementRegistry.ts';
import { isModalSuppressedPath } from '#src/core/paths/isModalSuppressedPath.ts';
import { chooseAnnouncement } from './useEligibleAnnouncement.ts';

beforeAll(() => {
  // Registered without options, so the /plain-news expected below is the address that the default
  // definition derives from the name.
  announcementRegistry.register('plain_news', () => null);
  announcementRegistry.register('for_some', () => null, { modalUrl: '/some' });
});

// In the last row the eligibility is true, so the definition is looked up among the registered
// ones. There is none for plain_news, the name is passed over, and the null result reads as
// undefined.
test.each([
  ['a name that nobody has signed in is skipped', ['unknown', 'plain_news'], {}, '/plain-news'],
  ['the server’s order counts', ['for_some', 'plain_news'], { for_some: true }, '/some'],
  ['who isn’t meant gets the next one', ['for_some', 'plain_news'], { for_some: false }, '/plain-news'],
  ['a check without a definition shows nothing', ['plain_news'], { plain_news: true }, undefined],
])('%s', (_, names, eligibility, modalUrl) => {
  const chosen = chooseAnnouncement(names, eligibility, announcementRegistry.getDefinitions());
  expect(chosen?.definition.modalUrl).toBe(modalUrl);
});

/**
 * With x refused and y held, the same pair fails under "every" and passes under "some".
 */
const held = { x: false, y: true };
const useFilteredPermissions = (keys: readonly string[]) =>
  Object.fromEntries(Object.entries(held).filter(([key]) => keys.includes(key)));

test.each([
  [[], 'every', true],
  [['x', 'y'], 'every', false],
  [['x', 'y'], 'some', true],
] as const)('of %j, %s must be held: %s', (permissions, permissionsCheckingMode, isEligible) => {
  const check = eligibleByPermissions({ permissions, permissionsCheckingMode, useFilteredPermissions });
  expect(check()).toBe(isEligible);
  // Joined with a check that passes, the answer must stay the same.
  expect(eligibleWhenAll(() => true, check)()).toBe(isEligible);
});

// A trailing slash makes no difference to /calendar, while the bare root counts as suppressed.
test.each([
  ['/', true],
  ['/not-found', true],
  ['/calendar/drawer/new-appointment', true],
  ['/calendar', false],
  ['/calendar/', false],
  ['/dashboard', false],
])('nothing opens by itself on %s: %s', (path, isSuppressed) =>
  expect(isModalSuppressedPath(path)).toBe(isSuppressed),
);
