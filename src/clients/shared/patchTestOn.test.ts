/*
 * Pins down the border of a patch test's validity: its last day still counts, the next doesn't,
 * unless it failed.
 */
import { expect, test } from 'vitest';
import { patchTestOn } from './patchTestOn.ts';

test.each([
  ['on its last day', 'PASSED', '2026-08-17', true],
  ['a day later', 'PASSED', '2026-08-18', false],
  ['a day later, when it had failed', 'FAILED', '2026-08-18', true],
])('a patch test for a visit %s', (_, status, day, counts) =>
  expect(patchTestOn({ status, expirationDate: '2026-08-17' }, day) !== null).toBe(counts),
);
