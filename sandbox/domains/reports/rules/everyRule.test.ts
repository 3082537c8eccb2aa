/*
 * For each report, these tests try each filter it offers with each operator of the filter's type.
 * The conditions of a split divide the records among them without gap or overlap, so the sums of
 * the filtered reports must add up to those of the whole one. A record that is lost makes the sum
 * too small, and one that is counted twice makes it too large. Rules take the same way as in use:
 * readRules, a stored code, then answerReport.
 */
import { expect, test } from 'vitest';
import { answerReport } from '#sandbox/domains/reports/figures/answerReport.ts';
import { DEFINITIONS } from '#sandbox/domains/reports/figures/definitions.ts';
import { browserOf, SESSION_COOKIE } from '#sandbox/http/cookies.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import { nextDay } from '#sandbox/world/wallClock.ts';
import { worldNamed } from '#sandbox/world/World.ts';
import {
  FILTER_RULE_OPERATOR_IDS,
  figureRuleId,
  type FilterRuleType,
  MERCHANT_PAYMENTS_REPORT,
  type ReportTableData,
  type RuleValue,
} from '#src/reports/wire.ts';
import { readRules } from './readRules.ts';

const world = worldNamed('every rule');
world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
/**
 * The person's key also serves as the session cookie, so several people can be signed in to the
 * same world.
 */
const visitOf = (key: string) => {
  world.sessions.set(browserOf(key), { accountId: world.person(key)!.id, businessId: '5' });
  return new Visit('/?sandbox-world=every%20rule', { cookie: `${SESSION_COOKIE}=${key}` });
};
const TODAY = '2026-03-19';
/**
 * Three days, so that the date conditions below find records before, on and after 18 March.
 */
const dateRange = { dateFrom: '2026-03-17', dateTo: TODAY };

type Condition = [operator: string, ...values: RuleValue[]];
type Split = (low: RuleValue, high: RuleValue) => Condition[];

/**
 * They need low to be no greater than high. If both are the same, is_between still takes exactly
 * that value and the split holds.
 */
const numbers: Split[] = [
  (low, high) => [
    ['is_less_than', low],
    ['is_between', low, high],
    ['is_more_than', high],
  ],
  (low) => [
    ['is_equal_or_less_than', low],
    ['is_more_than', low],
  ],
  (low) => [
    ['is_less_than', low],
    ['is_equal_to', low],
    ['is_more_than', low],
  ],
  (low) => [
    ['is_less_than', low],
    ['is_equal_or_more_than', low],
  ],
];
/**
 * A record with no value counts under is_not, so the first split leaves none out.
 */
const choices: Split[] = [
  (one) => [
    ['is', one],
    ['is_not', one],
  ],
  () => [['is_empty'], ['is_not_empty']],
];

/** Conditions of which every record meets exactly one. */
const SPLITS: Record<FilterRuleType, Split[]> = {
  number: numbers,
  currency: numbers,
  select: choices,
  entity: choices,
  boolean: choices.slice(0, 1),
  string: [
    ...choices,
    (name) => [
      ['contains', String(name).slice(0, 3)],
      ['does_not_contain', String(name).slice(0, 3)],
    ],
  ],
  date: [
    () => [
      ['is_on_or_before', TODAY],
      ['is_on_or_after', nextDay(TODAY)],
    ],
    () => [
      ['is_on_or_before', nextDay(TODAY, -2)],
      ['is_on', nextDay(TODAY, -1)],
      ['is_on_or_after', TODAY],
    ],
    () => [
      ['is_on_or_before', nextDay(TODAY, -2)],
      ['is_in_the_last', '2', 'days'],
      ['is_on_or_after', nextDay(TODAY)],
    ],
    () => [
      ['is_on_or_before', nextDay(TODAY, -2)],
      ['is_between', nextDay(TODAY, -1), TODAY],
      ['is_on_or_after', nextDay(TODAY)],
    ],
  ],
};

/**
 * The title keeps apart rows of different tables that have the same id.
 */
