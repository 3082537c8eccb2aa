/*
 * Checks the English summary of a role for the reserved names and for areas that are held fully,
 * partly or not at all.
 */
import { expect, test } from 'vitest';
import { PERMISSION_IDS } from '#src/accounts/wire.ts';
import { describeRoleAccess, PERMISSION_GROUPS } from './permissionGroups.ts';

/**
 * `other` holds ids that belong to no area of the summary.
 */
const { calendar, sales, clients, other } = PERMISSION_IDS;

// Sales is passed before calendar, yet calendar is named first, because the order comes from
// `PERMISSION_GROUPS`. "None" holds a permission and "OWNER" holds nothing, which shows that these
// names outweigh the list. "Guest" has only ids outside the areas, so it counts as having no
// access. Leaving out one calendar permission is enough to make "Junior" partial.
test.each([
  ['OWNER', [], 'Full access to all areas.'],
  ['None', ['EMPLOYEES'], 'No access to workspace features.'],
  ['Guest', [...other, 'FLY'], 'No access to any areas.'],
  ['Desk', [...sales, ...calendar], 'Full access to calendar and sales.'],
  [
    'Junior',
    [...sales, ...calendar].filter((id) => id !== 'ALL_CALENDARS'),
    'Full access to sales. Partial access to calendar.',
  ],
  [
    'Lead',
    [...clients, 'EMPLOYEES', ...sales, ...calendar],
    'Full access to calendar, sales, and clients. Partial access to team.',
  ],
  [
    'Manager',
    PERMISSION_GROUPS.flatMap(({ permissionIds }) => permissionIds),
    'Full access to calendar, sales, clients, catalog, online profile, marketing, team, reports, ' +
      'payments and wallet, and workspace.',
  ],
])('%s with %j: %s', (name, permissions, summary) =>
  expect(describeRoleAccess({ name, permissions })).toBe(summary),
);
