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
  expect(marketplaceFees).not.toEqual([]);
  expect(Number(addAmounts(...marketplaceFees.map(({ amount }) => amount)))).toBe(Number(chargedThisMonth));
});
