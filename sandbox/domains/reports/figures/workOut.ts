// The one place where reports are calculated. Rows, totals and changes are calculated from the same records at once;
// files and mails are written from the result.
import { passesRule } from '#sandbox/domains/reports/rules/passesRule.ts';
import { type RuleField, ruleFieldsOf } from '#sandbox/domains/reports/rules/ruleFields.ts';
import { reaches } from '#sandbox/engines/access/sight.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { todayIn } from '#sandbox/world/wallClock.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import {
  ALL_RECORDS,
  type ReportColumn,
  type ReportFigures,
  type ReportPeriod,
  type ReportTableRow,
  type ReportValue,
  type SentFilterRule,
} from '#src/reports/wire.ts';
import { MINOR_UNITS } from '#sandbox/engines/prices/minorUnits.ts';
import { withChoice } from './common.ts';
import { changeOf } from './changeOf.ts';
import { CALENDARS, type ChosenPeriod, earlierPeriod, isIn, refuseTooManyDays, tooMuch } from './periods.ts';
import type { Measure, Source } from './Source.ts';

/**
 * A report may have exactly this many rows. One more and `workOut` throws `tooMuch()` instead of
 * cutting the list short, so the rows and totals of an answer belong together.
 */
const MOST_ROWS = 30_000;

/** Leaves the rows in the order of their records. */
export const AS_GIVEN = 'as given';

/**
 * Both values are lists of ids with commas between them, or `ALL_RECORDS`. `passing` skips a
 * filter whose id the source doesn't offer.
 */
export interface SentFilter {
  id: string;
  value?: string | null;
  exclusionValue?: string | null;
}

export interface Question {
  /**
   * Null sets no limit on the days.
   */
  period: ChosenPeriod | null;
  /**
   * A missing or unknown id falls back to the first of the source's dates.
   */
  dateColumn?: string | null;
  compareTo?: string | null;
  filters?: readonly SentFilter[] | null;
  rules?: readonly SentFilterRule[];
  groupBy: string;
  /** A column's id, with a minus before it for falling order. */
  sort?: string | null;
}

/**
 * Null means no limit, so a missing or empty text and `ALL_RECORDS` let everything through as a
 * wanted list and keep nothing out as an excluded one. 'a,b' becomes a set of 'a' and 'b'.
 */
const idsIn = (text: string | null | undefined) =>
  text && text !== ALL_RECORDS ? new Set(text.split(',')) : null;

/** What this person may see of the records, and has asked for. */
function passing<Row>(
  visit: Visit,
  source: Source<Row>,
  { filters: sent, rules = [] }: Question,
  fields: Record<string, RuleField<Row>>,
) {
  const { tables, employee, may, workspace, world } = visit;
  const seesAll = may('CAN_SEE_ALL_EMPLOYEES_DATA');
  const locations = tables.locationsOf(workspace.id).filter(({ id }) => reaches(visit, id));
  // Null is one of the places, so that records without a location aren't dropped by the check on
  // places.
  const places = new Set<string | null>([null, ...locations.map(({ id }) => id)]);
  // What people have done themselves is theirs to read, wherever it was.
  const isOwnOnly = !seesAll && source.employeeOf !== undefined;
  const offered = withChoice(source.filters);
  // `hasOwn` keeps names that every object inherits, such as 'constructor', from being taken for
  // filters.
  const filters = (sent ?? []).flatMap(({ id, value, exclusionValue }) => {
    const valueOf = Object.hasOwn(offered, id) && offered[id]!.valueOf;
    return valueOf ? { valueOf, wanted: idsIn(value), unwanted: idsIn(exclusionValue) } : [];
  });
  const today = todayIn(world, workspace.timeZone).toString();
  // Only rules about a record's own value are applied here. Those about a figure need a whole
  // row's records, so `workOut` applies them later. Each rule's `filterId` must be among the
  // fields, because the lookup is taken apart at once.
  const aboutRecords = rules.flatMap((rule) => {
    const { valueOf } = fields[rule.filterId]!;
    return valueOf ? { rule, valueOf } : [];
  });
  return (row: Row) =>
    (isOwnOnly || places.has(source.locationOf(row))) &&
    (seesAll || !source.employeeOf || source.employeeOf(row) === employee.id) &&
    filters.every(({ valueOf, wanted, unwanted }) => {
      // A record without a value counts as ''. It therefore fails a wanted list such as 'a,b', but
      // passes when only 'a,b' is excluded.
      const value = valueOf(row) ?? '';
      return (!wanted || wanted.has(value)) && !unwanted?.has(value);
    }) &&
    aboutRecords.every(({ rule, valueOf }) => passesRule(valueOf(row), rule, today));
}

