import { Refusal } from '#sandbox/http/answers.ts';
import type { AppointmentSeries, Booking } from '#sandbox/model/appointments.ts';
import { readDay } from '#sandbox/world/wallClock.ts';

export type Rule = Omit<AppointmentSeries, 'id' | 'businessId' | 'startsAt'>;

const UNITS = { DAILY: 'days', WEEKLY: 'weeks', MONTHLY: 'months' } as const;
const MOST_VISITS = 400;

/** The days of a series, the first one included. One without an end is written down a year ahead. */
export function datesOfSeries(first: string, rule: Rule): string[] {
  const { intervalBase, intervalMultiplier, occurrences, endsAt } = rule;
  if (!Object.hasOwn(UNITS, intervalBase) || intervalMultiplier < 1 || intervalMultiplier > 99)
    throw new Refusal(422, 'This isn’t a valid repeat pattern.', { code: 'INVALID_RECURRENCE' });
  const start = readDay(first);
  const last = (endsAt ? readDay(endsAt) : start.add({ years: 1 })).toString();
  const dates = [first];
  for (;;) {
    // Counted from the first day, so that the 31st comes back after a shorter month.
    const date = start.add({ [UNITS[intervalBase]]: dates.length * intervalMultiplier }).toString();
    if (occurrences ? dates.length >= occurrences : date > last) return dates;
    if (dates.push(date) > MOST_VISITS)
      throw new Refusal(422, `A series can have up to ${MOST_VISITS} appointments.`, {
        code: 'SERIES_TOO_LONG',
      });
  }
}

/** Matches the bookings of another visit to these: by the same service, otherwise by position. */
export function twinsIn(others: readonly Booking[], bookings: readonly Booking[]) {
  const left = [...others];
  const twins = new Map<string, Booking | undefined>();
  for (const { id, pricingLevelId } of bookings) {
    const at = left.findIndex((other) => other.pricingLevelId === pricingLevelId);
    if (at >= 0) twins.set(id, left.splice(at, 1)[0]);
  }
  for (const { id } of bookings) if (!twins.has(id)) twins.set(id, left.shift());
  return twins;
}

export const hasSamePace = (a: Rule, b: Rule) =>
  a.intervalBase === b.intervalBase && a.intervalMultiplier === b.intervalMultiplier;

export const hasSameEnd = (a: Rule, b: Rule) => a.occurrences === b.occurrences && a.endsAt === b.endsAt;
