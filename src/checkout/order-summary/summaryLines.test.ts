/*
 * Checks which line `getAction` picks for paid, unpaid and part-paid orders, and that the lines
 * from `getSections` add up to what is left to pay.
 */
import { expect, test } from 'vitest';
import { getAction, getSections, type SummarizedOrder } from './summaryLines.ts';

const paid = (amount: string) => [{ id: '1', description: 'Cash', amount, status: 'COMPLETED' }];

test.each<[string, Partial<SummarizedOrder>, string, number]>([
  ['a paid sale', { leftToPay: '0.00', transactions: paid('121.00') }, 'Total', 121],
  ['a sale that was saved as unpaid', { leftToPay: '121.00' }, 'Total', 121],
  ['a part-paid sale', { leftToPay: '21.00', transactions: paid('100.00') }, 'Left to pay', 21],
  ['a visit before its sale', { type: 'PURCHASE_ORDER', leftToPay: '121.00' }, 'Left to pay', 121],
])('%s names what the client pays with the tip, and its lines add up', (_, order, label, amount) => {
  // The spread comes last, so a case can replace any default, even the type. The total of 110.00
  // plus the tip of 11.00 gives the 121 in the cases.
  const summarized = {
    type: 'SALES_ORDER',
    totalAmountBeforeDiscounts: '110.00',
    subtotalAmount: '91.67',
    totalTaxes: '18.33',
    totalAmount: '110.00',
    totalTipAmount: '11.00',
    ...order,
  } as SummarizedOrder;
  const action = getAction(summarized);
  expect([action.label, Number(action.amount)]).toEqual([label, amount]);
  // The total and the balance are results of the other lines and would count twice. For the
  // part-paid sale the rest is 91.67 + 18.33 + 11 - 100 = 21.
  const parts = getSections(summarized)
    .flat()
    .filter(({ key }) => !['total', 'left-to-pay'].includes(key));
  const sum = parts.reduce((total, part) => total + Number(part.amount), 0);
  expect(sum).toBeCloseTo(Number(summarized.leftToPay));
});