/**
 * Sums and numbers of parts are kept as numbers, and things that count once as sets. Besides a
 * measure's own id, `count` uses the keys '<id> of' for what was already summed and 'parts of
 * <id>' for how many records added something.
 */
type Tally = Record<string, number | Set<unknown>>;

/** Where a sum's records are counted. Each name is put together once, because this is needed for every record. */
const PARTS: Record<string, string> = {};
const partsOf = (id: string) => (PARTS[id] ??= `parts of ${id}`);

/** Whether it hasn't been counted yet. */
function addNew(tally: Tally, id: string, one: unknown): boolean {
  const known = (tally[id] ??= new Set()) as Set<unknown>;
  // `add` returns the set, which is truthy, so a value that is new is remembered and answered with
  // true in one step.
  return !known.has(one) && Boolean(known.add(one));
}

/**
 * Adds one record to the tally in place. Ratios are passed over, because `amountOf` derives them
 * from the finished sums; averaging them record by record would give another result.
 */
function count<Row>(tally: Tally, measures: [string, Measure<Row>][], row: Row) {
  for (const [id, measure] of measures) {
    if ('sum' in measure) {
      // Several records can carry the same amount. If two share a key and each says 500, the sum
      // is 500, not 1,000.
      if (measure.onceFor && !addNew(tally, `${id} of`, measure.onceFor(row))) continue;
      const part = measure.sum(row);
      tally[id] = ((tally[id] as number) ?? 0) + part;
      const parts = partsOf(id);
      // Zero adds nothing to the number of parts, so amounts of 500, 0 and 300 make a sum of 800
      // from two records. `recordsOf` reads this number.
      if (part) tally[parts] = ((tally[parts] as number) ?? 0) + 1;
    } else if ('count' in measure) {
      const one = measure.count(row);
      tally[id] ??= new Set();
      if (one !== null) addNew(tally, id, one);
    }
  }
}

/** Money is in `MINOR_UNITS`, time in seconds. */
function amountOf<Row>(tally: Tally, source: Source<Row>, id: string): number | null {
  // A ratio is worked out from its two measures, which may be ratios themselves. Booked 1,800 of
  // 7,200 seconds gives 0.25, and a whole of zero gives null instead of a division by zero. A
  // measure that was never counted is 0.
  const measure = source.measures[id]!;
  if ('ratio' in measure) {
    const [part, whole] = measure.ratio.map((one) => amountOf(tally, source, one));
    return whole ? (part ?? 0) / whole : null;
  }
  const found = tally[id] ?? 0;
  return typeof found === 'number' ? found : found.size;
}

/**
 * Turns a calculated amount into what is sent: 0.25 becomes 25 per cent, and 5,400 seconds become
 * 1.5 hours. Money becomes text, rounded to the currency's places for sums but left unrounded for
 * ratios.
 */
function valueOf<Row>(
  amount: number | null,
  { type, ...measure }: Measure<Row>,
  places: number,
): ReportValue {
  if (amount === null) return null;
  if (type === 'MONEY')
    return 'ratio' in measure ? String(amount / MINOR_UNITS) : (amount / MINOR_UNITS).toFixed(places);
  if (type === 'PERCENTAGE') return amount * 100;
  return type === 'TIME_HOURS' ? amount / 3600 : amount;
}

/** How many records a figure was made from. */
function recordsOf<Row>(tally: Tally, source: Source<Row>, id: string): number {
  // A ratio rests on as many records as its whole, the second of its two measures. A sum marked as
  // a difference reports 0, whatever was counted for it.
  const measure = source.measures[id]!;
  if ('ratio' in measure) return recordsOf(tally, source, measure.ratio[1]);
  if ('sum' in measure && measure.isDifference) return 0;
  const found = tally['sum' in measure ? partsOf(id) : id] ?? 0;
  return typeof found === 'number' ? found : found.size;
}

/**
 * A row in the making. `now` holds the records of the chosen period and `before` those it is
 * compared with; both are filled in place by `count`.
 */
interface Group<Row> {
  key: string;
  /** Nothing when there are only earlier records. */
  first?: Row;
  now: Tally;
  before: Tally;
}

/**
 * Compares digits as numbers, so 'Room 2' comes before 'Room 10', and ignores case and accents.
 */
