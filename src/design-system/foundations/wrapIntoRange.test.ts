/*
 * Covers values below, at and above the range, and a reversed range, which gives 0.
 */
import { expect, test } from 'vitest';
import { wrapIntoRange } from './wrapIntoRange.ts';

test.each([
  [-1, 0, 5, 4],
  [5, 0, 5, 0],
  [7, 2, 5, 4],
  [-13, 0, 5, 2],
  [3, 5, 5, 0],
])('%d in %d to %d is %d', (value, minimum, maximum, result) =>
  expect(wrapIntoRange(value, minimum, maximum)).toBe(result),
);