const rowsOf = (tables: readonly ReportTableData[]) =>
  tables.flatMap(({ title, rows }) => rows.map(({ id }) => `${title} ${id}`));

/** Money and time: numbers of different visits can't be added up. */
const sumsOf = (tables: readonly ReportTableData[]) =>
  tables.flatMap(({ columns, totals }) =>
    columns.flatMap(({ type, isAverage }, index) =>
      !isAverage && (type === 'MONEY' || type === 'TIME_HOURS') ? Number(totals.values[index]) : [],
    ),
  );

test.each(Object.keys(DEFINITIONS))('in %s, each condition has its part of the figures', (id) => {
  // The report on merchant payments is read as another person than the rest.
  const visit = visitOf(id === MERCHANT_PAYMENTS_REPORT ? 'self-employed' : 'owner');
  const { config, workOut } = answerReport(visit, { id, dateRange });
  const { tables } = workOut();
  const all = sumsOf(tables);
  // If every sum were zero, the parts would add up whatever the filters did.
  expect(all.some(Boolean)).toBe(true);
  const fields = Object.fromEntries(config.filterOptions.map((option) => [option.value, option]));

  /** Two values from the middle of what the report shows. */
  function valuesOf({ value, type, options }: (typeof config.filterOptions)[number]): [RuleValue, RuleValue] {
    if (type === 'boolean') return ['true', 'true'];
    // The choices use only the first of the two values.
    if (options.length) return [options[0]!.id, options.at(-1)!.id];
    // A text field need not be a column of the plain report, so the report is grouped by it to get
    // values that occur.
    const [{ columns, rows }] = (
      type === 'string' ? answerReport(visit, { id, dateRange, groupBy: value }).workOut().tables : tables
    ) as [ReportTableData];
    // Where no column has the filter's id, the first one is used.
    const place = Math.max(
      0,
      columns.findIndex((column) => figureRuleId(column.id) === value),
    );
    // Names aren't numbers: their comparison gives NaN, which counts as equal, so they stay in the
    // report's order.
    const shown = rows.map(({ values }) => values[place] ?? '').toSorted((a, b) => Number(a) - Number(b));
    // With nine rows these are the fourth and the seventh; with a single row, both are that row.
    return [shown[Math.floor(shown.length / 3)]!, shown[Math.floor(shown.length / 1.5)]!];
  }
  function tablesWhere(filterId: string, [operator, ...values]: Condition) {
    const rule = { filterId, type: fields[filterId]!.type, operator, values };
    const { id: advancedFiltersCode } = visit.tables.reportFilterCodes.add({
      id: visit.tables.reportFilterCodes.newId(visit.workspace.id),
      businessId: visit.workspace.id,
      reportId: id,
      rules: readRules({ operator: 'AND', rules: [rule] }, fields),
    });
    return answerReport(visit, { id, dateRange, advancedFiltersCode }).workOut().tables;
  }

  for (const option of config.filterOptions) {
    const splits = SPLITS[option.type].map((split) => split(...valuesOf(option)));
    const tried = new Set(splits.flat().map(([operator]) => operator));
    // An operator that is added to a type must also get a split here, or this fails.
    expect(tried).toEqual(new Set(FILTER_RULE_OPERATOR_IDS[option.type]));
    for (const conditions of splits) {
      const parts = conditions.map((condition) => tablesWhere(option.value, condition));
      const sums = parts.map(sumsOf);
      const about = `${option.label}: ${JSON.stringify(conditions)}`;
      // Rounded to two places, since adding the parts in another order can change the last digits.
      expect(
        all.map((_, index) => sums.reduce((sum, part) => sum + part[index]!, 0).toFixed(2)),
        about,
      ).toEqual(all.map((sum) => sum.toFixed(2)));
      // Compared as sets, because a row that gathers several records may turn up in more than one
      // part.
      expect(new Set(parts.flatMap(rowsOf)), about).toEqual(new Set(rowsOf(tables)));
    }
  }
});
