/*
 * Asks the reports of a sandbox world for their figures and holds them against lists, against one
 * another and against what a test has just changed. Most tests go through openReports, whose read
 * turns the first table of an answer into lookups by column id. Tests that only read share the
 * world opened in beforeAll; those that set the clock, switch the session or send changes open one
 * of their own, so that the shared figures stay as they are. The last three tests send no request:
 * they build a Visit and call the figures on its tables directly.
 */
import { beforeAll, expect, test } from 'vitest';
import { Visit } from '#sandbox/http/Visit.ts';
import { openWorld } from '#sandbox/openWorld.ts';
import { scheduledMinutesOfDay, type Times, toShift } from '#src/calendar/shifts/shiftRules.ts';
import {
  DATA_SIZE_LIMIT_EXCEEDED,
  MERCHANT_PAYMENTS_REPORT,
  type ReportAnswer,
  type ReportData,
  type ReportTableData,
} from '#src/reports/wire.ts';
import { returning } from './returning.ts';
import { linesOf, taxes } from './sales.ts';
import { statsOf } from './stats.ts';

const DOCUMENT = `query ($id: String!, $dateRange: DateRangeFilter, $filters: [FilterType!], $groupBy: String, $sort: SortType) {
  getReport(id: $id, dateRange: $dateRange, filters: $filters, groupBy: $groupBy, sort: $sort) { config { groupBy } data }
}`;

async function openReports(at?: string) {
  const world = await openWorld(at);
  const answer = (variables: object) => world.query(DOCUMENT, '/services/reporting', variables);
  // Throws the first error's message, so a test can expect a refusal with rejects.toThrow. A test
  // that needs the error itself, or its code, has to use answer or query instead.
  async function read(id: string, variables: object = {}) {
    const { data, errors } = await answer({ id, ...variables });
    if (errors) throw new Error(errors[0].message);
    const { tables, ...periods } = data.getReport.data as ReportData;
    // Only the first table is spread into the result and served by the lookups below. A report of
    // several tables, such as the finance summary, has to be read through tables.
    const [table] = tables as [(typeof tables)[0]];
    // Values stand in a row in the order of the columns, so a column id is turned into an index
    // once. An id that no column has gives undefined rather than an error.
    const places = new Map(table.columns.map((column, index) => [column.id, index]));
    return {
      ...periods,
      ...table,
      tables,
      column: (key: string) => table.rows.map(({ values }) => values[places.get(key)!]),
      total: (key: string) => table.totals.values[places.get(key)!],
      // Needs a question with compareTo: without compared totals this throws.
      totalBefore: (key: string) => table.totals.compared![places.get(key)!],
    };
  }
  const list = async (address: string) =>
    (await (await world.ask(`/services/reports/api/reports/${address}`)).json()) as ReportAnswer;
  return { ...world, answer, read, list };
}

/**
 * Rounds each amount before adding, so that sums are whole numbers and can be compared exactly:
 * 0.29 * 100 is 28.999999999999996 and becomes 29.
 */
const cents = (amounts: readonly unknown[]) =>
  amounts.reduce<number>((sum, amount) => sum + Math.round(Number(amount) * 100), 0);

let world: Awaited<ReturnType<typeof openReports>>;
beforeAll(async () => void (world = await openReports()), 60_000);

/**
 * Both ends count, which makes 12 + 31 + 28 + 19 = 90 days, across the end of a year.
 */
const QUARTER = { dateFrom: '2025-12-20', dateTo: '2026-03-19' };

test.each([
  [
    'sales_summary',
    'sales_list',
    ['day', 'week', 'month', 'employee_name', 'location_name', 'client_name', 'service_name', 'type', 'sale'],
  ],
  [
    'payments_summary',
    'payment_transactions',
    ['day', 'method', 'employee_name', 'location_name', 'payment'],
  ],
  ['appointments', 'appointments_list', ['day', 'employee_name', 'service_name', 'status', 'appointment']],
])('%s ends in the total of %s, however it is grouped', async (id, list, groupings) => {
  const { totals } = await world.list(`${list}?dateFrom=${QUARTER.dateFrom}&dateTo=${QUARTER.dateTo}`);
  // Two empty answers would agree as well, so the list must have found something first.
  expect(Number(totals.total)).toBeGreaterThan(1000);
  for (const groupBy of groupings) {
    const report = await world.read(id, { groupBy, dateRange: QUARTER });
    // The grouping is part of both sides only so that a failure tells which one it was.
    expect([groupBy, report.total('total')]).toEqual([groupBy, totals.total]);
    // The rows must add up, too: an entry that is left out of a grouping, or put into two of its
    // rows, shows here even when the total is right.
    expect([groupBy, cents(report.column('total'))]).toEqual([groupBy, cents([totals.total])]);
  }
});

