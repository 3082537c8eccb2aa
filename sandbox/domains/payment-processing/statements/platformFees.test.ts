/*
 * Checks through the GraphQL API that the parts of the marketplace's fees add up to the totals
 * shown, and that the new client fees are listed with names for this month and the last.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';
import { addAmounts } from '#src/localisation/money/money.ts';

test('the marketplace’s fees of this month are made up as on the invoice', async () => {
  const { query } = await openWorld();
  const { data } = await query(
    '{ fees: Partners_platformFees { product chargedThisMonth marketplaceFees { type amount } } }',
  );
  const fees: { product: string; chargedThisMonth: string; marketplaceFees: { amount: string }[] }[] =
    data.fees;
  const { chargedThisMonth, marketplaceFees } = fees.find(({ product }) => product === 'MARKETPLACE')!;
  // Without any fees the sums below would both be zero and prove nothing.
  expect(marketplaceFees).not.toEqual([]);
  expect(Number(addAmounts(...marketplaceFees.map(({ amount }) => amount)))).toBe(Number(chargedThisMonth));
});

test('the clients behind the new client fees are named, with all that was charged for them', async () => {
  // The date is fixed at the end of February, so that this month is 2026-02 and the last one
  // 2026-01.
  const { query } = await openWorld('2026-02-28T18:00:00Z');
  const { data } = await query(`{
    products: Partners_platformFees { marketplaceFees { type amount } }
    fees: Partners_newClientFees { date clientName amount }
  }`);
  const products: { marketplaceFees: { type: string; amount: string }[] }[] = data.products;
  const fees: { date: string; clientName: string; amount: string }[] = data.fees;
  const charged = products.flatMap((one) => one.marketplaceFees).find(({ type }) => type === 'NEW_CLIENT')!;
  const thisMonth = fees.filter(({ date }) => date.startsWith('2026-02'));
  // The list covers two months but the total only this one, so January is filtered out first.
  // Comparing numbers ignores how many decimals are written.
  expect(Number(addAmounts(...thisMonth.map(({ amount }) => amount)))).toBe(Number(charged.amount));
  expect(fees.some(({ date }) => date.startsWith('2026-01'))).toBe(true);
  expect(fees.every(({ clientName }) => clientName)).toBe(true);
});
