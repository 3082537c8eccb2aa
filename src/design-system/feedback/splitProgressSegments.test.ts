/*
 * Checks how a progress spreads over segments: one partly filled, all full, all empty, and the
 * error for a row without segments.
 */
import { expect, test } from 'vitest';
import { splitProgressSegments } from './splitProgressSegments.ts';

test.each([
  [50, 3, [100, 50, 0]],
  [100, 4, [100, 100, 100, 100]],
  [0, 2, [0, 0]],
])('%d per cent over %d segments', (progress, segments, fills) =>
  expect(splitProgressSegments(progress, segments)).toEqual(fills),
);

test('without a segment there is nothing to fill', () => {
  expect(() => splitProgressSegments(10, 0)).toThrow('Number of segments should be positive');
});
