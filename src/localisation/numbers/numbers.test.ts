/*
 * Checks how percentages and plain numbers are written: how many decimals they get, what becomes
 * of empty values, and whether long decimal text keeps its digits.
 */
import { expect, test } from 'vitest';
import { formatNumber } from './formatNumber.ts';
import { formatNumberEnGb } from './formatNumberEnGb.ts';
import { formatPercentage, formatPercentageOrNull } from './formatPercentage.ts';

// Without `places`, the value decides: 33.333333 is cut to "33.3333" and gets four decimals, 12
// gets none. The no-break space before the French sign is replaced so that the row can be typed
// plainly.
test.each([
  [{ percentage: 12.5 }, '12.5%'],
  [{ percentage: 12 }, '12%'],
  [{ percentage: 12.345 }, '12.345%'],
  [{ percentage: 33.333333 }, '33.3333%'],
  [{ percentage: 1.23456 }, '1.2346%'],
  [{ percentage: 0.00001 }, '0%'],
  [{ percentage: -5.25 }, '-5.25%'],
  [{ percentage: 7, places: 2 }, '7.00%'],
  [{ percentage: 12.5, places: 0 }, '13%'],
  [{ percentage: 12.5, locale: 'fr-FR' }, '12,5 %'],
])('%j: %s', (input, text) => expect(formatPercentage(input).replace('\u00a0', ' ')).toBe(text));

// Zero counts as no percentage too, since the check is for any falsy value.
test('no percentage at all', () => {
  expect([0, undefined, null, NaN, 5].map((percentage) => formatPercentageOrNull({ percentage }))).toEqual([
    null,
    null,
    null,
    null,
    '5%',
  ]);
});

test('a number is written in groups, and an empty one is 0', () => {
  expect(['1234.5678', '', null, 'x'].map(formatNumberEnGb)).toEqual(['1,234.568', '0', '0', 'NaN']);
  // Far above the largest safe integer: converted to a number, the text would lose its last digits
  // and the ".5".
  expect(formatNumber('12345678901234567890.5')).toBe('12,345,678,901,234,567,890.5');
});