const collator = new Intl.Collator('en', { numeric: true, sensitivity: 'base' });

/**
 * Fetches and filters the records, counts them into groups and a total, does the same for the
 * earlier period, and only then derives figures, columns and order. The current period must be
 * counted first: with rules about figures, earlier records are only added to rows that already
 * exist. `groupBy` has to name a calendar or one of the source's groupings.
 */
export function workOut<Row>(visit: Visit, source: Source<Row>, question: Question) {
  const { workspace, words, world } = visit;
  const { period, groupBy, compareTo } = question;
  const calendar = CALENDARS[groupBy];
  const grouping = source.groupings[groupBy];
  refuseTooManyDays(period, groupBy);

  const { dateColumn } = question;
  const isKnownDate = dateColumn && Object.hasOwn(source.dates, dateColumn);
  // Stays undefined for a source without dates. Then no record is left out for its day, and there
  // is no comparison.
  const dayOf = (isKnownDate ? source.dates[dateColumn] : Object.values(source.dates)[0])?.dayOf;
  const { rules = [] } = question;
  const fields = rules.length ? ruleFieldsOf(source) : {};
  const passes = passing(visit, source, question, fields);
  // The source gets the days too, but may return more than was asked, so each record's day is
  // checked again. A record with an empty day is kept.
  const recordsIn = (days: ReportPeriod | null) => {
    const isWithin = (row: Row) => {
      const day = days && dayOf ? dayOf(row) : '';
      return !day || isIn(days!, day);
    };
    return source.rows(days).filter((row) => passes(row) && isWithin(row));
  };

  const measures = Object.entries(source.measures);
  const places = placesOf(workspace.currencyCode);
  // `besideOf` moves an earlier day to the one it is compared with, so that both land in the same
  // row. Whatever has no key shares the row with key ''.
  const keyOf = (row: Row, besideOf = (day: string) => day) =>
    (calendar && dayOf ? calendar.keyOf(besideOf(dayOf(row)), workspace.weekStart) : grouping!.keyOf(row)) ??
    '';
  const aboutFigures = rules.flatMap((rule) => {
    const { figure } = fields[rule.filterId]!;
    return figure ? { rule, figure } : [];
  });
  const today = todayIn(world, workspace.timeZone).toString();
  /** Rules about a figure choose rows as they are shown, each with all of its records. */
  function inChosenRows(records: readonly Row[]) {
    if (!aboutFigures.length) return records;
    // The tally made here only serves the decision and is thrown away. The records of the chosen
    // groups are returned for counting, so that totals include just the rows that are shown.
    return [...Map.groupBy(records, (row) => keyOf(row)).values()]
      .filter((own) => {
        const tally: Tally = {};
        for (const row of own) count(tally, measures, row);
        return aboutFigures.every(({ rule, figure }) =>
          passesRule(valueOf(amountOf(tally, source, figure), source.measures[figure]!, places), rule, today),
        );
      })
      .flat();
  }

  const groups = new Map<string, Group<Row>>();
  // Totals have a tally of their own and aren't added up from the rows. A client who visited two
  // employees counts once in each of their rows, but once in the total, not twice.
  const total: Group<Row> = { key: '', now: {}, before: {} };
  for (const row of inChosenRows(recordsIn(period))) {
    const key = keyOf(row);
    const group = groups.get(key) ?? { key, first: row, now: {}, before: {} };
    groups.set(key, group);
    for (const tally of [total.now, group.now]) count(tally, measures, row);
  }

  // Single records can't be compared with earlier ones, only the totals can.
  const isOfRecords = Boolean(grouping?.details);
  const { momentOf } = source;
  const now = world.clock.now().toZonedDateTimeISO(workspace.timeZone);
  const comparison = dayOf ? earlierPeriod({ period, compareTo, now, isUntilNow: Boolean(momentOf) }) : null;
  if (comparison) {
    // When the current period is still running, `until` cuts the earlier one at a matching moment.
    // Infinity leaves it whole, and so does a source without `momentOf`.
    const { until, besideOf } = comparison;
    const earlier = recordsIn(comparison.period).filter(
      (row) => until === Infinity || !momentOf || Date.parse(momentOf(row)) <= until,
    );
    // For the earlier total, rows are chosen by their earlier figures. The loop below follows the
    // rows already chosen by their current ones.
    for (const row of inChosenRows(earlier)) count(total.before, measures, row);
    for (const row of isOfRecords ? [] : earlier) {
      const key = keyOf(row, besideOf);
      const group = groups.get(key) ?? { key, first: row, now: {}, before: {} };
      // Nothing was sold there now, so a rule about figures hasn't chosen it.
      if (aboutFigures.length && !groups.has(key)) continue;
      groups.set(key, group);
      count(group.before, measures, row);
    }
  }
  // Checked after both passes, since earlier records can add rows as well.
  if (groups.size > MOST_ROWS) throw tooMuch();

  // Counts and averages say nothing about a single record.
  const shown = measures.filter(([, measure]) => !isOfRecords || 'sum' in measure);
  const details = Object.entries(grouping?.details ?? {});
  const { title, type } = (calendar ?? grouping)!;
  const columns: ReportColumn[] = [
    { id: groupBy, title, type },
    ...[...details, ...shown].map(([id, column]) => ({
      id,
      title: column.title,
      type: column.type,
      ...('ratio' in column && { isAverage: true }),
    })),
  ].map((column) => ({ ...column, title: words.say(column.title) }));

  function figuresOf(
    { now, before }: Group<Row>,
    leading: ReportValue[],
    isCompared: boolean,
  ): ReportFigures {
    const amounts = shown.map(([id]) => amountOf(now, source, id));
    const earlier = isCompared ? shown.map(([id]) => amountOf(before, source, id)) : [];
    function changeIn(id: string): number | null {
      // The change of an average depends on that of its whole: if `changeOf` finds none there, the
      // average has none either.
      const measure = source.measures[id]!;
      // An average of next to nothing says nothing either.
      if ('ratio' in measure && changeIn(measure.ratio[1]) === null) return null;
      return changeOf(amountOf(now, source, id), amountOf(before, source, id), recordsOf(before, source, id));
    }
    const written = (list: typeof amounts) =>
      list.map((amount, index) => valueOf(amount, shown[index]![1], places));
    // Names and details have no change. Nulls in their places keep `compared` and `changes` in
    // step with `columns` and `values`.
    const none = leading.map(() => null);
    return {
      values: [...leading, ...written(amounts)],
      ...(isCompared && {
        compared: [...none, ...written(earlier)],
        changes: [...none, ...shown.map(([id]) => changeIn(id))],
      }),
    };
  }

  // A calendar row is named by its key, another by its first record, and the one with key '' by
  // the grouping's word for nobody. Details and links also come from the first record.
  function rowOf(group: Group<Row>): ReportTableRow {
    const { key, first } = group;
    const name = calendar ? key : key ? grouping!.nameOf(first!) : words.say(grouping!.nobody ?? '');
    const interlink = key ? grouping?.linkOf?.(first!) : undefined;
    const leading = [name, ...details.map(([, detail]) => detail.valueOf(first!))];
    return {
      id: key,
      ...(interlink && { interlink }),
      ...figuresOf(group, leading, Boolean(comparison) && !isOfRecords),
    };
  }

  return {
    columns,
    rows: inOrder([...groups.values()].map(rowOf), columns, question.sort ?? ''),
    totals: figuresOf(total, [null, ...details.map(() => null)], Boolean(comparison)),
    comparedPeriod: comparison?.period ?? null,
  };
}

