/*
 * Tests rules at two levels: `passesRule` directly with a table of values, then the `applyFilters`
 * mutation and the `getReport` query together. `apply` sends rules and gets a code, and `read`
 * asks for a report with that code. The tests after `beforeAll` share one world, so whoever
 * switches the session has to switch it back.
 */
import { beforeAll, expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';
import type { FilterRuleType, ReportData, RuleValue, SentFilterRule } from '#src/reports/wire.ts';
import { passesRule } from './passesRule.ts';

type Case = [value: string | number | boolean | null, FilterRuleType, operator: string, RuleValue[], boolean];

// Today is fixed at 2026-03-19 and counts as one of the days: the last 7 days run from the 13th to
// the 19th, so the 12th is too early and the 20th is still to come. 9 is not more than '10',
// although it would be if compared as text. An empty value meets 'is_not'.
test.each<Case>([
  ['Zoë Quinn', 'string', 'contains', ['zoe'], true],
  ['Zoë Quinn', 'string', 'does_not_contain', ['zoe'], false],
  ['Zoë Quinn', 'string', 'is_not', ['Zoë'], true],
  [null, 'string', 'is_empty', [], true],
  [12.5, 'currency', 'is_between', ['12.50', '20'], true],
  [9, 'number', 'is_more_than', ['10'], false],
  [null, 'entity', 'is_not', ['7'], true],
  ['7', 'entity', 'is', ['7', '8'], true],
  [false, 'boolean', 'is_not', ['true'], true],
  ['2026-03-13', 'date', 'is_in_the_last', ['7', 'days'], true],
  ['2026-03-12', 'date', 'is_in_the_last', ['1', 'weeks'], false],
  ['2026-03-20', 'date', 'is_in_the_last', ['7', 'days'], false],
  ['2026-03-12', 'date', 'is_on_or_before', ['2026-03-12'], true],
])('%s, %s %s %j: %s', (value, type, operator, values, isMet) =>
  expect(passesRule(value, { filterId: 'any', type, operator, values }, '2026-03-19')).toBe(isMet),
);

let world: Awaited<ReturnType<typeof openWorld>>;
beforeAll(async () => void (world = await openWorld()), 60_000);

/**
 * `Partial` lets the tests below send rules that are incomplete or wrong.
 */
const apply = (rules: Partial<SentFilterRule>[], reportId = 'sales_summary') =>
  world.query(
    'mutation ($input: ApplyFiltersInput!) { applyFilters(input: $input) { filterCode } }',
    '/services/reporting',
    { input: { reportId, filterExpressionTree: { operator: 'AND', rules } } },
  );
const read = (advancedFiltersCode: string | null, id = 'sales_summary') =>
  world.query(
    'query ($id: String!, $advancedFiltersCode: ID) { getReport(id: $id, groupBy: "type", advancedFiltersCode: $advancedFiltersCode) { data config { appliedRules } } }',
    '/services/reporting',
    { id, advancedFiltersCode },
  );

test('a code stands for all of its rules, in one report', async () => {
  const rules = [
    { filterId: 'type', type: 'select' as const, operator: 'is', values: ['PRODUCT', 'TIP'] },
    { filterId: 'refund', type: 'boolean' as const, operator: 'is', values: ['false'] },
  ];
  const code = (await apply(rules)).data.applyFilters.filterCode;
  const { getReport } = (await read(code)).data;
  expect(getReport.config.appliedRules).toEqual(rules);
  const namesIn = (data: ReportData) => data.tables[0]!.rows.map(({ id }) => id).toSorted();
  expect(namesIn(getReport.data)).toEqual(['PRODUCT', 'TIP']);

  // Under another report the same code must give an error and no data. Figures without the filter
  // would look like a valid answer.
  const elsewhere = await read(code, 'payments_summary');
  expect(elsewhere.data.getReport).toMatchObject({ data: null, config: { appliedRules: [] } });
  expect(elsewhere.errors).toHaveLength(1);
});

test('rules about colleagues hold for somebody who sees only themselves', async () => {
  const about = async (employeeId: string) => {
    const rule = { filterId: 'employee_id', type: 'entity' as const, operator: 'is', values: [employeeId] };
    return (await apply([rule])).data.applyFilters.filterCode;
  };
  // Both codes are made before the session changes, so the stylist reads with codes that somebody
  // else has made. A rule about a colleague then gives no rows, and not an error.
  const [tomasz, amara] = [await about('5000002'), await about('5000003')];
  await world.control('session', { person: 'stylist' });
  const rowsOf = async (code: string) => (await read(code)).data.getReport.data.tables[0].rows;
  expect(await rowsOf(tomasz)).toEqual([]);
  expect(await rowsOf(amara)).not.toEqual([]);
  // The tests that follow use the same world and expect the owner.
  await world.control('session', { person: 'owner' });
});

test.each<[string, Partial<SentFilterRule>]>([
  ['without its value', { values: [] }],
  ['with half a range', { operator: 'is_between', values: ['3'] }],
  ['with text for a number', { values: ['many'] }],
  ['with an operator of another type', { operator: 'contains' }],
  ['about what the report lacks', { filterId: 'constructor' }],
])('a rule %s is refused', async (_, changes) => {
  const rule = { filterId: 'figure_items', type: 'number' as const, operator: 'is_equal_to', values: ['1'] };
  // The unchanged rule has to be accepted first. Otherwise a refusal below could have another
  // cause than the one change under test.
  expect((await apply([rule])).errors).toBeUndefined();
  expect((await apply([{ ...rule, ...changes }])).errors).toHaveLength(1);
});
