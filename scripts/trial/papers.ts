// An accountant lays everything side by side: payments, Finance summary, wallets, the day's posts and the invoice.
import { appointments_createAppointment } from '#src/appointments/edit-drawer/saveAppointment.graphql.ts';
import * as writes from '#src/checkout/data/checkoutMutations.graphql.ts';
import { merchantAgreements } from '#src/checkout/item-editor/merchantAgreements.graphql.ts';
import { getSeenOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { deposits_refundDeposits, deposits_requestDeposit } from '#src/checkout/shared/deposits.graphql.ts';
import { readCsv } from '#src/core/files/csv.ts';
import type { ReportAnswer, ReportData, ReportTableData } from '#src/reports/wire.ts';
import {
  accountingExportDownload,
  enqueueExportDownload,
} from '#src/settings/accounting/accounting.graphql.ts';
import { readWallet } from './accounts.ts';
import { pence, pounds, Tally } from './Books.ts';
import type { Colleague } from './Colleague.ts';
import type { Shop } from './sell.ts';

/**
 * readWallet has a constant of its own for this day. The two must stay equal, or the wallets are
 * read for another day than the reports.
 */
const DAY = '2026-03-19';
/**
 * The day under which the fee of March's invoice is looked up in the posts.
 */
const INVOICED_ON = '2026-04-03';
/** After the demo salon's own appointments, and before those of the trial. */
const VISITS_ON = '2026-06-15';

const METHODS = `query ($locationId: ID!, $customerId: ID!) {
  methods: paymentMethodsForInStoreDeposit(
    locationId: $locationId, customerId: $customerId, tapToPayEnabled: false, requestedAmount: "5") { id name } }`;
/**
 * The data is asked for as a whole, without naming fields, so its shape rests on the casts in
 * readReport.
 */
const REPORT = `query ($id: String!, $groupBy: String, $dateRange: DateRangeFilter) {
  getReport(id: $id, groupBy: $groupBy, dateRange: $dateRange) { data } }`;

/** Before the doors open: products are taxed twice, and some clients pay deposits, each in another way. */
export async function prepareDay(owner: Colleague, { locationId, clients, services, employees }: Shop) {
  // ask throws only from status 500 on. A refused step has to stop the preparation here, or it
  // would surface much later as figures that don't fit.
  const post = async (address: string, data: object, method = 'POST') => {
    const answer = await owner.ask(address, { method, body: { data } });
    if (!answer.ok) throw new Error(`${address}: ${await answer.text()}`);
    return (await answer.json()).data;
  };
  const { data: rates } = await (await owner.ask('/api/tax-rates')).json();
  const city = await post('/api/tax-rates', {
    type: 'tax-rates',
    attributes: { name: 'City tax', rate: '3' },
  });
  // The rate that is already there and the new one of 3 % together make the group, so one product
  // is taxed by both.
  const both = [rates[0], city].map(({ id }: { id: string }) => ({ type: 'tax-rates', id }));
  const group = await post('/api/tax-groups', {
    type: 'tax-groups',
    attributes: { name: 'VAT and city tax' },
    relationships: { taxRates: { data: both } },
  });
  const isTaxed = { defaultProductTaxRate: { data: { type: 'tax-groups', id: group.id } } };
  // Has to be in place before products are sold, as comparePapers complains if nothing was taxed
  // twice.
  await post(
    `/api/locations/${locationId}/default-tax-rates`,
    { type: 'locations', relationships: isTaxed },
    'PATCH',
  );

  const { merchantAgreements: agreements } = await owner.read(merchantAgreements);
  const selfEmployedId = agreements[0].employeeId;
  const customerId = clients[2]!;
  const { methods } = await owner.read(METHODS, { locationId, customerId });
  const visits: { id: string; depositId: string }[] = [];
  // The position decides more than the method: it sets the hour, and the last one, at index 4,
  // goes to the self-employed colleague. That is why the terminal is listed twice.
  for (const [index, name] of [
    'Cash',
    'Card machine',
    'Bank transfer',
    'Card terminal',
    'Card terminal',
  ].entries()) {
    // An hour for each position, from 09:00 for index 0 to 13:00 for index 4, keeps these
    // half-hour visits apart.
    const item = {
      key: 'one',
      servicePricingLevelId: services[0],
      employeeId: index === 4 ? selfEmployedId : employees[0],
      employeeRequested: false,
      serviceAddOns: [],
      resourceIds: [],
      startInSeconds: (9 + index) * 3600,
      segments: [{ type: 'SERVICING', durationInSeconds: 1800, isMainServicingTime: true }],
    };
    const { saved } = await owner.write(appointments_createAppointment, {
      appointment: { locationId, customerId, date: VISITS_ON, notes: '', items: [item] },
    });
    const { id } = saved.appointment;
    // The names must match those offered by the services exactly; one that isn't offered stops the
    // preparation with an error.
    const paymentMethodId = methods.find((method: { name: string }) => method.name === name).id;
    const { result } = await owner.write(deposits_requestDeposit, {
      appointmentId: id,
      amount: '5',
      paymentMethodId,
    });
    // The order of the list is kept, since the steps below choose visits by their index.
    visits.push({ id, depositId: result.transactionId });
  }
  // The cards' answers.
  await owner.control('clock', { advance: 'PT1M' });
  // The deposits meet different ends: the one by card machine goes back, those by bank transfer
  // and to the self-employed colleague are used in a checkout, and the other two stay prepaid.
  await owner.write(deposits_refundDeposits, { depositIds: [visits[1]!.depositId] });
  for (const { id } of [visits[2]!, visits[4]!]) {
    const { result } = await owner.write(writes.checkout_initializeOrder, { appointmentIds: [id] });
    const { order } = result;
    // What is left after the deposit goes over the terminal, so these orders are paid in two
    // parts.
    const intendedTransaction = { amount: order.leftToPay, paymentMethodType: 'TERMINAL' };
    const paid = { orderId: order.id, seen: getSeenOrder(order), intendedTransaction };
    await owner.write(writes.checkout_initializePayment, paid);
  }
  // The two terminal payments were started after the first minute had passed, so they need one of
  // their own.
  await owner.control('clock', { advance: 'PT1M' });
}

/**
 * Without groupBy the variable is undefined, and JSON leaves it out of the request.
 */
async function readReport(owner: Colleague, id: string, groupBy?: string): Promise<ReportTableData[]> {
  const variables = { id, groupBy, dateRange: { dateFrom: DAY, dateTo: DAY } };
  const answer = await owner.ask('/services/reporting', {
    method: 'POST',
    body: { query: REPORT, variables },
  });
  return ((await answer.json()).data.getReport.data as ReportData).tables as ReportTableData[];
}

/**
 * Rows and totals hold their values in the order of the columns, so the place is found once and
 * used for both. A column that doesn't exist gives NaN, and agree then reports a disagreement.
 */
function columnOf({ columns, rows, totals }: ReportTableData, id: string) {
  const place = columns.findIndex((column) => column.id === id);
  return {
    total: pence(totals.values[place]),
    rows: new Map(rows.map((row) => [row.id, pence(row.values[place])])),
  };
}

/** The posts of every day: by day, by kind, and by account. */
async function readPosts(owner: Colleague, integrationId: string) {
  const { DataIntegrations_enqueueExportDownload: made } = await owner.write(
    enqueueExportDownload,
    { integrationId },
    { hasKey: false },
  );
  const { download } = await owner.read(accountingExportDownload, { downloadJobId: made.downloadJobId });
  // Only the path and the query of the link are kept; ask puts them on the sandbox's own origin
  // and sends the session along.
  const { pathname, search } = new URL(download.url);
  const { rows } = readCsv(new Uint8Array(await (await owner.ask(pathname + search)).arrayBuffer()));
  const sums = new Tally();
  for (const { cells } of rows) {
    const [day = '', kind = '', , account = '', amount] = cells;
    // Each post counts under two keys, such as “2026-03-19 Sales” and the same with its account,
    // so a caller can ask for either sum. A key without posts gives 0.
    for (const key of [`${day} ${kind}`, `${day} ${kind} ${account}`]) sums.add(key, pence(amount));
  }
  return (key: string) => sums.get(key) ?? 0;
}

/**
 * Tests only how a name begins, so whatever follows the method doesn't matter. Those of the
 * colleague are told apart by isTheirs.
 */
const BY_CARD = /^(Card terminal|Card on file|Card entered manually|Tap to Pay|QR code|Payment link)/;

/** What doesn't agree, in whole sentences. The day's posts have to be there. */
export async function comparePapers(owner: Colleague, selfEmployed: Colleague, integrationId: string) {
  const faults: string[] = [];
  const agree = (what: string, one: number, other: number) =>
    one === other || faults.push(`${what}: £${pounds(one)} and £${pounds(other)}.`);
  // The tables are told apart by their position alone, so this order has to follow that of the
  // report.
  const [sales, taxes, payments, steps, theirs] = (await readReport(owner, 'finance_summary')) as [
    ReportTableData,
    ReportTableData,
    ReportTableData,
    ReportTableData,
    ReportTableData,
  ];
  const [summary] = (await readReport(owner, 'payments_summary', 'method')) as [ReportTableData];
  const list = async (type: string): Promise<ReportAnswer> =>
    (await owner.ask(`/services/reports/api/reports/${type}/all?dateFrom=${DAY}&dateTo=${DAY}`)).json();

  const byMethod = columnOf(summary, 'total');
  const ofSalon = columnOf(payments, 'total');
  const sumOf = (passes: (method: string) => boolean) =>
    [...byMethod.rows].reduce((sum, [method, amount]) => sum + (passes(method) ? amount : 0), 0);
  // A closing bracket at the end of its name is what marks a method as the colleague's.
  const isTheirs = (method: string) => method.endsWith(')');
  for (const [method, amount] of ofSalon.rows)
    agree(`${method}, in the Finance summary and the payments`, amount, byMethod.rows.get(method) ?? 0);
  // The deposits from prepareDay went through these two, so a missing row means that they were
  // lost or renamed. The refunded one still needs its row.
  for (const name of ['Card machine', 'Bank transfer'])
    if (!byMethod.rows.has(name)) faults.push(`No payment counts as ${name}.`);
  agree(
    'Payments, in their summary and their list',
    byMethod.total,
    pence((await list('payment_transactions')).totals.total),
  );

  const [sold, own] = [columnOf(sales, 'total').total, columnOf(theirs, 'total').total];
  // With nothing on the colleague's side, the comparisons that involve them could agree without
  // proving anything.
  if (!own) faults.push('Nothing was paid to the self-employed colleague.');
  agree(
    'Sales, in the Finance summary and their list',
    sold + own,
    pence((await list('sales_list')).totals.total),
  );
  agree('The way from sales to payments', columnOf(steps, 'total').total, ofSalon.total);
  const taxed = columnOf(taxes, 'taxed');
  // Whatever is taxed has VAT, and some of it another tax as well.
  agree('Sales, taxed at all and with VAT', taxed.total, Math.max(...taxed.rows.values()));
  // With 10000 under VAT and 4000 of it under the city tax too, the rows add up to 14000, more
  // than the 10000 taxed at all. If they don't exceed it, no amount had two taxes.
  if ([...taxed.rows.values()].reduce((sum, one) => sum + one, 0) <= taxed.total)
    faults.push('Nothing was taxed twice.');
  agree('Taxes, in the sales and one by one', columnOf(sales, 'taxes').total, columnOf(taxes, 'taxes').total);

  const wallet = await readWallet(owner, 'all');
  const { merchantAgreements: agreements } = await owner.read(merchantAgreements);
  const ownWallet = await readWallet(selfEmployed, `merchant&__pid=${agreements[0].merchantProviderId}`);
  agree(
    'Cards, in the payments and the salon’s wallets',
    sumOf((one) => BY_CARD.test(one) && !isTheirs(one)),
    wallet.money,
  );
  agree('Cards, in the payments and the colleague’s wallet', sumOf(isTheirs), ownWallet.money);

  // The statements are read late on that evening, and the clock then passes midnight before the
  // posts are fetched. The reports above name their day themselves, so the jump doesn't change
  // them.
  await owner.control('clock', { at: `${INVOICED_ON}T23:30:00Z` });
  const { data: months } = await (await owner.ask('/api/monthly-statements')).json();
  await owner.control('clock', { advance: 'PT2H' });
  const posted = await readPosts(owner, integrationId);
  const step = (id: string) => columnOf(steps, 'total').rows.get(id) ?? 0;
  // Refunds are added, so they have to be posted as negative amounts: 10000 of sales and -500 of
  // refunds make 9500.
  const postedSales = posted(`${DAY} Sales`) + posted(`${DAY} Refunds`);
  agree('Sales, posted and in the Finance summary', postedSales, sold);
  // Payments differ from sales by what was paid ahead and by the step “others”: 9500 with 1500 of
  // prepayments and nothing else must be 11000.
  agree(
    'Payments, posted and in the Finance summary',
    postedSales + posted(`${DAY} Prepayments`) + step('others'),
    ofSalon.total,
  );
  agree('Card fees, posted and in the wallets', posted(`${DAY} Fees`), wallet.fees);
  const invoice = months.find(({ attributes }: { attributes: { month: number } }) => attributes.month === 3);
  // The invoice is posted as fees as well, but under its own day, so it doesn't mix with the card
  // fees compared above.
  agree('March’s invoice, issued and posted', pence(invoice.attributes.total), posted(`${INVOICED_ON} Fees`));
  return faults;
}
