/*
 * Covers exact matches, the open-ended range, and the fallback for unmatched or impossible ranges.
 */
import { expect, test } from 'vitest';
import { teamSizeRangeKey } from './teamSizes.ts';

test.each([
  [2, 5, 'few'],
  [11, null, 'many'],
  [2, null, 'one'],
  [0, 5, 'one'],
  [6, 2, 'one'],
])('%s to %s people are "%s"', (from, to, key) => expect(teamSizeRangeKey(from, to)).toBe(key));
