import { expect, test } from 'vitest';
import { matchesPageSearch } from './matchesPageSearch.ts';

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