test('a refund counts on its own day, for whom the sale counts now; a void counts nowhere', async () => {
  const { ask, query, control, read } = await openReports('2026-06-10T12:00:00Z');
  const { saleId, giftCardId } = (await control('seed')).cases['a sale paid by gift card'];
  // Without groupBy the rows are those of team members, so this maps employee ids to the last
  // column, the total. Somebody without a row is missing from the object, not zero.
  const soldOn = async (day: string) => {
    const { rows } = await read('sales_summary', { dateRange: { dateFrom: day, dateTo: day } });
    return Object.fromEntries(rows.map(({ id, values }) => [id, Number(values.at(-1))]));
  };
  const sale = `Partners_sale(id: "${saleId}") { items { id employeeId } }`;
  const [item] = (await query(`{ ${sale} }`)).data.Partners_sale.items;
  // Whoever has the item now, this picks somebody else, so that the later change really moves it.
  const colleague = item.employeeId === '5000003' ? '5000004' : '5000003';
  const before = await soldOn('2026-06-10');

  // The refund needs a day of its own. With other sales on that day, the exact comparisons below
  // would find more than its -5.
  await control('clock', { at: '2026-06-11T12:00:00Z' });
  const details = `saleId: "${saleId}", seenAmount: "30.00", paymentMethodId: "GIFT_CARD-${giftCardId}", employeeId: "5000001", reason: "other"`;
  const refund = `mutation { Checkout_refundAmount(input: { amount: "5.00", details: { ${details} } }) { saleId } }`;
  const refundId = (await query(refund)).data.Checkout_refundAmount.saleId;
  // The refund's details name employee 5000001, but the amount is expected under the employee of
  // the sold item.
  expect(await soldOn('2026-06-11')).toEqual({ [item.employeeId]: -5 });
  expect(await soldOn('2026-06-10')).toEqual(before);

  const saleItems = { data: [{ attributes: { id: item.id, employeeId: colleague } }] };
  const body = { data: { relationships: { saleItems } } };
  // Only the original sale is changed. The refund's row has to follow it to the colleague,
  // although the refund itself isn't touched.
  await ask(`/api/sales-update-requests/${saleId}`, { method: 'PATCH', body });
  expect(await soldOn('2026-06-11')).toEqual({ [colleague]: -5 });

  await ask(`/api/sales/${refundId}`, { method: 'DELETE' });
  // The row has to go altogether; one that stays with a zero would fail.
  expect(await soldOn('2026-06-11')).toEqual({});
});

test('an earlier period stands beside, day by day, and adds up, too', async () => {
  const january = { dateFrom: '2026-01-03', dateTo: '2026-01-06' };
  const { rows, ...beside } = await world.read('sales_summary', {
    groupBy: 'day',
    dateRange: { ...january, compareTo: 'previous_period' },
  });
  // The four days right before 3 January: a previous period is as long as the one asked for and
  // ends the day before it.
  const earlier = { dateFrom: '2025-12-27', dateTo: '2025-12-30' };
  expect(beside.comparedPeriod).toEqual(earlier);
  const alone = await world.read('sales_summary', { groupBy: 'day', dateRange: earlier });
  expect(rows.map(({ id }) => id)).toEqual(['2026-01-03', '2026-01-04', '2026-01-05', '2026-01-06']);
  // Rows are paired by position, 3 January with 27 December and so on. The first value is left out
  // because it names the day, which differs between the two.
  expect(rows.map(({ compared }) => compared!.slice(1))).toEqual(
    alone.rows.map(({ values }) => values.slice(1)),
  );
  expect(beside.totalBefore('total')).toBe(alone.total('total'));

  // From the first of a month on, the previous period is the same days of the month before, 1 to
  // 19 February, and not the 19 days that end on 28 February.
  const monthToDate = { dateFrom: '2026-03-01', dateTo: '2026-03-19', compareTo: 'previous_period' };
  const beforeMarch = await world.read('sales_summary', { dateRange: monthToDate });
  expect(beforeMarch.comparedPeriod).toEqual({ dateFrom: '2026-02-01', dateTo: '2026-02-19' });

  // A year back moves both dates and not the length: two days of 2025 are compared with three of
  // 2024, as 29 February lies between them.
  const leapDay = { dateFrom: '2025-02-28', dateTo: '2025-03-01', compareTo: 'previous_year' };
  const { comparedPeriod } = await world.read('sales_summary', { dateRange: leapDay });
  expect(comparedPeriod).toEqual({ dateFrom: '2024-02-28', dateTo: '2024-03-01' });
});

