/*
 * Checks how ratings are rounded and which word goes with them, also outside the scale from 1 to
 * 5.
 */
import { expect, test } from 'vitest';
import { formatRatingValue, formatRatingWithLabel } from './ratingTexts.ts';

// The word follows the rounded rating whatever the precision: 4.4 rounds to 4, which is "Good".
// For 0 and 7 the word is clamped to the first or last, but the number is shown as it is.
test.each([
  [4.6, {}, '5 Great'],
  [4.4, { precision: 1 }, '4.4 Good'],
  [3, { label: false }, '3'],
  [0, {}, '0 Terrible'],
  [7, {}, '7 Great'],
  [2.5, {}, '3 Okay'],
  [1.49, {}, '1 Terrible'],
])('%d with %o', (rating, options, text) => expect(formatRatingWithLabel(rating, options)).toBe(text));

// 4.25 is exact in binary, so with one decimal this is a real tie.
test('a tie rounds up', () => {
  expect(formatRatingValue(4.25)).toBe('4');
  expect(formatRatingValue(4.25, 1)).toBe('4.3');
});
