/*
 * Checks that adding up a person's pay keeps a third decimal.
 */
import { expect, test } from 'vitest';
import type { PayRunItem } from './payRuns.ts';
import { openTotalOf, totalOf } from './payRunItems.ts';

const pay = (compensationType: string, total: string, isPaid = false) => ({
  compensationType,
  total,
  isPaid,
});

test('totals keep every decimal of the currency, or the pay run would be refused', () => {
  const amounts = [pay('COMMISSIONS', '5.985'), pay('TIPS', '0.250'), pay('WAGES', '100.000', true)];
  const item = { amounts } as unknown as PayRunItem;
  // All three add up to 106.235. The open total leaves out TIPS, which isn't asked for, and WAGES,
  // which is paid.
  expect([totalOf(item), openTotalOf(item, ['COMMISSIONS', 'WAGES'])].map(Number)).toEqual([106.235, 5.985]);
});
