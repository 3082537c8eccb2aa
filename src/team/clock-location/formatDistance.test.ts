/*
 * Checks rounding and the choice of unit: 1.6 km is 1749.8 yards, just under the 1760 of a mile.
 */
import { expect, test } from 'vitest';
import { formatDistance } from './formatDistance.ts';

test.each([
  ['DE', 0.25, true, '250m'],
  ['DE', 12, false, '12km'],
  ['DE', 1.2, true, '1.2km'],
  ['GB', 0.5, true, '547yd'],
  ['US', 1.6, true, '1750yd'],
  ['GB', 2, true, '1.2mi'],
])('in %s %d km with decimals %s are %s', (region, kilometres, withDecimals, expected) =>
  expect(formatDistance(region, kilometres, withDecimals)).toBe(expected),
);
