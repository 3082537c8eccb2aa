/*
 * Turns the rule of a segment into a test on a fact about a client. conditionOf finds the
 * condition by the metric's type and the condition's id; given the rule and today, it checks the
 * values and returns the test. Bad values are thus refused once, while the test is built, and not
 * for each client it is run on.
 */
import { Refusal } from '#sandbox/http/answers.ts';
import type { SegmentRule } from '#sandbox/model/clientSegments.ts';
import { fold } from '#sandbox/world/List.ts';
import { readDay } from '#sandbox/world/wallClock.ts';
import { SEGMENT_PERIOD_MAX } from '#src/clients/wire.ts';

/** What a metric reads off a client: a text, a day, a number or ids. */
export type Fact = string | number | readonly (string | null)[] | undefined;
export type FactTest = (fact: Fact) => boolean;
type Condition = (rule: SegmentRule, today: Temporal.PlainDate) => FactTest;

function given(value: string | null | undefined, shape = /\S/) {
  if (!value || !shape.test(value)) throw new Refusal(422, 'One of the rules has no value.');
  return value;
}
/**
 * Takes 300, 12.50 and .5, but no sign or exponent, so a wanted amount can't be negative.
 */
const amount = (value: SegmentRule['value']) => Number(given(value, /^(\d+\.?|\d*\.\d+)$/));
const day = (value: SegmentRule['value']) => readDay(given(value));

function length({ value }: SegmentRule) {
  const count = Number(given(value, /^\d+$/));
  // Without a limit, a huge count could leave the range of Temporal's dates and end in a
  // RangeError instead of a refusal.
  if (count > SEGMENT_PERIOD_MAX) throw new Refusal(422, 'This period is too long.');
  return count;
}

/**
 * Both ends count. A missing fact becomes NaN, which fails either comparison, so it fits no range,
 * not even an open one.
 */
const numbers =
  (from: number, to: number): FactTest =>
  (fact) =>
    Number(fact) >= from && Number(fact) <= to;

/** Includes both days. Without one, the range is open on that side. */
function days(from?: Temporal.PlainDate, to?: Temporal.PlainDate): FactTest {
  // Days are compared as ISO texts: the empty text sorts before them and "~" after them, so either
  // stands for an open end.
  const [first, last] = [from?.toString() ?? '', to?.toString() ?? '~'];
  return (fact) => typeof fact === 'string' && fact >= first && fact <= last;
}

/**
 * Three months on 19 March reach back to 19 December, and today is included.
 */
const last =
  (unit: 'days' | 'months'): Condition =>
  (rule, today) =>
    days(today.subtract({ [unit]: length(rule) }), today);
const next =
  (unit: 'days' | 'months'): Condition =>
  (rule, today) =>
    days(today, today.add({ [unit]: length(rule) }));

const not =
  (condition: Condition): Condition =>
  (rule, today) => {
    // Built before any fact is seen, so the negated rule refuses the same values. A missing fact
    // fails the inner test and therefore passes this one.
    const test = condition(rule, today);
    return (fact) => !test(fact);
  };

const anyOf: Condition = ({ values }) => {
  if (!values?.length) throw new Refusal(422, 'Choose at least one option for each rule.');
  const wanted = new Set<string | null>(values);
  return (fact) => Array.isArray(fact) && fact.some((id) => wanted.has(id));
};

const text =
  (fits: (own: string, wanted: string) => boolean): Condition =>
  ({ value }) => {
    const wanted = fold(given(value).trim());
    return (fact) => fits(fold(String(fact)), wanted);
  };
const contains = text((own, wanted) => own.includes(wanted));

const NUMBER: Record<string, Condition> = {
  IS_AT_LEAST: ({ value }) => numbers(amount(value), Infinity),
  IS_AT_MOST: ({ value }) => numbers(-Infinity, amount(value)),
  IS_EXACTLY: ({ value }) => numbers(amount(value), amount(value)),
  IS_BETWEEN: ({ value, value2 }) => numbers(amount(value), amount(value2)),
};

/** Conditions by the type of their metric. They refuse a rule whose values don't fit. */
export const CONDITIONS = {
  NUMBER,
  CURRENCY: NUMBER,
  TEXT: {
    CONTAINS: contains,
    DOES_NOT_CONTAIN: not(contains),
    IS_EXACTLY: text((own, wanted) => own === wanted),
  },
  LIST: { IS_ANY_OF: anyOf, IS_NONE_OF: not(anyOf) },
  DATE: {
    IS_IN_THE_LAST_DAYS: last('days'),
    IS_IN_THE_LAST_MONTHS: last('months'),
    IS_NOT_IN_THE_LAST_DAYS: not(last('days')),
    IS_NOT_IN_THE_LAST_MONTHS: not(last('months')),
    IS_IN_THE_NEXT_DAYS: next('days'),
    IS_IN_THE_NEXT_MONTHS: next('months'),
    // Today counts as the future, too.
    IS_IN_THE_FUTURE: (_, today) => days(today),
    // The range includes its ends, so the day itself is left out by a step: before 19 March means
    // up to the 18th.
    IS_BEFORE: ({ value }) => days(undefined, day(value).subtract({ days: 1 })),
    IS_AFTER: ({ value }) => days(day(value).add({ days: 1 })),
    IS_BETWEEN: ({ value, value2 }) => days(day(value), day(value2)),
  },
} satisfies Record<string, Record<string, Condition>>;

/** The conditions that find whom another one doesn't. */
export const OPPOSITES: Readonly<Record<string, string>> = {
  IS_NONE_OF: 'IS_ANY_OF',
  IS_NOT_IN_THE_LAST_DAYS: 'IS_IN_THE_LAST_DAYS',
  IS_NOT_IN_THE_LAST_MONTHS: 'IS_IN_THE_LAST_MONTHS',
};

/**
 * A Map of the entries holds only the listed conditions; plain indexing would also find inherited
 * names such as "constructor".
 */
export const conditionOf = (type: keyof typeof CONDITIONS, id: string) =>
  new Map<string, Condition>(Object.entries(CONDITIONS[type])).get(id);
