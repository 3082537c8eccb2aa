/*
 * Checks that `keptOf` lists a package while it has uses left or no limit, and leaves out an item
 * with nothing prepaid.
 */
import { expect, test } from 'vitest';
import { keptOf } from './refundEffects.ts';

test.each([
  ['two of five cuts have been used', 2, 5, 1],
  ['all five have been used', 5, 5, 0],
  ['there is no limit', 7, null, 1],
])('a refunded amount leaves something to use: %s', (_, uses, usesIncluded, count) => {
  const units = [{ prepaid: { usedAmount: '0', uses, usesIncluded } }];
  const shampoo = { name: 'Shampoo', units: [{ prepaid: null }] };
  expect(keptOf([{ name: 'Five cuts', units }, shampoo])).toHaveLength(count);
});
