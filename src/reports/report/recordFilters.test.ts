/*
 * Checks how a selection of records is classed, and that writing it as text and reading it back
 * gives the same ids.
 */
import { expect, test } from 'vitest';
import { getEntitySelectionMode, readRecordFilter, writeRecordFilter } from './recordFilters.ts';

const ids = (count: number, from = 1) => Array.from({ length: count }, (_, index) => String(from + index));

// Exclusion needs more than 50 records and more than 60% of them chosen: 31 of 51 passes 30.6,
// while 60 of 100 only equals the limit.
test.each([
  [0, 10, 'none'],
  [10, 10, 'all'],
  [3, 0, 'inclusion'],
  [49, 50, 'inclusion'],
  [31, 51, 'exclusion'],
  [60, 100, 'inclusion'],
  [61, 100, 'exclusion'],
])('%i of %i are sent by %s', (selected, all, mode) =>
  expect(getEntitySelectionMode(ids(selected), ids(all))).toBe(mode),
);

test.each([
  [ids(2), ids(10), '1,2'],
  [ids(10), ids(10), 'all'],
  [ids(58, 3), ids(60), '!1,2'],
])('a choice comes back from the address as it went', (selected, all, text) => {
  // In the last row ids 3 to 60 are chosen, so the two left out are written.
  expect(writeRecordFilter(selected, all)).toBe(text);
  // A filter may arrive as one text or as a list, and both must read alike.
  for (const read of [text, text.split(',')]) expect(readRecordFilter(read, all)).toEqual(selected);
});