test('an average is that of all payments, not of the averages above it', async () => {
  const { total, column } = await world.read('payments_summary', { dateRange: QUARTER });
  expect(Number(total('average'))).toBeCloseTo(Number(total('paid')) / Number(total('payments')));
  const averages = column('average').map(Number);
  // Makes sure that the data can tell the two apart. One payment of 10 and three of 20 average
  // 17.5, while the mean of the two averages is 15.
  expect(Number(total('average'))).not.toBeCloseTo(
    averages.reduce((sum, one) => sum + one, 0) / averages.length,
  );
});

test('working hours are those of “Scheduled shifts”, without breaks, and what is booked in them', async () => {
  const day = 'fromDate: "2026-03-19", toDate: "2026-03-19", locationId: "5000001"';
  const { planned } = (
    await world.query(`{ planned: employeeScheduleDays(${day}) { employeeId shifts { startTime endTime } } }`)
  ).data as { planned: { employeeId: string; shifts: Times[] }[] };
  // A JSON list of strings is also a valid list in a GraphQL query, so it can be put into the text
  // below.
  const team = JSON.stringify(planned.map(({ employeeId }) => employeeId));
  const { blocked } = (
    await world.query(`{ blocked: blockedTimeOccurrences(${day}, employeeIds: ${team}) {
      employeeId startTime endTime } }`)
  ).data as { blocked: (Times & { employeeId: string })[] };
  // Blocked times come as one list for the whole team, so each person's are picked out before the
  // minutes are counted. Divided by 60 they are hours, as in the report.
  const expected = planned.map(({ employeeId, shifts }) => [
    employeeId,
    scheduledMinutesOfDay(
      shifts.map(toShift),
      blocked.filter((time) => time.employeeId === employeeId),
    ) / 60,
  ]);
  const { rows, total } = await world.read('working_hours', {
    dateRange: { dateFrom: '2026-03-19', dateTo: '2026-03-19' },
    filters: [{ id: 'location_id', value: '5000001' }],
  });
  // Compared as objects by employee id, so the order of the rows doesn't matter. The hours are the
  // third column.
  expect(Object.fromEntries(rows.map(({ id, values }) => [id, values[2]]))).toEqual(
    Object.fromEntries(expected),
  );
  // With nothing booked, the upper limit on the next line would hold without proving anything.
  expect(total('booked')).toBeGreaterThan(0);
  expect(total('used')).toBeLessThanOrEqual(100);
});

test('the working hours of a day that is over stay when somebody moves, leaves, or comes back with a new first day', async () => {
  const { ask, control, read } = await openReports('2026-03-16T20:00:00Z');
  const [id, here, there] = ['5000003', '5000001', '5000002'];
  const send = (method: string, path: string, attributes: object) =>
    ask(`/api/${path}`, { method, body: { data: { attributes: { isConfirmed: true, ...attributes } } } });
  const hoursOn = async (day: string, place: string) => {
    const filters = [{ id: 'location_id', value: place }];
    const { rows } = await read('working_hours', { dateRange: { dateFrom: day, dateTo: day }, filters });
    // No row and a row with no hours both give 0, so the history doesn't depend on whether a place
    // still lists the person.
    return rows.find(({ interlink }) => interlink?.id === id)?.values[2] ?? 0;
  };
  const days = ['2026-03-11', '2026-03-12', '2026-03-13', '2026-03-16'];
  // Eight figures, four days at two places, always in the same order, so that hours that slip from
  // one place to the other show up as well.
  const history = () => Promise.all(days.flatMap((day) => [hoursOn(day, here), hoursOn(day, there)]));
  const before = await history();
  // If they were all zero, the comparisons after each change would pass whatever happened.
  expect(before.filter(Boolean).length).toBeGreaterThan(1);

  await send('PATCH', `v2/employees/${id}`, { locationIds: [there] });
  expect(await history()).toEqual(before);
  await send('POST', 'employee-archive-requests', { employeeIds: [id] });
  expect(await history()).toEqual(before);
  // Lets nine days pass between leaving and coming back, which gives the check at the end some
  // days of absence.
  await control('clock', { at: '2026-03-25T08:00:00Z' });
  await send('POST', 'employee-restore-requests', { employeeIds: [id] });
  await send('PATCH', `v2/employees/${id}`, { employmentStartDate: '2026-04-01' });
  expect(await history()).toEqual(before);
  // These days lie after the archiving and before both the return and the new first day, so no
  // hours may be filled in for them afterwards.
  expect(
    await Promise.all(['2026-03-18', '2026-03-19', '2026-03-20'].map((day) => hoursOn(day, here))),
  ).toEqual([0, 0, 0]);
});