/** Sorts by name, unless another column is asked for. Records that belong to nobody come last. */
function inOrder(rows: ReportTableRow[], columns: readonly ReportColumn[], sort: string) {
  if (sort === AS_GIVEN) return rows;
  const isFalling = sort.startsWith('-');
  // '-total' sorts by the column 'total', falling. An empty or unknown column gives -1, which
  // becomes 0, the name.
  const found = columns.findIndex(({ id }) => id === sort.replace('-', ''));
  const index = Math.max(found, 0);
  const isText =
    index === 0 || !['MONEY', 'INTEGER', 'PERCENTAGE', 'TIME_HOURS'].includes(columns[index]!.type);
  const compare = (a: ReportTableRow, b: ReportTableRow) => {
    // Missing values sort as '' among texts and as 0 among numbers.
    const [one, other] = [a.values[index] ?? '', b.values[index] ?? ''];
    return isText ? collator.compare(String(one), String(other)) : Number(one) - Number(other);
  };
  // By name, the row without an id stays last even in falling order, because that check isn't
  // reversed. Equal values in another column are put in rising order of name.
  return rows.toSorted(
    (a, b) =>
      (index === 0 && Number(!a.id) - Number(!b.id)) ||
      compare(a, b) * (isFalling ? -1 : 1) ||
      collator.compare(String(a.values[0]), String(b.values[0])),
  );
}
