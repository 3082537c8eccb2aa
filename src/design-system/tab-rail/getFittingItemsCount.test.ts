/*
 * Checks the limits of the count: at 188 px a tab of 100 needs 100 + 8 + 80, which isn't less than
 * 188, so none fits.
 */
import { expect, test } from 'vitest';
import { getFittingItemsCount } from './getFittingItemsCount.ts';

test.each([
  [[100, 100, 100, 100], 500, 3],
  [[100, 100], 290, 1],
  [[100], 188, 0],
  [[100, 300, 10], 400, 1],
])('of %j in %i px, %i fit', (elementSizes, maximumWidth, count) =>
  expect(getFittingItemsCount({ elementSizes, maximumWidth, gapSize: 8, moreTabSize: 80 })).toBe(count),
);
