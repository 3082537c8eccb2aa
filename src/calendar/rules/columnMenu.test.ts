/*
 * Checks which entries a column's menu offers for a given selection, and whose columns a person
 * may block time in.
 */
import { expect, test } from 'vitest';
import { canManageBlockedTime } from '#src/calendar/blocked-time/blockedTimeRights.ts';
import { getColumnViewOptions } from './columnMenu.ts';
import { parseCalendarColumnIds } from './columnTokens.ts';

const DAY = 'bookable-asset-actions-day';
const OTHERS = [
  'bookable-asset-actions-3-day',
  'bookable-asset-actions-week',
  'bookable-asset-actions-month',
];
const ALL_RESOURCES = 'staff-actions-all-resources';

// Only a column that is the whole selection loses the entry of the current view, since choosing it
// would change nothing. With others beside it, "day" stays, because it then narrows the calendar
// to this column. "r-all" is a single token too, but its id is "all", not "1".
test.each([
  ['a resource alone in the day view', 'r-1', 'r-1', [...OTHERS, ALL_RESOURCES]],
  ['one of all resources', 'r-1', 'r-all', [DAY, ...OTHERS]],
  ['one of several people', 'e-1', 'e-1,e-2', [DAY, ...OTHERS]],
])('%s', (_, column, selected, expected) =>
  expect(
    getColumnViewOptions(parseCalendarColumnIds(column)[0]!, 'day', parseCalendarColumnIds(selected)),
  ).toEqual(expected),
);

test.each([
  ['every column', { manageAllBlockedTimes: true }, '2', true],
  ['the own column', { manageOwnBlockedTimes: true }, '1', true],
  ['not another one', { manageOwnBlockedTimes: true }, '2', false],
  ['nothing without a right', {}, '1', false],
])('who may block time in %s', (_, rights, column, expected) =>
  expect(canManageBlockedTime(rights, '1', column)).toBe(expected),
);
