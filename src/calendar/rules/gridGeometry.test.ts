/*
 * Checks which of five columns of 100 pixels can be seen through a width of 250.
 */
import { expect, test } from 'vitest';
import { getVisibleColumnRange } from './gridGeometry.ts';

// Right to left, the farthest offset is 500 - 250 = 250, so 50 becomes offset 200, which shows
// columns 2 to 4. Zero is not mirrored.
test.each([
  [0, false, [0, 2]],
  [120, false, [1, 3]],
  [250, false, [2, 4]],
  [0, true, [0, 2]],
  [50, true, [2, 4]],
])('scrolled by %i, right to left %s', (currentTotalDiffX, isRtl, expected) => {
  const { startIndex, endIndex } = getVisibleColumnRange({
    currentTotalDiffX,
    isRtl,
    availableWidth: 250,
    columnCount: 5,
    estimateColumnSize: () => 100,
  });
  expect([startIndex, endIndex]).toEqual(expected);
});
