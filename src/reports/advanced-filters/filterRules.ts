import { __ } from '#src/reports/texts.ts';
import {
  FILTER_RULE_OPERATOR_IDS,
  figureRuleId,
  type FilterExpressionTree,
  type FilterRuleType,
  type SentFilterRule,
} from '#src/reports/wire.ts';

/** One thing that a report's rules can be about. */
export interface FilterOption {
  /** The id of what the rule compares. */
  value: string;
  label: string;
  type: FilterRuleType;
  entityType?: string | null;
  /** To choose from, for the types "select" and "entity". */
  options: readonly { id: string; title: string }[];
  /** A length of time: people enter minutes, rules have hours. */
  isDuration?: boolean;
}

export interface AdvancedFilterRule extends SentFilterRule {
  id: string;
}

export interface AdvancedFilterSet {
  rules: readonly AdvancedFilterRule[];
  logicalOperator: string;
}

export const NO_RULES: AdvancedFilterSet = { rules: [], logicalOperator: 'AND' };

export const getFilterRuleOperators = (type: FilterRuleType): readonly string[] =>
  FILTER_RULE_OPERATOR_IDS[type];

const OPERATOR_LABELS: Record<string, () => string> = {
  is: () => __('is'),
  is_not: () => __('is not'),
  contains: () => __('contains'),
  does_not_contain: () => __('does not contain'),
  is_empty: () => __('is empty'),
  is_not_empty: () => __('is not empty'),
  is_equal_to: () => __('is equal to'),
  is_between: () => __('is between'),
  is_more_than: () => __('is more than'),
  is_equal_or_more_than: () => __('is equal or more than'),
  is_less_than: () => __('is less than'),
  is_equal_or_less_than: () => __('is equal or less than'),
  is_in_the_last: () => __('is in the last'),
  is_on: () => __('is on'),
  is_on_or_after: () => __('is on or after'),
  is_on_or_before: () => __('is on or before'),
};
export const getOperatorLabel = (operator: string) => OPERATOR_LABELS[operator]?.() ?? operator;

export const needsNoValue = (operator: string) => operator === 'is_empty' || operator === 'is_not_empty';

const usualOperator = (type: FilterRuleType) => (type === 'string' ? 'is' : getFilterRuleOperators(type)[0]!);

export const makeRule = ({ value, type }: FilterOption): AdvancedFilterRule => ({
  id: crypto.randomUUID(),
  filterId: value,
  type,
  operator: usualOperator(type),
  values: type === 'boolean' ? ['true'] : [],
});

/** Keeps the typed values as far as the new operator has fields for them. */
export function withOperator(rule: AdvancedFilterRule, operator: string): AdvancedFilterRule {
  const staysOf = (one: string) => (one === 'is_in_the_last' ? 'length' : 'value');
  const stays = staysOf(rule.operator) === staysOf(operator);
  return { ...rule, operator, values: stays ? rule.values : [] };
}

const isNumber = (value: unknown) => value !== undefined && value !== '' && Number.isFinite(Number(value));

/** Half a rule would read as zero, so it is marked instead of sent. */
export function isFinished({ type, operator, values }: SentFilterRule): boolean {
  const [first, second] = values;
  if (needsNoValue(operator)) return true;
  if (operator === 'is_in_the_last') return Number(first) > 0 && Boolean(second);
  const wanted = operator === 'is_between' ? [first, second] : [first];
  return type === 'number' || type === 'currency'
    ? wanted.every(isNumber)
    : wanted.every((value) => String(value ?? '').trim() !== '');
}

/** The rules in the service's form; null if there are none. */
export const toFilterExpressionTree = ({
  logicalOperator,
  rules,
}: AdvancedFilterSet): FilterExpressionTree | null =>
  logicalOperator && rules.length
    ? {
        operator: logicalOperator,
        rules: rules.map(({ filterId, type, operator, values }) => ({
          filterId,
          type,
          operator,
          // The second field of a range may have been filled before.
          values: needsNoValue(operator)
            ? []
            : type === 'select' || type === 'entity' || ['is_between', 'is_in_the_last'].includes(operator)
              ? values
              : values.slice(0, 1),
        })),
      }
    : null;

const FIELDS_BEHIND_COLUMNS = new Map([
  ['employee_name', 'employee_id'],
  ['employee', 'employee_id'],
  ['location_name', 'location_id'],
  ['location', 'location_id'],
  ['client', 'client_name'],
  ['service', 'service_name'],
]);
const DATES = ['date', 'day', 'week', 'month', 'quarter', 'year'];

/** The option for rules about a column of the table. */
export const findColumnOption = (columnId: string, options: readonly FilterOption[]) =>
  options.find(({ value }) => value === figureRuleId(columnId)) ??
  options.find(({ value, type }) =>
    DATES.includes(columnId) ? type === 'date' : value === (FIELDS_BEHIND_COLUMNS.get(columnId) ?? columnId),
  );

/** Adds a rule for a column. If there can't be one, the rules stay as they are. */
export function addColumnRule(
  columnId: string,
  options: readonly FilterOption[],
  current?: AdvancedFilterSet,
): AdvancedFilterSet | undefined {
  const option = findColumnOption(columnId, options);
  if (!option) return current;
  const { rules, logicalOperator } = current ?? NO_RULES;
  return { logicalOperator, rules: [...rules, makeRule(option)] };
}
