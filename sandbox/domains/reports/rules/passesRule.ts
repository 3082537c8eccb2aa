/*
 * Decides whether one value meets one rule. Emptiness is settled first, then yes-or-no values,
 * choices and text, where a negative operator is the positive test turned round. Numbers and dates
 * are left for the comparisons.
 */
import { foldText } from '#src/core/values/foldText.ts';
import type { RuleValue, SentFilterRule } from '#src/reports/wire.ts';

/**
 * Dates are compared as text, which works because year, month and day stand in that order. Both
 * ends of is_between count.
 */
const comparisons: Record<string, (value: number | string, wanted: (number | string)[]) => boolean> = {
  is_equal_to: (value, [one]) => value === one,
  is_between: (value, [from, to]) => value >= from! && value <= to!,
  is_more_than: (value, [one]) => value > one!,
  is_equal_or_more_than: (value, [one]) => value >= one!,
  is_less_than: (value, [one]) => value < one!,
  is_equal_or_less_than: (value, [one]) => value <= one!,
  is_on: (value, [one]) => value === one,
  is_on_or_after: (value, [one]) => value >= one!,
  is_on_or_before: (value, [one]) => value <= one!,
};

/** The first day of "the last 2 weeks", which end today. */
const firstOfLast = (today: string, [amount, unit]: readonly RuleValue[]) =>
  Temporal.PlainDate.from(today)
    .subtract({ [String(unit)]: Number(amount) })
    .add({ days: 1 })
    .toString();

/** Whether a record's value meets a rule. */
export function passesRule(
  value: string | number | boolean | null,
  { type, operator, values }: SentFilterRule,
  today: string,
): boolean {
  // Zero and false are values, not nothing.
  const isNothing = value === null || value === '';
  if (operator === 'is_empty') return isNothing;
  if (operator === 'is_not_empty') return !isNothing;
  if (type === 'boolean') return (value === (String(values[0]) === 'true')) === (operator === 'is');
  if (type === 'select' || type === 'entity') return values.includes(value ?? '') === (operator === 'is');
  if (type === 'string') {
    const [text, wanted] = [String(value ?? ''), String(values[0])].map(foldText) as [string, string];
    // Both contains and does_not_contain have "contain" in them; the next line tells them apart.
    const isMet = operator.includes('contain') ? text.includes(wanted) : text === wanted;
    return isMet === ['is', 'contains'].includes(operator);
  }
  // An empty number or date meets no comparison, not even is_less_than.
  if (isNothing) return false;
  // On 19 March, the last 2 days begin on the 18th.
  if (operator === 'is_in_the_last') return value >= firstOfLast(today, values) && value <= today;
  const wanted = values.map((one) => (type === 'date' ? String(one) : Number(one)));
  return comparisons[operator]!(type === 'date' ? String(value) : Number(value), wanted);
}
