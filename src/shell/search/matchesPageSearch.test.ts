/*
 * Checks how page search matches words, and that the section addresses stay distinct.
 */
import { expect, test } from 'vitest';
import { matchesPageSearch } from './matchesPageSearch.ts';
import { ROUTE_ACTION_IDS } from './sectionActions.ts';

// Letter case and position within a word don't matter, but every word must match: "team pay" fails
// on "pay".
test.each([
  ['', false],
  ['HEDUL', true],
  ['sched  team', true],
  ['rota', true],
  ['team pay', false],
  ['  ', false],
])('"%s" finds the shifts: %s', (query, isFound) =>
  expect(matchesPageSearch(query, 'Scheduled shifts', ['Rota'], ['Team'])).toBe(isFound),
);

// The label contains a soft hyphen.
test('a word is found although it says where it may break', () =>
  expect(matchesPageSearch('onlinebuchung', 'Online\u00ADbuchung')).toBe(true));

// Equal addresses would merge into one key and leave fewer than six.
test('no two sections share an address, which would lose a quick action', () =>
  expect(Object.keys(ROUTE_ACTION_IDS)).toHaveLength(6));
