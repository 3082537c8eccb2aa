/*
 * Checks how filter rules are built, when they count as finished and what is sent for them, all
 * against one small list of options. Columns are first matched to an option, then a rule is made
 * from it, and its operator and values decide the rest. The order of the options matters, because
 * a date column takes the first date option in the list.
 */
import { expect, test } from 'vitest';
import type { FilterRuleType, RuleValue } from '#src/reports/wire.ts';
import {
  addColumnRule,
  type FilterOption,
  isFinished,
  makeRule,
  toFilterExpressionTree,
  withOperator,
} from './filterRules.ts';

const option = (value: string, type: FilterRuleType): FilterOption => ({
  value,
  type,
  label: value,
  options: [],
});
const OPTIONS = [
  option('sold', 'date'),
  option('employee_id', 'entity'),
  option('paid', 'date'),
  option('figure_paid', 'currency'),
];

// Zero counts as a number while empty text doesn't; a range needs both ends, and "is in the last"
// needs a positive length and a unit.
test.each<[FilterRuleType, string, RuleValue[], boolean]>([
  ['number', 'is_equal_to', ['0'], true],
  ['number', 'is_equal_to', [''], false],
  ['currency', 'is_between', ['5'], false],
  ['string', 'contains', [' '], false],
  ['string', 'is_empty', [], true],
  ['entity', 'is_not', [], false],
  ['date', 'is_in_the_last', ['7'], false],
  ['date', 'is_in_the_last', ['7', 'days'], true],
  ['date', 'is_between', ['2026-03-01', '2026-03-09'], true],
])('%s %s %j is finished: %s', (type, operator, values, finished) =>
  expect(isFinished({ filterId: 'any', type, operator, values })).toBe(finished),
);

// The figure's option wins over a plain one, so "paid" finds "figure_paid" although the date
// "paid" stands earlier.
test.each([
  ['paid', 'figure_paid'],
  ['employee_name', 'employee_id'],
  ['week', 'sold'],
])('the column %s is filtered by %s', (column, filterId) =>
  expect(addColumnRule(column, OPTIONS)?.rules).toMatchObject([{ filterId }]),
);

test('a column that no rule can be about leaves the rules alone', () => {
  const current = addColumnRule('paid', OPTIONS)!;
  expect(addColumnRule('margin', OPTIONS, current)).toBe(current);
  expect(addColumnRule('margin', OPTIONS)).toBeUndefined();
});

// Both operators use value fields, so the rule keeps '5' and '9', and only the sending cuts them
// to '5'.
test('what is left of another operator isn’t sent', () => {
  const rule = withOperator(
    { ...makeRule(OPTIONS[3]!), operator: 'is_between', values: ['5', '9'] },
    'is_more_than',
  );
  expect(toFilterExpressionTree({ logicalOperator: 'AND', rules: [rule] })?.rules[0]!.values).toEqual(['5']);
  expect(toFilterExpressionTree({ logicalOperator: 'AND', rules: [] })).toBeNull();
});
