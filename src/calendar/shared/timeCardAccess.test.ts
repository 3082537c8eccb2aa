/*
 * Checks which answer wins when several facts about a time card are missing or against it. Each
 * row changes a few fields of a card that is otherwise allowed.
 */
import { expect, test } from 'vitest';
import { getTimeCardAccess } from './timeCardAccess.ts';

const card = {
  showTimeCard: true,
  timesheetsEnabled: true,
  timesheetsResolved: true,
  permissionsResolved: true,
  canEditOtherTeamMemberTimesheets: true,
  currentEmployeeId: '1',
  bookableAssetId: '2',
};
// The order of the checks shows in the last row: a card that is not shown is denied without
// waiting for the permissions. An unknown current employee gives "pending", as it may yet prove to
// be their own card.
test.each([
  ['allowed', {}],
  ['pending', { timesheetsResolved: false }],
  ['denied', { timesheetsEnabled: false }],
  ['denied', { canEditOtherTeamMemberTimesheets: false }],
  ['pending', { canEditOtherTeamMemberTimesheets: false, currentEmployeeId: undefined }],
  ['denied', { showTimeCard: false, permissionsResolved: false }],
])('a time card is %s with %o', (expected, changes) =>
  expect(getTimeCardAccess({ ...card, ...changes })).toBe(expected),
);
