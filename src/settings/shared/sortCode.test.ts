/*
 * Checks plain, already formatted, spaced, overlong, short and empty input; whatever follows the
 * sixth digit is dropped.
 */
import { expect, test } from 'vitest';
import { formatSortCode } from './sortCode.ts';

test.each([
  ['123456', '12-34-56'],
  ['12-34-56', '12-34-56'],
  ['12 34 56', '12-34-56'],
  ['1234567', '12-34-56'],
  ['12345', '12-34-5'],
  ['', ''],
])('"%s" shows as "%s"', (typed, shown) => expect(formatSortCode(typed)).toBe(shown));
