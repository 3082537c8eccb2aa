/*
 * Checks that the key sums the members' rates as text, and is "null" for an undefined list.
 */
import { expect, test } from 'vitest';
import { getTaxGroupRateKey } from './getTaxGroupRateKey.ts';

test.each([
  [['1.1', '2.2'], '3.3'],
  [undefined, 'null'],
])('the rates %j come to %s', (rates, key) => {
  const taxRates = rates?.map((rate) => ({ id: rate, name: rate, rate }));
  expect(getTaxGroupRateKey({ taxRates })).toBe(key);
});
