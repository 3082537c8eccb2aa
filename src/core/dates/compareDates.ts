import { type DateTimeValue, Temporal } from './temporal.ts';

/** Negative when the first of two values of one kind comes earlier, for `sort` too. */
export function resolveCompare<T extends DateTimeValue>(a: T, b: T): number {
  const { PlainDateTime, PlainDate, PlainTime, ZonedDateTime, Instant } = Temporal;
  const kind = [PlainDateTime, PlainDate, PlainTime, ZonedDateTime, Instant].find(
    (Kind) => a instanceof Kind,
  );
  if (!kind) throw new TypeError(`resolveCompare can't compare ${Object.prototype.toString.call(a)}.`);
  return (kind.compare as (a: T, b: T) => number)(a, b);
}

export const isBefore = <T extends DateTimeValue>(a: T, b: T) => resolveCompare(a, b) < 0;
export const isAfter = <T extends DateTimeValue>(a: T, b: T) => resolveCompare(a, b) > 0;
export const isSameDate = (a: Temporal.PlainDate, b: Temporal.PlainDate) => a.equals(b);

/** Whole days from one date to the next; negative when the second is earlier. */
export const daysBetweenDates = (from: Temporal.PlainDate, to: Temporal.PlainDate) => from.until(to).days;

type TimeUnit = 'hour' | 'minute' | 'second' | 'millisecond';

/** The difference between two clock readings, as a number of the unit: 1.5 hours. */
export const timeBetween = (
  start: Temporal.PlainDateTime,
  end: Temporal.PlainDateTime,
  unit: TimeUnit = 'second',
) => start.until(end).total(unit);