test('a finance summary leads from the salon’s sales to its payments, and shows self-employed people’s apart', async () => {
  const { tables } = await world.read('finance_summary', { dateRange: QUARTER });
  const centsOf = (value: unknown) => Math.round(Number(value) * 100);
  const totalOf = (title: string, column: string) => {
    const { columns, totals } = tables.find((table) => table.title === title)!;
    return centsOf(totals.values[columns.findIndex(({ id }) => id === column)]);
  };
  const range = `dateFrom=${QUARTER.dateFrom}&dateTo=${QUARTER.dateTo}`;
  const theirs = 'Sales of self-employed team members';
  expect(totalOf(theirs, 'total')).toBeGreaterThan(0);
  // A sale belongs to one of the two tables and never to both, so only their sum can match the
  // list, which doesn't separate them.
  expect(totalOf('Sales', 'total') + totalOf(theirs, 'total')).toBe(
    centsOf((await world.list(`sales_list?${range}`)).totals.total),
  );
  expect(totalOf('Taxes', 'taxes') + totalOf(theirs, 'taxes')).toBe(
    centsOf((await world.read('sales_summary', { dateRange: QUARTER })).total('taxes')),
  );

  // All of it at 20%, rounded line by line.
  expect(totalOf('Taxes', 'taxed') / totalOf('Taxes', 'taxes')).toBeCloseTo(5, 2);

  const { rows, total } = await world.read('payments_summary', { dateRange: QUARTER });
  expect(centsOf(total('total'))).toBe(
    centsOf((await world.list(`payment_transactions?${range}`)).totals.total),
  );
  // The finance table leaves out gift cards and vouchers, and what is paid to the self-employed
  // person, whose methods carry a name in brackets. They are taken out here by row id before the
  // rows are added up.
  const ofSalon = rows.filter(({ id }) => !/^(Gift card|Voucher)$|\(Jun Takeda\)$/.test(id));
  const payments = ofSalon.reduce((sum, { values }) => sum + centsOf(values[4]), 0);
  expect([totalOf('Payments', 'total'), totalOf('From sales to payments', 'total')]).toEqual([
    payments,
    payments,
  ]);
});

test('who may not see everybody’s figures sees their own, whatever they ask for', async () => {
  const { control, read, answer } = await openReports();
  const everybody = await read('sales_summary', { dateRange: QUARTER });
  const amara = everybody.rows.find(({ id }) => id === '5000003')!;
  await control('session', { person: 'stylist' });
  const own = await read('sales_summary', { dateRange: QUARTER });
  expect(own.rows).toEqual([amara]);
  // The first value of a row is its name and that of the totals is not, so only the figures are
  // compared.
  expect(own.totals.values.slice(1)).toEqual(amara.values.slice(1));
  const colleague = [{ id: 'employee_id', value: '5000001' }];
  // A filter for a colleague is neither obeyed nor answered with an empty table: the stylist's own
  // row comes back.
  expect((await read('sales_summary', { dateRange: QUARTER, filters: colleague })).rows).toEqual([amara]);
  // The owner's own report, and one that takes another right.
  for (const id of ['5000001', 'stock_on_hand'])
    expect((await answer({ id })).errors[0].extensions.code).toBe('FORBIDDEN');
});

