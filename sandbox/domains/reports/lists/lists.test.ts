/*
 * Asks the list reports over HTTP and checks their rows, totals, days, paging and rights. A test
 * opens a world through openReports, at a given moment if the clock matters, and reads addresses
 * below ROOT. The amounts are strings with two decimals in the cells, so sums are compared as
 * numbers. What a test changes, such as a refund or the session, has to come before the reading
 * that depends on it.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';
import type { ReportAnswer } from '#src/reports/wire.ts';

const ROOT = '/services/reports/api/reports';

async function openReports(at?: string) {
  const world = await openWorld(at);
  async function read(address: string) {
    const answer = (await (await world.ask(`${ROOT}/${address}`)).json()) as ReportAnswer;
    // Takes one column out of the rows in their order, so the expectations below check the order
    // too.
    return { ...answer, column: (key: string) => answer.rows.map(({ cells }) => cells[key]!.value) };
  }
  return { ...world, read };
}

// Asking for amounts from 38 to 38 also finds -38.00, so that filter goes by size and not by sign.
// An empty list expects a total of 0.
test.each([
  ['search=MAYA-8K3D&vouchers=include', ['30.00']],
  ['search=MAYA-8K3D&vouchers=exclude', []],
  ['type=deposit-collection', ['20.00']],
  ['type=deposit-collection&deposits=exclude', []],
  ['search=USED-2M9X&amountFrom=38&amountTo=38', ['38.00', '-38.00', '38.00']],
  ['search=USED-2M9X&type=refund', ['-38.00']],
])('the transactions with %s', async (query, amounts) => {
  const { read } = await openReports();
  const { column, totals } = await read(`payment_transactions?${query}`);
  expect(column('total')).toEqual(amounts);
  expect(Number(totals.total)).toBe(amounts.reduce((sum, amount) => sum + Number(amount), 0));
});

test('a deposit in cash is in the till, so its method is cash', async () => {
  const { read } = await openReports();
  const { column } = await read('payment_transactions?type=deposit-collection');
  expect(column('method')).toEqual(['Cash']);
});

test('a day is the business’s day', async () => {
  // Half past midnight in London's summer, and still the day before in UTC.
  const { query, control, read } = await openReports('2026-06-10T23:30:00Z');
  const { saleId, giftCardId } = (await control('seed')).cases['a sale paid by gift card'];
  const details = `saleId: "${saleId}", seenAmount: "30.00", paymentMethodId: "GIFT_CARD-${giftCardId}", employeeId: "5000001", reason: "other"`;
  const refunded = await query(
    `mutation { Checkout_refundAmount(input: { amount: "5.00", details: { ${details} } }) { saleId } }`,
  );
  expect(refunded.errors).toBeUndefined();
  const totalsOn = async (day: string) =>
    (await read(`sales_list/all?dateFrom=${day}&dateTo=${day}`)).column('total');
  expect(await totalsOn('2026-06-11')).toEqual(['-5.00']);
  // The refund must be missing from the day before, which is where its UTC time would put it.
  expect(await totalsOn('2026-06-10')).not.toContain('-5.00');
});

test('a page past the end is the last one, and each list takes its right', async () => {
  const { ask, control, read } = await openReports();
  // Eight cards in pages of five start at 0 and 5, so an offset of 50 falls back to 5.
  expect(await read('gift_cards_list?limit=5&offset=50')).toMatchObject({ offset: 5, totalCount: 8 });
  // From here on the requests come from a stylist, so the reading that should succeed stands
  // above.
  await control('session', { person: 'stylist' });
  for (const address of ['sales_list', 'payment_transactions', 'gift_cards_list', 'store_orders_list/all'])
    expect((await ask(`${ROOT}/${address}`)).status).toBe(403);
});
