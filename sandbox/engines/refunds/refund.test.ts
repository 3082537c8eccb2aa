/*
 * Runs refunds against a seeded world, mostly through GraphQL, and checks what is left, what the
 * linked sales add up to and which code a refusal carries. Most tests start from openSale, which
 * reads a sale once and builds the details that its refund helper sends along. Those details keep
 * the amount seen at the start, so a test that refunds again has to pass a newer one or expect a
 * refusal.
 */
import { expect, test } from 'vitest';
import { openSalon } from '#sandbox/domains/checkout/openSalon.ts';
import { openWorld } from '#sandbox/openWorld.ts';
import {
  refundable,
  refundAmount,
  refundingAmount,
  refundItems,
} from '#src/checkout/refund/refund.graphql.ts';
import { deposits_refundDeposits, deposits_requestDeposit } from '#src/checkout/shared/deposits.graphql.ts';
import type { RefundableFragment } from '#src/core/graphql/types.ts';

async function openSale(name = 'split tips, by card') {
  const world = await openWorld();
  const ask = (document: unknown, variables: object) =>
    world.query(document as string, '/graphql', variables);
  const { cases } = await world.control('seed');
  const { saleId } = cases[name];
  const left = async (): Promise<RefundableFragment> => (await ask(refundable, { saleId })).data.refundable;
  const { amount, paymentMethods } = await left();
  // Fixed when the sale is opened: after a successful refund, seenAmount is out of date unless the
  // third argument of refund overrides it.
  const details = {
    saleId,
    seenAmount: amount,
    paymentMethodId: paymentMethods[0]!.paymentMethodId,
    employeeId: '5000001',
    reason: 'other',
  };
  // Gives the code of the first error, or 'made' without one, so success and refusal are compared
  // in the same way.
  const refund = async (document: unknown, input: object, seen: object = {}) =>
    (await ask(document, { input: { ...input, details: { ...details, ...seen } } })).errors?.[0].extensions
      .code ?? 'made';
  // The GraphQL helper goes out as send, because the spread world has an ask of its own, which the
  // test of rights uses for a plain HTTP request.
  return { ...world, send: ask, cases, saleId, amount, left, refund };
}

test('an amount and then every piece give back what was paid, tax included, and no cent more', async () => {
  const { query, saleId, amount, left, refund } = await openSale();
  expect(await refund(refundAmount, { amount: '0' })).toBe('INVALID_AMOUNT');
  expect(await refund(refundAmount, { amount: (Number(amount) + 0.01).toFixed(2) })).toBe('INVALID_AMOUNT');
  expect(await refund(refundAmount, { amount: '10.01' })).toBe('made');
  // The same request again is refused, since seenAmount is still the sum from before the first
  // 10.01. A repeated click can't pay twice.
  expect(await refund(refundAmount, { amount: '10.01' })).toBe('REFUND_CHANGED');

  const rest = await left();
  // Unit 0 is named twice on purpose: partsOfChoice puts the numbers in a set, so the piece goes
  // back once.
  const everything = {
    items: rest.items.map(({ id }) => ({ id, units: [0, 0] })),
    serviceChargeIds: [],
    withTips: true,
  };
  expect(await refund(refundItems, everything, { seenAmount: rest.amount })).toBe('made');
  // Zero is what is left by now, but the units are gone, and partsOfChoice refuses a unit that it
  // can't find.
  expect(await refund(refundItems, everything, { seenAmount: '0' })).toBe('REFUND_CHANGED');

  const { data } = await query(
    `{ sales: Partners_linkedSales(saleIdOrRefundId: ${saleId}) { totalGross totalTaxes totalTips } }`,
  );
  // The refunds are negative sales, so together with the original they must cancel out. Summing
  // whole cents keeps floating-point remainders out of the comparison.
  for (const field of ['totalGross', 'totalTaxes', 'totalTips'])
    expect(
      data.sales.reduce(
        (sum: number, sale: Record<string, string>) => sum + Math.round(100 * Number(sale[field])),
        0,
      ),
    ).toBe(0);
  expect((await left()).amount).toBe('0.00');
});

