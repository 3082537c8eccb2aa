// Dashboards, files, lists and summaries are complete, and agree with themselves.
import type { Laws } from '#sandbox/laws/Field.ts';
import { addDays, cents, pounds, total } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import { PLACES, type Salon } from '#sandbox/laws/Salon.ts';
import type { ReportTableData } from '#src/reports/wire.ts';
import { type OtherPages, totalIn } from './otherPages.ts';
import { areApart, plus, type Reader, REPORTING, type ReportId, REPORTS, shown } from './questions.ts';

/**
 * Each law draws a question at random, asks it in two ways and yields a pair of cause and details
 * where the answers differ. The ranges end on the evening's date.
 */
export function pageLaws(
  salon: Salon,
  { random: { below, pick }, read }: Reader,
  { dashboard, listTotals, listPage, allProducts }: OtherPages,
): NonNullable<Laws['evenings']> {
  const { tables, graphql, ask } = salon;
  const idsOf = (rows: readonly { id: string }[]) => rows.map(({ id }) => id);

  return {
    // Follows each widget's link as the page would: its parameters are turned back into a report
    // question, and the widget's figure must turn up among the report's totals.
    async *'a figure and the report that it opens say the same'({ date }) {
      const range = { dateFrom: addDays(date, -below(20)), dateTo: date };
      const query = `query ($id: String!, $range: DashboardDateRange) { getDashboard(id: $id, dateRange: $range) {
        sections { widgets { title interlink { target id params { key value } } mainValue { value { value } } } } } }`;
      for (const id of ['employee_performance', 'online_presence']) {
        const { sections } = (await graphql(query, { id, range }, REPORTING)).getDashboard;
        for (const { title, interlink, mainValue } of sections.flatMap(({ widgets }: any) => widgets)) {
          // Leaves out widgets that have no figure, or that link to something other than a report
          // the reader knows.
          if (interlink?.target !== 'REPORT' || !mainValue || !REPORTS.includes(interlink.id)) continue;
          const params: Record<string, string> = Object.fromEntries(
            interlink.params.map(({ key, value }: any) => [key, value]),
          );
          // What remains after the dates, the shortcut and the grouping is taken to be a filter,
          // so a new kind of link parameter has to be named here too.
          const { dateFrom: from, dateTo: to, shortcut: _, groupBy = 'day', ...chosen } = params;
          // Undoes the notation of the links, where a leading exclamation mark excludes: !4,7
          // becomes the exclusionValue 4,7.
          const filters = Object.entries(chosen).map(([key, value]) =>
            value.startsWith('!') ? { id: key, exclusionValue: value.slice(1) } : { id: key, value },
          );
          const { table } = await read({ id: interlink.id as ReportId, groupBy, from, to, filters });
          const values = table.totals.values.map(Number);
          const figure = Number(mainValue.value.value);
          // The link doesn't say which column it means, so any total may match. The margin
          // forgives rounding within a penny: 120.00 and 120.005 agree, 120.00 and 120.01 don't.
          if (!values.some((value) => Math.abs(value - figure) < 0.006))
            yield [`${id}: ${title}`, `${range.dateFrom}..${date}: ${figure} | ${values}`];
        }
      }
    },
    async *'a file has what the screen shows'({ date }) {
      const id = pick(REPORTS);
      const from = addDays(date, -below(6));
      const { columns, rows, totals } = (await read({ id, from, to: date })).table;
      // Stock on hand is exported without a date range.
      const dateRange = id === 'stock_on_hand' ? null : { dateFrom: from, dateTo: date };
      const query = `mutation ($id: String!, $dateRange: DateRangeFilter) {
        exportReport(id: $id, dateRange: $dateRange, type: CSV) { url } }`;
      // Only the path and query of the link are kept, so the file is fetched through the salon's
      // own ask, whatever host the link names.
      const { pathname, search } = new URL(
        (await graphql(query, { id, dateRange }, REPORTING)).exportReport.url,
      );
      // Trimming first keeps a line break at the end of the file from counting as another line.
      const lines = (await (await ask(pathname + search)).text()).trim().split(/\r?\n/);
      // Is -1 for a report without money, and then only the number of lines is checked.
      const column = columns.findIndex(({ type }) => type === 'MONEY');
      // The file has a line of headings and a line of totals besides the rows, so 3 rows make 5
      // lines.
      if (lines.length !== rows.length + 2)
        yield [`${id}: the rows`, `${from}..${date}: ${rows.length} rows, ${lines.length} lines`];
      else if (column >= 0 && !lines.at(-1)!.includes(Number(totals.values[column]).toFixed(2)))
        yield [`${id}: the total`, `${totals.values[column]} | ${lines.at(-1)}`];
    },
    async *'the parts of a list are the list'({ date }) {
      const places = idsOf(tables.locationsOf(SALON));
      // One list and one way to split it. The values must cover every row without overlap, so a
      // new payment or order type has to be added here, or the parts fall short of the whole.
      const [id, filter, values] = pick<[string, string, string[]]>([
        ['sales_list', 'locationId', places],
        ['payment_transactions', 'type', ['sale', 'refund', 'deposit-collection']],
        ['payment_transactions', 'locationId', places],
        ['store_orders_list', 'type', ['shipping', 'click_and_collect']],
        ['appointments_list', 'locationId', places],
        ['appointments_list', 'employeeId', idsOf(tables.employeesOf(SALON))],
      ]);
      const from = addDays(date, -below(12));
      const whole = await listTotals(id, from, date);
      // Each part is the same list with one filter value. plus then adds up the pairs, so both the
      // money and the number of rows must match.
      const parts = await Promise.all(values.map((value) => listTotals(id, from, date, { [filter]: value })));
      if (areApart(plus(parts), whole))
        yield [`${id} by ${filter}`, `${from}..${date}: ${parts.join(' + ')} | ${whole}`];
    },
    async *'each row is on one page'({ date }) {
      const id = pick(['sales_list', 'payment_transactions', 'appointments_list']);
      const [dateFrom, sortBy] = [addDays(date, -below(12)), pick(['total', 'client', 'status', 'date'])];
      // The number of rows the list claims to have decides how many pages are read.
      const [, count] = await listTotals(id, dateFrom, date);
      const seen = new Set<string>();
      // A count of 60 is read at offsets 0, 25 and 50.
      for (let offset = 0; offset < count; offset += 25) {
        const page = { dateFrom, dateTo: date, sortBy, limit: '25', offset: String(offset) };
        for (const row of await listPage(id, page)) seen.add(row);
      }
      // Ids are gathered in a set, so a row that appears on two pages while another is skipped
      // leaves fewer seen than counted. This is how an unstable sort order shows.
      if (seen.size !== count) yield [`${id} sorted by ${sortBy}`, `${count} rows, ${seen.size} seen`];

      const order = pick(['name', 'quantity', 'category', 'created_at']);
      const products = idsOf(await allProducts(order));
      // Counted straight from the tables, without deleted products, as the measure for what the
      // pages return.
      const all = tables.products.where((one) => one.businessId === SALON && !one.deletedAt).length;
      if (new Set(products).size !== all)
        yield [`products sorted by ${order}`, `${all} products, ${products.length} rows`];
    },
    async *'the Finance summary explains itself'({ date }) {
      const from = addDays(date, -below(9));
      // Null stands for all locations and sends no filter.
      const place = pick([null, ...PLACES]);
      const all: ReportTableData[] = await salon.report(
        'finance_summary',
        null,
        from,
        date,
        place ? [{ id: 'location_id', value: place }] : [],
      );
      // The steps from sales to payments must be in the answer: without that table the law throws
      // instead of yielding.
      const { rows } = all.find(({ title }) => title.startsWith('From sales'))!;
      // Picks the opening steps by name, those that end in "sold" or begin with "Sales without",
      // and adds up their amounts from the second column.
      const sold = total(
        rows.filter(({ values: [name] }) => / sold$|^Sales without/.test(String(name))),
        ({ values }) => cents(values[1]),
      );
      // Each pair holds two figures from different tables of the same answer. They are compared
      // exactly, with no margin, as both are in pence.
      const pairs = {
        'its steps begin with the sales': [sold, totalIn(all, 'Sales', 'total')],
        'its steps end in the payments': [
          totalIn(all, 'From sales', 'total'),
          totalIn(all, 'Payments', 'total'),
        ],
        'its taxes are those of its sales': [totalIn(all, 'Taxes', 'taxes'), totalIn(all, 'Sales', 'taxes')],
      };
      for (const [cause, pair] of Object.entries(pairs))
        if (pair[0] !== pair[1])
          yield [cause, `${from}..${date} at ${place ?? 'all locations'}: ${shown(pair)}`];
    },
    async *'a dashboard adds up'({ date }) {
      const id = pick(['performance', 'online-presence']);
      const from = addDays(date, -below(25));
      const data = await dashboard(id, from, date);
      // Takes the overall figure out first, so that it isn't added to its own parts.
      const { total: whole, ...parts } = data.total_sales_statbox;
      // A part or day without a value counts as 0.
      const valueOf = ({ value }: any) => cents(value ?? 0);
      const sums = {
        parts: total(Object.values(parts), valueOf),
        days: total(data.total_sales_over_time_breakdown, valueOf),
      };
      // The split by kind and the split by day are checked separately, so the message tells which
      // of them doesn't add up.
      for (const [cause, sum] of Object.entries(sums))
        if (sum !== valueOf(whole))
          yield [`${id}: its ${cause}`, `${from}..${date}: ${pounds(sum)} | ${pounds(valueOf(whole))}`];
    },
  };
}
