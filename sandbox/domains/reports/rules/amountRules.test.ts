/*
 * These tests check that a rule about an amount or a number chooses the rows by the figure the
 * report shows. Most of them read a report once without a rule, take a value from its rows, read
 * it again with a rule about that value and compare the two. They share one world and one visit,
 * and the last test changes that world's currency, a payment and a sale, so what comes after it
 * would see other figures.
 */
import { expect, test } from 'vitest';
import { answerReport } from '#sandbox/domains/reports/figures/answerReport.ts';
import { DEFINITIONS } from '#sandbox/domains/reports/figures/definitions.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import { worldNamed } from '#sandbox/world/World.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { figureRuleId } from '#src/reports/wire.ts';

const world = worldNamed('amount rules');
world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
/**
 * The name in the address is that of the world above, so the visit sees the clock that was set
 * there.
 */
const visit = new Visit('/?sandbox-world=amount%20rules', {});
const { tables, workspace } = visit;
const period = { dateFrom: '2026-03-18', dateTo: '2026-03-18' };

interface Rule {
  type: 'currency' | 'number';
  operator: string;
  value: number | string;
}

/** A measure of each row, where only the records count that meet the rule. */
function read(id: string, groupBy: string, measure: string, rule?: Rule) {
  // The rule is always about the same measure that is read back, so the rows can be checked
  // against their own values.
  const rules = rule
    ? [
        {
          filterId: figureRuleId(measure),
          type: rule.type,
          operator: rule.operator,
          values: [String(rule.value)],
        },
      ]
    : [];
  const { columns, rows } = DEFINITIONS[id]!.parts[0].open(visit).workOut({ period, groupBy, rules });
  const place = columns.findIndex((column) => column.id === measure);
  return rows.map((row) => [row.id, Number(row.values[place])] as const);
}

test.each([
  ['total', 'currency'],
  ['duration', 'number'],
] as const)('appointments are filtered by their %s as the report shows it', (measure, type) => {
  const all = read('appointments', 'appointment', measure);
  // The middle value, such as the third of five, usually has rows on both sides. Sorting makes a
  // copy, so the rows keep their order.
  const value = all.map(([, one]) => one).toSorted((a, b) => a - b)[Math.floor(all.length / 2)]!;
  const where = (operator: string) =>
    new Map(read('appointments', 'appointment', measure, { type, operator, value }));
  const larger = all.filter(([, one]) => one > value);
  // Without a larger row, the check of is_more_than would compare nothing with nothing.
  expect(larger).not.toEqual([]);
  expect(where('is_more_than')).toEqual(new Map(larger));
  expect(where('is_equal_to')).toEqual(new Map(all.filter(([, one]) => one === value)));
});

test.each([
  ['stock_on_hand', 'product', 'quantity', 'number'],
  ['sales_summary', 'sale', 'total', 'currency'],
  ['sales_summary', 'employee_name', 'items', 'number'],
] as const)('in %s by %s, a rule about the %s leaves whole rows', (id, groupBy, measure, type) => {
  const all = read(id, groupBy, measure);
  const value = all.map(([, one]) => one).toSorted((a, b) => a - b)[Math.floor(all.length / 2)]!;
  const rule = { type, operator: 'is_equal_or_more_than', value };
  // Rows that stay must keep their full figure and their order. For an employee with several
  // sales, the rule looks at the sum of the row, not at one sale.
  expect(read(id, groupBy, measure, rule)).toEqual(all.filter(([, one]) => one >= value));
});

test('a code from before figures had ids of their own still chooses the same rows', () => {
  const rules = (filterId: string) => [
    { filterId, type: 'currency' as const, operator: 'is_more_than', values: ['500'] },
  ];
  // Stored directly in the table, so the old id stays as it is instead of passing through
  // readRules.
  const { id: advancedFiltersCode } = tables.reportFilterCodes.add({
    id: tables.reportFilterCodes.newId(workspace.id),
    businessId: workspace.id,
    reportId: 'sales_summary',
    rules: rules('total'),
  });
  const question = { id: 'sales_summary', dateRange: period, advancedFiltersCode };
  const { config, workOut } = answerReport(visit, question);
  // The old id "total" must come out as the figure's present id.
  expect(config.appliedRules).toEqual(rules(figureRuleId('total')));
  const larger = read('sales_summary', 'employee_name', 'total').filter(([, total]) => total > 500);
  expect(larger).not.toEqual([]);
  expect(new Set(workOut().tables[0]!.rows.map(({ id }) => id))).toEqual(new Set(larger.map(([id]) => id)));
});

// The currencies have two, none and three decimal places, and the neighbours are one smallest unit
// away from the amount.
test.each([
  ['GBP', '22.57', '22.56', '22.58'],
  ['JPY', '4507', '4506', '4508'],
  ['KWD', '4.755', '4.754', '4.756'],
])('in %s, a payment of %s is more than %s and less than %s', (currencyCode, amount, less, more) => {
  tables.businesses.change(workspace.id, { currencyCode });
  const [payment] = tables.payments.where(
    ({ createdAt, businessId }) => businessId === workspace.id && createdAt.startsWith(period.dateFrom),
  );
  tables.payments.change(payment!.id, { amount });
  // The sale's places must fit the new currency as well, because the amount now has that many
  // decimals.
  tables.sales.change(payment!.saleId!, { places: placesOf(currencyCode) });
  const sumWhere = (operator: string, value: string) =>
    read('payments_summary', 'payment', 'total', { type: 'currency', operator, value }).reduce(
      (sum, [, one]) => sum + one,
      0,
    );
  // Holds only while no other payment of that day comes to the same amount.
  expect(sumWhere('is_equal_to', amount)).toBe(Number(amount));
  // Larger payments are in both sums and cancel out: all above 22.56 less all from 22.58 leaves
  // just 22.57. The subtraction can leave a tiny rounding error, hence the comparison to three
  // places.
  const sumBetween = sumWhere('is_more_than', less) - sumWhere('is_equal_or_more_than', more);
  expect(sumBetween).toBeCloseTo(Number(amount), 3);
});
