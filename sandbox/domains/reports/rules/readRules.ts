/*
 * Checks filter rules that arrive as unknown data, and finds rules again that were stored under a
 * code. `readRules` accepts the whole set or throws one 422 refusal, so a caller never gets part
 * of a list. `rulesBehind` goes from a code to its rules and brings older figure ids up to date on
 * the way out.
 */
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { readDay } from '#sandbox/world/wallClock.ts';
import {
  FILTER_RULE_OPERATOR_IDS,
  figureRuleId,
  type RuleValue,
  type SentFilterRule,
} from '#src/reports/wire.ts';
import type { RuleField } from './ruleFields.ts';

const MOST_RULES = 50;
const UNITS: readonly unknown[] = ['days', 'weeks', 'months', 'years'];

/**
 * `Number('')` is 0, so the empty string has to be ruled out by itself. '12.50' passes as 12.5,
 * and 'many' becomes NaN and fails.
 */
const isNumber = (value: unknown) => value !== '' && Number.isFinite(Number(value));

/** Whether a rule is finished: half of one would give figures that nobody has asked for. */
function isWhole({ type, operator, values }: SentFilterRule) {
  const [first, second] = values;
  if (operator === 'is_empty' || operator === 'is_not_empty') return true;
  if (operator === 'is_in_the_last')
    return Number(first) > 0 && Number(first) <= 10_000 && UNITS.includes(second);
  // A range sent as ['3'] leaves `second` undefined, which becomes NaN for a number, so half a
  // range fails.
  const wanted = operator === 'is_between' ? [first, second] : [first];
  if (type === 'date') return wanted.every((day) => readDay(String(day)));
  if (type === 'number' || type === 'currency') return wanted.every(isNumber);
  return values.length > 0 && first !== '';
}

const isPlain = (value: unknown): value is RuleValue =>
  ['string', 'number', 'boolean'].includes(typeof value);

/** What somebody has sent as rules about these fields. */
export function readRules(sent: unknown, fields: Record<string, Pick<RuleField, 'type'>>): SentFilterRule[] {
  // `Object(null)` is an empty object, so sending nothing ends in the refusal below and not in a
  // TypeError.
  const { operator: joint, rules } = Object(sent) as { operator?: unknown; rules?: unknown };
  const refuse = () => new Refusal(422, 'One of the filters is incomplete or doesn’t apply to this report.');
  if (joint !== 'AND' || !Array.isArray(rules) || !rules.length || rules.length > MOST_RULES) throw refuse();
  return rules.map((one) => {
    const { filterId, type, operator, values } = Object(one) as SentFilterRule;
    // `Object.hasOwn` keeps inherited names such as 'constructor' from counting as fields. The
    // type must equal the field's own, which also makes it a valid key for the operator lookup
    // below.
    const isKnown =
      typeof filterId === 'string' && Object.hasOwn(fields, filterId) && fields[filterId]!.type === type;
    if (!isKnown || !Array.isArray(values) || !values.every(isPlain)) throw refuse();
    const rule = { filterId, type, operator, values };
    const operators: readonly string[] = FILTER_RULE_OPERATOR_IDS[type];
    if (!operators.includes(operator) || !isWhole(rule)) throw refuse();
    return rule;
  });
}

/** Older codes name a figure by its column. Only figures are numbers. */
function withCurrentId(rule: SentFilterRule): SentFilterRule {
  const isOfColumn =
    (rule.type === 'number' || rule.type === 'currency') && !rule.filterId.startsWith(figureRuleId(''));
  return isOfColumn ? { ...rule, filterId: figureRuleId(rule.filterId) } : rule;
}

/** The rules behind a code; nothing for one that isn't this report's. */
export function rulesBehind({ tables, workspace }: Visit, reportId: string, code?: string | null) {
  // No code means no rules, an empty list. A code that is unknown, or belongs to another business
  // or report, gives undefined, so callers can tell the two apart.
  if (!code) return [];
  const found = tables.reportFilterCodes.get(code);
  return found?.businessId === workspace.id && found.reportId === reportId
    ? found.rules.map(withCurrentId)
    : undefined;
}
