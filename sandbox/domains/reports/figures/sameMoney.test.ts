// All reports that show the same money must agree, even after a day with many refunds.
import { beforeAll, expect, test, vi } from 'vitest';
import { openSalon } from '#sandbox/domains/checkout/openSalon.ts';
import type { CheckoutOrderFragment as Order } from '#src/core/graphql/types.ts';
import type { InsightsWidget, ReportAnswer, ReportData } from '#src/reports/wire.ts';

const DAY = '2026-03-19';
const [PRIYA, AMARA] = ['5000001', '5000003'];
const REPORT = `query ($id: String!, $groupBy: String, $dateRange: DateRangeFilter) {
  getReport(id: $id, groupBy: $groupBy, dateRange: $dateRange) { data }
}`;

type Salon = Awaited<ReturnType<typeof openSalon>>;
let salon: Salon;

/**
 * Multiplying a decimal by 100 can end just beside a whole number, so it is rounded: "10.01"
 * becomes 1001.
 */
const centsOf = (amount: unknown) => Math.round(Number(amount) * 100);
const sumOf = (amounts: readonly unknown[]) =>
  amounts.reduce<number>((sum, amount) => sum + centsOf(amount), 0);

/**
 * Adds 11.00 in tips to an order, 7.00 for one employee and 4.00 for the other. What the call
 * answers can go straight to `pay`.
 */
const tipped = ({ write }: Salon, { id: orderId }: Order) =>
  write('setTipAmounts', {
    orderId,
    tips: [
      { employeeId: AMARA, amount: '7' },
      { employeeId: PRIYA, amount: '4' },
    ],
  });

// One salon serves all the tests, which only read from it. The amounts that they expect come from
// the steps here, so a payment or refund added here changes those sums too.
beforeAll(async () => {
  // Before the day's first visit is paid.
  salon = await openSalon('2026-03-19T08:30:00Z');
  const { book, takeDeposit, deposits, control, write, pay, cart, refund, voidSale, cases } = salon;
  const visit = await book(['Cut and finish'], { date: DAY });
  await takeDeposit(visit.id, 'terminal');
  await control('clock', { advance: 'PT1M' });
  // The terminal's payment doesn't finish at once. The order is started only when the deposit is
  // active.
  await vi.waitFor(async () => expect(await deposits(visit.id)).toEqual(['20.00 ACTIVE']));
  // Of the deposit of 20.00, 15.00 goes back the way it came, which leaves 5.00 for the terminal.
  await refund(await pay(await write('initializeOrder', { appointmentIds: [visit.id] })), {
    amount: '15',
    way: 'DEPOSIT',
  });

  const { methods } = await salon.send(
    `{ methods: paymentMethodsForInStoreDeposit(locationId: ${cases['a deposit']!.locationId}, customerId: ${
      cases['test cards']!.clientId
    }, tapToPayEnabled: false, requestedAmount: "20") { id name } }`,
  );
  // The same deposit with two other payment types. Only the one by card machine is used for an
  // order and partly refunded; the one by bank transfer stays a deposit.
  for (const way of ['Card machine', 'Bank transfer']) {
    const { id } = methods.find(({ name }: { name: string }) => name === way);
    const later = await book(['Cut and finish'], { date: DAY });
    await takeDeposit(later.id, id);
    if (way === 'Card machine')
      await refund(await pay(await write('initializeOrder', { appointmentIds: [later.id] })), {
        amount: '15',
        way: 'DEPOSIT',
      });
  }

  const { clientId } = cases['test cards']!;
  const byCard = await tipped(salon, await cart(['Cut and finish'], clientId));
  await pay(byCard, { paymentMethodType: 'TERMINAL' });
  await control('clock', { advance: 'PT1M' });
  // Asks anew at each call, because the order has no sale until its terminal payment is through.
  const saleOf = async () =>
    (await salon.send(`{ it: Checkout_order(id: ${byCard.id}) { saleId } }`)).it.saleId;
  // The refund below needs the sale's id, so it has to wait for it.
  await vi.waitFor(async () => expect(await saleOf()).toBeTruthy());
  // An amount with odd cents, so that a report which drops or rounds them no longer agrees.
  await refund(await saleOf(), { amount: '10.01' });

  await pay(await tipped(salon, await cart(['Cut and finish', 'Skin fade'], clientId)));
  // Its amount and its tips must not turn up in any of the totals, as voided sales don't count.
  await voidSale(await pay(await tipped(salon, await cart(['Skin fade'], clientId))));
});

/**
 * Runs a report up to the day under test and returns a reader of its columns: given a column's id,
 * it maps each row's id to that row's amount in cents. A misspelt column gives NaN rather than an
 * error, since no value is found in its place.
 */
