/*
 * Checks small helpers of the workspace pages and of neighbouring account code with tables of
 * inputs and expected results, without rendering a component.
 */
import { expect, test } from 'vitest';
import { daysUntilDate } from '#src/accounts/delete-workspace/describeDeletion.tsx';
import { filterVisibleIdentities } from '#src/accounts/security/linkedIdentities.ts';
import { formatDateRangeLabel } from './formatDateRangeLabel.ts';
import { describeLocations } from './NotificationLocationsField.tsx';

test.each([
  [{ locationName: 'Soho', count: 1, allLocations: true, accessToAllLocations: true }, 'Soho'],
  [{ count: 4, allLocations: true, accessToAllLocations: true }, 'All locations'],
  [{ count: 2, allLocations: true, accessToAllLocations: false }, 'All available locations'],
  [{ count: 2, allLocations: false, accessToAllLocations: true }, '2 locations'],
])('%j reads "%s"', (choice, text) => expect(describeLocations(choice)).toBe(text));

// The dates are built from today, so the cases don't age. A date that has passed and today itself
// both count as 1.
test.each([
  [-3, 1],
  [0, 1],
  [14, 14],
])('a deletion in %i days counts %i', (days, count) =>
  expect(daysUntilDate(`${Temporal.Now.plainDateISO().add({ days })}T23:59:00Z`)).toBe(count),
);

// Months in the Date constructor start at 0, so 2 is March. The range pattern leaves its middle
// open, so it doesn't depend on the separator. A missing end and undefined both give the error
// label; null alone means all time.
test.each([
  [null, /^All time$/],
  [new Date(2026, 2, 19), /^Mar 19, 2026$/],
  [{ from: new Date(2026, 2, 1), to: new Date(2026, 2, 19) }, /^Mar 1.*19, 2026$/],
  [{ from: new Date(2026, 2, 1) }, /^Invalid date format$/],
  [undefined, /^Invalid date format$/],
])('the range %j', (value, label) => expect(formatDateRangeLabel(value)).toMatch(label));

test('Apple is left out on Android only', () => {
  const identities = [{ identityProvider: 'apple' }, { identityProvider: 'google' }] as const;
  expect(filterVisibleIdentities(identities, true)).toEqual([identities[1]]);
  expect(filterVisibleIdentities(identities, false)).toEqual(identities);
});