test('a self-employed person’s payments are those for what they sold, and nobody else’s to see', async () => {
  const { query, control, read } = await openReports();
  // Has to be read before ask switches the session, while everybody's rows can still be seen.
  const sold = (await read('sales_summary', { dateRange: QUARTER })).rows.find(({ id }) => id === '5000004')!;
  const ask = async (person: string) => {
    await control('session', { person });
    const variables = { id: MERCHANT_PAYMENTS_REPORT, groupBy: 'month', dateRange: QUARTER };
    // Uses query and not read, because a refusal has to come back as an answer without data
    // instead of being thrown.
    return query(DOCUMENT, '/services/reporting?__pid=5000004', variables);
  };
  const { data } = await ask('self-employed');
  const [{ columns, totals }] = (data.getReport.data as ReportData).tables as [ReportTableData];
  expect(totals.values[columns.findIndex(({ id }) => id === 'total')]).toBe(sold.values.at(-1));
  for (const person of ['stylist', 'owner']) expect(await ask(person)).not.toHaveProperty('data');
});

test('a day for a row is too much for all past time, a month is not', async () => {
  // That is 4096 days but only 135 months, so the same period is refused by day and answered by
  // month.
  const dateRange = { dateFrom: '2015-01-01', dateTo: '2026-03-19' };
  await expect(world.read('sales_summary', { dateRange, groupBy: 'day' })).rejects.toThrow(
    DATA_SIZE_LIMIT_EXCEEDED,
  );
  for (const id of ['sales_summary', 'working_hours'])
    expect((await world.read(id, { dateRange, groupBy: 'month' })).rows.length).toBeGreaterThan(3);
});

test('where a tax is a part of the whole price, the whole price is what is taxed', () => {
  const visit = new Visit('/api?sandbox-world=german', {});
  const { tables, workspace } = visit;
  const question = { period: { dateFrom: '2000-01-01', dateTo: '2100-01-01' }, groupBy: 'tax' };
  // A function, because the figures have to be worked out again after the sales have changed.
  const figures = () => statsOf(visit, taxes(visit), question).total;
  const { taxed: net, taxes: taken } = figures();
  for (const sale of tables.salesOf(workspace.id))
    tables.sales.change(sale.id, {
      items: sale.items.map((item) => ({
        ...item,
        takenTaxes: item.takenTaxes.map((tax) => ({ ...tax, isOnWholePrice: true })),
      })),
    });
  expect(figures().taxed!.value).toBeGreaterThan(net!.value!);
  // With 100 net and 19 of tax, 100 is taxed at first and 119 once the tax is part of the price.
  // The tax taken stays the same.
  expect(figures().taxed!.value).toBeCloseTo(net!.value! + taken!.value!);
});

test('whoever is new in a period isn’t returning in it, unless they were in the client list of an old program', () => {
  const visit = new Visit('/api?sandbox-world=german', {});
  const { tables, workspace } = visit;
  const question = { period: { dateFrom: '2000-01-01', dateTo: '2100-01-01' }, groupBy: 'employee_name' };
  const count = () => {
    const { first, returning: cameBack, clients } = statsOf(visit, returning(visit), question).total;
    return [first, cameBack, clients].map((figure) => figure!.value!);
  };
  const [first, cameBack, clients] = count() as [number, number, number];
  expect(first + cameBack).toBe(clients);
  const buyers = tables.salesOf(workspace.id).map(({ clientId }) => clientId);
  // A client id that is found first and last at the same place occurs in one sale only. Sales
  // without a client are skipped, as there is nobody to change.
  const newcomer = buyers.find((id) => id && buyers.indexOf(id) === buyers.lastIndexOf(id))!;
  tables.clients.change(newcomer, { wasClientBefore: true });
  // The client moves from one count to the other, so the number of clients must not change.
  expect(count()).toEqual([first - 1, cameBack + 1, clients]);
});

test('sales of gift cards are named in the reader’s language', () => {
  const visit = new Visit('/api?sandbox-world=german', { 'accept-language': 'de-DE' });
  const { tables, workspace } = visit;
  const sale = tables
    .salesOf(workspace.id)
    .find(({ items }) => items.some(({ type }) => type === 'GIFT_CARD'))!;
  // Every item gets an English name, so a German one can only come from linesOf. The amount and
  // its sign are joined by a no-break space, as German formatting does.
  const items = sale.items.map((item) => ({ ...item, name: '£50 gift card' }));
  const names = linesOf(visit, { ...sale, items }).map(({ name }) => name);
  expect(names).toContain('Geschenkkarte über 50\u00a0£');
});
