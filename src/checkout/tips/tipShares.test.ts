/*
 * Pins the rounding of offered tips, the wording for none, one, two and three recipients, and the
 * fallbacks for a zero total and an unknown employee.
 */
import { expect, test } from 'vitest';
import { formatTipRecipients, getTipOptions, getTipShares } from './tipShares.ts';

const [ANN, BEN, CY] = [
  { name: 'Ann', percent: 50 },
  { name: 'Ben', percent: 30 },
  { name: 'Cy', percent: 20 },
];

// 15% of 2.3 is 0.345 and is expected as 0.34. Without decimals, 185.1 becomes 185.
test.each([
  [0, 2, []],
  [Number.NaN, 2, []],
  [2.3, 2, [0.34, 0.23]],
  [1234, 0, [185, 123]],
])('a base of %s with %i decimals offers %j', (base, places, values) =>
  expect(getTipOptions(base, [15, 10], places).map(({ value }) => value)).toEqual(values),
);

test.each([
  [[], true, ''],
  [[ANN], true, 'Tip goes to Ann'],
  [[ANN, BEN], true, 'Split tip: 50% Ann and 30% Ben'],
  [[ANN, BEN, CY], false, '50% Ann, 30% Ben and 20% Cy'],
])('recipients %#', (shares, withPrefix, text) => expect(formatTipRecipients(shares, withPrefix)).toBe(text));

// A zero total is divided as if it were 1, so 5 / 1 * 100 gives 500 percent.
test('a share of no total, for somebody unknown, is still a number and a text', () =>
  expect(getTipShares({ totalTipAmount: '0', tips: [{ amount: '5', employeeId: '7' }] }, {})).toEqual([
    { amount: 5, employeeId: '7', percent: 500, name: '' },
  ]));
