/*
 * Converts the rules of custom segments between their saved form and the editor's groups, and
 * checks them in both directions. Metrics are first narrowed to those with labels, and saved rules
 * are compared with that list before they are read into groups. In the editor, groups are
 * alternatives and the conditions within a group must all hold. Validation works on one condition
 * at a time, and the check of the whole rule set is built on it.
 */
import { __ } from '#src/clients/texts.ts';
import type { SegmentMetricGroupsQueryQuery, SegmentRuleFieldsFragment } from '#src/core/graphql/types.ts';
import { generateId } from '#src/core/values/generateId.ts';
import { attributeLabel, categoryLabel, operatorOf } from './ruleWords.ts';

export interface RuleCondition {
  categoryId?: string;
  /**
   * Called `metricId` in saved rules, just as `operatorId` is called `conditionId` there.
   */
  attributeId?: string;
  operatorId?: string;
  value?: string;
  /** The end of a range. */
  value2?: string;
  values?: readonly string[];
}

/** A member meets all conditions of at least one group. */
export interface RuleGroup {
  /**
   * Exists only in the editor: it is generated on reading, and neither sent nor compared.
   */
  id: string;
  conditions: readonly RuleCondition[];
}

type MetricGroups = SegmentMetricGroupsQueryQuery['metricGroups'];
export type Metric = MetricGroups[number]['metrics'][number] & { categoryId: string };

export interface SavedRuleGroup {
  combinator: 'AND' | 'OR';
  rules: readonly SegmentRuleFieldsFragment[];
}

export interface MetricsMismatch {
  type: 'metrics_mismatch';
  missingMetricIds: string[];
  missingConditionIds: string[];
}

/**
 * Starts with one empty condition, which `validateCondition` refuses until an attribute and an
 * operator are chosen.
 */
export const newRuleGroup = (): RuleGroup => ({ id: generateId(), conditions: [{}] });

/**
 * Returns the value with its narrow type, or undefined if it is none of the three.
 */
export const asRuleEntityType = (value: unknown) =>
  (['service', 'product', 'customer'] as const).find((kind) => kind === value);

/** The metrics that the service offers and this version has a label for. */
export const offeredMetrics = (groups: MetricGroups): Metric[] =>
  groups
    .filter(({ id }) => categoryLabel(id))
    .flatMap(({ id: categoryId, metrics }) =>
      metrics.map((metric) => ({
        ...metric,
        categoryId,
        conditionIds: metric.conditionIds.filter(operatorOf),
      })),
    )
    .filter(({ id, conditionIds }) => attributeLabel(id) && conditionIds.length);

export const metricOf = (metrics: readonly Metric[], id: string | undefined) =>
  metrics.find((metric) => metric.id === id);

/**
 * Leaves out the group ids, since `readRuleGroups` generates new ones on each call and equal rules
 * would look changed. Missing `values` count as an empty list. The order of groups and conditions
 * matters.
 */
const comparable = (groups: readonly RuleGroup[]) =>
  JSON.stringify(
    groups.map(({ conditions }) =>
      conditions.map((one) => [
        one.categoryId,
        one.attributeId,
        one.operatorId,
        one.value,
        one.value2,
        one.values ?? [],
      ]),
    ),
  );

export const haveRulesChanged = (a: readonly RuleGroup[], b: readonly RuleGroup[]) =>
  comparable(a) !== comparable(b);

/**
 * Expects the result of `offeredMetrics`, so a metric without a label counts as missing too. If
 * the metric itself is missing, its condition isn't checked. The sets keep an id used by several
 * rules from being listed twice.
 */
export function findMismatch(
  saved: readonly SavedRuleGroup[],
  metrics: readonly Metric[],
): MetricsMismatch | undefined {
  const [missingMetrics, missingConditions] = [new Set<string>(), new Set<string>()];
  for (const { metricId, conditionId } of saved.flatMap(({ rules }) => rules)) {
    const metric = metricOf(metrics, metricId);
    if (!metric) missingMetrics.add(metricId);
    else if (!metric.conditionIds.includes(conditionId)) missingConditions.add(conditionId);
  }
  if (!missingMetrics.size && !missingConditions.size) return undefined;
  return {
    type: 'metrics_mismatch',
    missingMetricIds: [...missingMetrics],
    missingConditionIds: [...missingConditions],
  };
}

