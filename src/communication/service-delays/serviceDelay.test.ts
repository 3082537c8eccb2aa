/*
 * Checks how typed times are rounded down, held within their unit's bounds, or left empty.
 */
import { expect, test } from 'vitest';
import { normaliseServiceDelay } from './serviceDelay.ts';

test.each([
  ['2.9', 'Days', '2'],
  ['400', 'Days', '365'],
  ['60', 'Weeks', '52'],
  ['0', 'Weeks', '1'],
  ['-3', 'Days', '1'],
  ['', 'Days', ''],
  [undefined, 'Weeks', ''],
] as const)('%s %s becomes "%s"', (typed, unit, kept) =>
  expect(normaliseServiceDelay(typed, unit)).toBe(kept),
);
