/*
 * Checks the range with 25 results per page.
 */
import { expect, test } from 'vitest';
import { pageRange } from './pageRange.ts';

// Page 6 of 95 results would start at 126 and end at 150, so both are held at 95.
test.each([
  ['a middle page', 3, 95, 51, 75, 4],
  ['the last page', 4, 95, 76, 95, 4],
  ['a full last page', 4, 100, 76, 100, 4],
  ['no results', 1, 0, 0, 0, 1],
  ['a page past the end', 6, 95, 95, 95, 4],
])('%s', (_, currentPage, totalResults, startResult, endResult, totalPages) =>
  expect(pageRange({ currentPage, totalResults, resultsPerPage: 25 })).toEqual({
    startResult,
    endResult,
    totalPages,
  }),
);
