/*
 * Checks that only what is ticked counts towards the total and the tax.
 */
import { expect, test } from 'vitest';
import type { RefundableFragment } from '#src/core/graphql/types.ts';
import { chargeKey, chosenOf, TIPS } from './refundSelection.ts';

const sale = {
  tips: '5.00',
  items: [{ id: 'cut', units: [{ number: 0, amount: '60.00', tax: '10.00', cartDiscount: '0.00' }] }],
  serviceCharges: [{ id: 'fee', amount: '6.00', tax: '1.00' }],
} as unknown as RefundableFragment;

// Everything gives 60 + 6 + 5 = 71 with a tax of 10 + 1 = 11, as tips carry no tax.
test.each([
  ['everything', ['cut', chargeKey('fee'), TIPS], [71, 11]],
  ['the service', ['cut'], [60, 10]],
  ['the service charge', [chargeKey('fee')], [6, 1]],
])('the total and the tax of %s', (_, ticked, amounts) => {
  // One tick for each key is enough, because the item has a single unit.
  const { total, tax } = chosenOf(sale, Object.fromEntries(ticked.map((key) => [key, [true]])));
  expect([total, tax].map(Number)).toEqual(amounts);
});