test('a service charge goes back with its tax, as a part of an amount and by itself', async () => {
  const { control, send, write, cart, pay, left, refund } = await openSalon();
  // Set before the charge is added to the order, so that the charge carries tax.
  await control('rows/serviceChargeTemplates/5000002', { taxRateId: '5000001' });
  const { id: orderId } = await cart(['Cut and finish']);
  const saleId = await pay(await write('addServiceCharge', { orderId, serviceChargeTemplateId: '5000002' }));
  await refund(saleId, { amount: '31.90' });
  // Read after the first refund, as the amount and what remains of the charge have changed.
  const { amount: seenAmount, paymentMethods, serviceCharges } = await left(saleId);
  const { paymentMethodId } = paymentMethods[0]!;
  const details = { saleId, seenAmount, paymentMethodId, employeeId: '5000001', reason: 'other' };
  const serviceChargeIds = serviceCharges.map(({ id }) => id);
  await send(refundItems, { input: { details, items: [], serviceChargeIds, withTips: false } });
  const { sales } = await send(`{ sales: Partners_linkedSales(saleIdOrRefundId: ${saleId}) { totalTaxes } }`);
  // The sale, the refund of 31.90 and the rest of the charge. The amount is spread over service
  // and charge, so 5.33 holds tax of both; 10.64 − 5.33 − 0.48 leaves 4.83 of tax not refunded.
  expect(sales.map(({ totalTaxes }: { totalTaxes: string }) => totalTaxes)).toEqual([
    '10.64',
    '-5.33',
    '-0.48',
  ]);
});

test('a refund does what its question has named, or nothing', async () => {
  const { send, saleId, amount, left, refund } = await openSale();
  const { paymentMethods } = await left();
  const { paymentMethodId } = paymentMethods[0]!;
  const details = { saleId, seenAmount: amount, paymentMethodId, employeeId: '5000001', reason: 'other' };
  const ask = async (sum: string) =>
    (await send(refundingAmount, { input: { amount: sum, details } })).data.refunding;
  expect(await ask('10.01')).toMatchObject({ shares: [{ paymentMethodId, amount: '10.01' }], cash: null });
  // Asking only previews the refund: nothing has been written.
  expect((await left()).amount).toBe(amount);
  // The moves belong to 10.02. Sent with 10.01 they don't match, so that refund is refused and the
  // amount stays; with 10.02 the same moves go through.
  const { moves } = await ask('10.02');
  expect(await refund(refundAmount, { amount: '10.01' }, { seenMoves: moves })).toBe('REFUND_CHANGED');
  expect((await left()).amount).toBe(amount);
  expect(await refund(refundAmount, { amount: '10.02' }, { seenMoves: moves })).toBe('made');
});

test('who lacks the rights neither refunds nor voids', async () => {
  const { ask, control, saleId, refund } = await openSale();
  // Switched only after openSale has read the sale, so the refusals below concern the refund and
  // the deletion, not the reading.
  await control('session', { person: 'stylist' });
  expect(await refund(refundAmount, { amount: '1' })).toBe('FORBIDDEN');
  const refusal = await ask(`/api/sales/${saleId}`, { method: 'DELETE' });
  expect([refusal.status, await refusal.text()]).toEqual([403, expect.stringContaining('DELETE_INVOICES')]);
});

test('a deposit is taken and given back', async () => {
  const { send, cases } = await openSale();
  const input = { appointmentId: cases['a deposit'].appointmentId, amount: '5', paymentMethodId: '5000001' };
  // The transactionId of the payment taken is the id by which the deposit is refunded.
  const depositIds = [(await send(deposits_requestDeposit, { input })).data.result.transactionId];
  expect((await send(deposits_refundDeposits, { input: { depositIds } })).data.result).toMatchObject({
    depositIds,
  });
});

test('a sale of the past year is found by its id alone, and can be refunded', async () => {
  // Only the world is needed here; the sale that openSale has read plays no part.
  const { send } = await openSale();
  expect(Number((await send(refundable, { saleId: '5500002' })).data.refundable.amount)).toBeGreaterThan(0);
});
