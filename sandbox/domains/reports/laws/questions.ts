// What the laws ask reports, and how they read the answers: as lists of whole numbers, which can be added up.
import { addDays, pounds } from '#sandbox/laws/numbers.ts';
import { REPORT, type Salon } from '#sandbox/laws/Salon.ts';
import { Random } from '#sandbox/world/Random.ts';
import type { ReportData, ReportValue } from '#src/reports/wire.ts';

/** The columns that can be added up: averages, and numbers of different visits, can't. */
export const SUMS = {
  sales_summary: ['items', 'net', 'taxes', 'tips', 'total'],
  payments_summary: ['paid', 'refunded', 'total'],
  appointments: ['duration', 'total'],
  working_hours: ['worked', 'booked'],
  stock_on_hand: ['quantity', 'cost', 'retail'],
} as const;
/**
 * The names come from the keys of SUMS, so a report that is added there is drawn by the laws as
 * well.
 */
export type ReportId = keyof typeof SUMS;
export const REPORTS = Object.keys(SUMS) as ReportId[];
/** Those that are asked about some days. */
export const DATED = REPORTS.filter((id) => id !== 'stock_on_hand');
export const REPORTING = '/services/reporting';

/**
 * One filter holds either the value to keep or the value to leave out.
 */
export interface Filter {
  id: string;
  value?: string;
  exclusionValue?: string;
}
/**
 * For stock_on_hand, read sends no date range, so the days, compareTo and dateColumn have no
 * effect there.
 */
interface Question {
  id: ReportId;
  groupBy?: string;
  from?: string;
  to?: string;
  filters?: Filter[];
  compareTo?: string;
  dateColumn?: string;
}

/** Each value of stock is rounded by itself. */
export const slackOf = (id: ReportId, count = 1) => (id === 'stock_on_hand' ? 3 * count : 0);
/**
 * Adds lists column by column: [1, 2] and [3, 4] give [4, 6], and no lists give an empty one. The
 * result is as long as the last list, so all of them need the same columns.
 */
export const plus = (lists: readonly (readonly number[])[]) =>
  lists.reduce<number[]>((sums, list) => list.map((value, at) => value + (sums[at] ?? 0)), []);
/**
 * A missing number counts as 0, so an empty list agrees with [0, 0]. A difference equal to the
 * slack is still allowed: with a slack of 3, 10 and 13 agree and 10 and 14 don't.
 */
export const areApart = (a: readonly number[], b: readonly number[], slack = 0) =>
  Array.from({ length: Math.max(a.length, b.length) }, (_, at) => Math.abs((a[at] ?? 0) - (b[at] ?? 0))).some(
    (by) => by > slack,
  );
export const shown = (numbers: readonly number[]) => numbers.map(pounds).join(' ');

export type Reader = ReturnType<typeof readerOf>;

export function readerOf(salon: Salon) {
  // One generator serves everything that uses this reader, seeded by the salon. The same seed
  // repeats the same draws, but an extra draw anywhere shifts those that follow.
  const random = new Random(salon.seed * 7919);
  const { below, pick } = random;

  async function read({ id, groupBy, from, to, filters = [], compareTo, dateColumn }: Question) {
    const dateRange = id === 'stock_on_hand' ? null : { dateFrom: from, dateTo: to, compareTo, dateColumn };
    const variables = { id, groupBy, dateRange, filters };
    const { tables, comparedPeriod } = (await salon.graphql(REPORT, variables, REPORTING)).getReport
      .data as ReportData;
    const { columns, rows, totals } = tables[0]!;
    // Finds where the answer has each column of SUMS. Absent ones are dropped, so positions can
    // shift: look a figure up through names, not by its place in SUMS.
    const sums = SUMS[id].flatMap((name) => {
      const at = columns.findIndex((column) => column.id === name);
      // Hours become seconds, so 1.5 is 5400. Everything else is taken times 100, pieces too:
      // £12.34 is 1234 and 3 pieces are 300.
      return at < 0 ? [] : [{ name, at, units: columns[at]!.type === 'TIME_HOURS' ? 3600 : 100 }];
    });
    // Rounding removes the noise of floating point: 0.29 * 100 is 28.999999999999996 and becomes
    // 29. A missing value becomes 0.
    const numbersIn = (values: readonly ReportValue[]) =>
      sums.map(({ at, units }) => Math.round(Number(values[at] ?? 0) * units));
    const names: string[] = sums.map(({ name }) => name);
    const total = numbersIn(totals.values);
    return {
      table: tables[0]!,
      names,
      total,
      /** The money in all, in pence. */
      money: total[names.indexOf('total')]!,
      rows: new Map(rows.map((row) => [row.id, numbersIn(row.values)])),
      titles: new Map(rows.map((row) => [row.id, row.values[0]])),
      compared:
        totals.compared && comparedPeriod
          ? { total: numbersIn(totals.compared), ...comparedPeriod }
          : undefined,
    };
  }

  /** Something that somebody may ask a report on an evening. */
  async function drawQuestion(date: string, ids: readonly ReportId[] = REPORTS) {
    const id = pick(ids);
    const query =
      'query ($id: String!) { getReport(id: $id) { config { groupings { id } filters { id options { id } } } } }';
    const { groupings, filters } = (await salon.graphql(query, { id }, REPORTING)).getReport.config as {
      groupings: { id: string }[];
      filters: { id: string; options: { id: string }[] }[];
    };
    // The end is drawn first and the start is counted back from it, so the period can't be the
    // wrong way round.
    const to = addDays(date, -below(10));
    const question = {
      id,
      from: addDays(to, -below(14)),
      to,
      groupBy: pick(groupings).id,
      dateColumn: id === 'appointments' ? pick(['starts', 'booked']) : undefined,
    };
    return {
      question,
      groupings,
      filters,
      title: `${id} by ${question.groupBy}`,
      days: `${question.from}..${question.to}`,
    };
  }

  return { random, read, drawQuestion };
}