/**
 * An `OR` group with rules A and B becomes two groups, [A] and [B], while an `AND` group stays
 * whole. As groups are alternatives, the meaning is the same, and the editor needs no combinator.
 */
export const readRuleGroups = (saved: readonly SavedRuleGroup[], metrics: readonly Metric[]): RuleGroup[] =>
  saved
    .flatMap(({ combinator, rules }) => (combinator === 'OR' ? rules.map((rule) => [rule]) : [rules]))
    .map((rules) => ({
      id: generateId(),
      conditions: rules.map(({ metricId, conditionId, value, value2, values }) => ({
        categoryId: metricOf(metrics, metricId)?.categoryId,
        attributeId: metricId,
        operatorId: conditionId,
        value: value ?? undefined,
        value2: value2 ?? undefined,
        values,
      })),
    }));

/**
 * Missing ids are sent as empty strings, so `areRulesComplete` should hold before this is called.
 * `values` is copied because the input type is read-only.
 */
export const ruleGroupsToSend = (groups: readonly RuleGroup[]) =>
  groups.map(({ conditions }) => ({
    rules: conditions.map(({ attributeId = '', operatorId = '', value, value2, values = [] }) => ({
      metricId: attributeId,
      conditionId: operatorId,
      value,
      value2,
      values: [...values],
    })),
  }));

/** The values stay if they have the same meaning. For example, a number of days can't become a date. */
export function withOperator(condition: RuleCondition, operatorId: string): RuleCondition {
  const { categoryId, attributeId, value, values } = condition;
  const [before, after] = [condition.operatorId, operatorId].map((id) => operatorOf(id)?.takes);
  // Treats `range` as `value` and `months` as `days`. Going from `IS_AT_LEAST` to `IS_BETWEEN`
  // therefore keeps the value 5, but going to `IS_IN_THE_LAST_DAYS` clears it.
  const kindOf = (takes?: string) => ({ range: 'value', months: 'days' })[takes ?? ''] ?? takes;
  // `value2` isn't carried over, so a range needs its end entered again. Spreading false adds no
  // fields.
  return { categoryId, attributeId, operatorId, ...(kindOf(before) === kindOf(after) && { value, values }) };
}

export type ConditionErrors = Partial<Record<'attribute' | 'value' | 'value2', string>>;

/**
 * Returns the first problem found, or an empty object for a valid condition. The checks build on
 * each other: the kind of value is known only once metric and operator are.
 */
export function validateCondition(
  { operatorId, value, value2, values }: RuleCondition,
  metric: Metric | undefined,
): ConditionErrors {
  const takes = operatorOf(operatorId)?.takes;
  if (!metric || !takes) return { attribute: __('Select an attribute') };
  if (takes === 'nothing') return {};
  if (takes === 'list') return values?.length ? {} : { value: __('Select at least one item') };
  const isNumeric = metric.type === 'NUMBER' || metric.type === 'CURRENCY';
  // A number needs at least one digit, so a lone minus sign doesn't pass. Text needs a character
  // that isn't a space.
  const isGiven = (text = '') => (isNumeric ? /\d/ : /\S/).test(text);
  if (!isGiven(value)) return { value: __('Enter a value') };
  if (takes !== 'range') return {};
  if (!isGiven(value2)) return { value2: __('Enter a value') };
  // As text, '10' would come before '9', hence the conversion for numbers. Other ranges compare as
  // text, which suits dates written year first. Equal ends are allowed. Both values are known to
  // be given here.
  const isBackwards = isNumeric ? Number(value2) < Number(value) : value2! < value!;
  return isBackwards ? { value2: __('Enter the lower or earlier value first') } : {};
}

/**
 * An empty list of groups counts as complete, because `every` is true for no elements.
 */
export const areRulesComplete = (groups: readonly RuleGroup[], metrics: readonly Metric[]) =>
  groups.every(({ conditions }) =>
    conditions.every(
      (one) => !Object.keys(validateCondition(one, metricOf(metrics, one.attributeId))).length,
    ),
  );

/**
 * Builds a new array and leaves the given one unchanged, so it can be used directly for React
 * state. A new id goes to the end.
 */
export const toggled = (ids: readonly string[], id: string) =>
  ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id];