async function rowsOf(id: string, groupBy: string, dateFrom = DAY) {
  const dateRange = { dateFrom, dateTo: DAY };
  const { data } = await salon.query(REPORT, '/services/reporting', { id, groupBy, dateRange });
  const [{ columns, rows }] = (data.getReport.data as ReportData).tables as [ReportData['tables'][0]];
  return (column: string) => {
    const place = columns.findIndex((one) => one.id === column);
    return new Map(rows.map((row) => [row.id, centsOf(row.values[place])]));
  };
}
const read = async (address: string) => (await salon.ask(address)).json();

test('the list of sales, its report, the dashboard and the insights have one total', async () => {
  // Grouped by day over a single day, the report has one row to take the total from.
  const [total] = [...(await rowsOf('sales_summary', 'day'))('total').values()];
  expect(total).not.toBe(0);
  const list: ReportAnswer = await read(
    `/services/reports/api/reports/sales_list?dateFrom=${DAY}&dateTo=${DAY}`,
  );
  const chart = (await read('/api/dashboard-chart-data')).data[0].attributes;
  const { data } = await salon.query(
    '{ it: performanceDashboard(period: "today", locationIds: [], useCurrentEmployee: false) { widgets } }',
    '/services/reporting',
  );
  const insight = (data.it.widgets as InsightsWidget[]).find(({ id }) => id === 'total_sales')!;
  // The chart has points for other dates too, so the day's own is looked up.
  const today = chart.points.find(({ date }: { date: string }) => date === DAY);
  expect([list.totals.total, today.current, insight.header!.value.value].map(centsOf)).toEqual([
    total,
    total,
    total,
  ]);
});

test('what cards have paid and got back is what has moved in the wallets', async () => {
  const byMethod = (await rowsOf('payments_summary', 'method'))('total');
  // The entries must fit into this limit, or their sum falls short of the report's.
  const { data } = await read(
    `/services/wallets/entries?walletId=all&limit=100&dateFrom=${DAY}&dateTo=${DAY}&feedEntryType=payments,refunds`,
  );
  const moved = data.map(({ attributes }: { attributes: { amount: string } }) => attributes.amount);
  // The deposit less its refund is 500, the cut with its tips 6900, and 1001 went back: 500 + 6900
  // - 1001 = 6399 cents.
  expect(byMethod.get('Card terminal')).toBe(2000 - 1500 + 5800 + 1100 - 1001);
  expect(sumOf(moved)).toBe(byMethod.get('Card terminal'));
});

test('a deposit counts under the payment type that it was paid with, and so does what goes back of it', async () => {
  const byMethod = (await rowsOf('payments_summary', 'method'))('total');
  // Other payment types may be in the report as well; only these two are compared.
  expect(Object.fromEntries(byMethod)).toMatchObject({
    'Card machine': 2000 - 1500,
    'Bank transfer': 2000,
  });
  // A row for deposits would count the same money a second time.
  expect([...byMethod.keys()]).not.toContain('Deposit');
});

test('everybody is owed the tips that the report gives them', async () => {
  const tips = (await rowsOf('sales_summary', 'employee_name'))('tips');
  const { data } = await salon.query(`{ items: payRunItems(input: {}) {
    employeeId amounts { compensationType lines { date amount } } } }`);
  for (const employeeId of [AMARA, PRIYA]) {
    // Pay run items cover more than this day and more than tips, so both are narrowed down before
    // adding up.
    const owed = data.items
      .filter((item: { employeeId: string }) => item.employeeId === employeeId)
      .flatMap(({ amounts }: any) => amounts.find((one: any) => one.compensationType === 'TIPS').lines)
      .filter(({ date }: { date: string }) => date === DAY);
    // Without this, a report and a pay run that both lost the tips would still agree.
    expect(tips.get(employeeId)).toBeGreaterThan(0);
    expect(sumOf(owed.map(({ amount }: { amount: string }) => amount))).toBe(tips.get(employeeId));
  }
});

test('a client has bought for as much as the report says, and each of their sales is as in its list', async () => {
  const { clientId } = salon.cases['test cards']!;
  // Starts years earlier, because the client's statistics aren't limited to the day. The rows have
  // the clients' ids.
  const expected = (await rowsOf('sales_summary', 'client_name', '2020-01-01'))('total').get(clientId);
  const { data: statistics } = await read(`/api/customers/${clientId}/statistics`);
  // Refunded sales are asked for too, since the report's total includes sales that were later
  // refunded.
  const { data: sales } = await read(`/api/customers/${clientId}/sales?limit=100&statuses=PAID,REFUNDED`);
  expect(centsOf(statistics.attributes['total-sales'])).toBe(expected);
  expect(sumOf(sales.map((sale: any) => sale.attributes.total))).toBe(expected);
});
