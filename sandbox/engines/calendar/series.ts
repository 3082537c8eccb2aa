import { Refusal } from '#sandbox/http/answers.ts';
import type { Appointment, AppointmentSeries, Booking } from '#sandbox/model/appointments.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { readDay } from '#sandbox/world/wallClock.ts';

export type Rule = Omit<AppointmentSeries, 'id' | 'businessId' | 'startsAt' | 'written'>;

const UNITS = { DAILY: 'days', WEEKLY: 'weeks', MONTHLY: 'months' } as const;

const MOST_VISITS = 400;

/** Counted from the first day, so that the 31st comes back after a shorter month. */
const dayAt = (start: Temporal.PlainDate, { intervalBase, intervalMultiplier }: Rule, place: number) =>
  start.add({ [UNITS[intervalBase]]: place * intervalMultiplier }).toString();

const aYearAfter = (date: string) => readDay(date).add({ years: 1 }).toString();

export const isEndless = ({ occurrences, endsAt }: Pick<Rule, 'occurrences' | 'endsAt'>) =>
  !occurrences && !endsAt;

/** The days of a series, the first one included. One without an end is written down a year ahead. */
export function datesOfSeries(first: string, rule: Rule, today = first): string[] {
  const { intervalBase, intervalMultiplier, occurrences, endsAt } = rule;
  if (!Object.hasOwn(UNITS, intervalBase) || intervalMultiplier < 1 || intervalMultiplier > 99)
    throw new Refusal(422, 'This isn’t a valid repeat pattern.', { code: 'INVALID_RECURRENCE' });
  const start = readDay(first);
  const last = endsAt ? readDay(endsAt).toString() : aYearAfter(first > today ? first : today);
  const dates = [first];
  let later = 0;
  for (;;) {
    const date = dayAt(start, rule, dates.length);
    if (occurrences ? dates.length >= occurrences : date > last) return dates;
    dates.push(date);
    if (date > today) later += 1;
    if (later >= MOST_VISITS)
      throw new Refusal(422, `A series can have up to ${MOST_VISITS} appointments.`, {
        code: 'SERIES_TOO_LONG',
      });
  }
}

/** The days that an endless series has gained since it was last written down, and how many it has then. */
export function nextDatesOf(series: AppointmentSeries, today: string) {
  const start = readDay(series.startsAt);
  const last = aYearAfter(today);
  const dates: string[] = [];
  let written = series.written ?? datesOfSeries(series.startsAt, series).length;
  for (let date = dayAt(start, series, written); date <= last; date = dayAt(start, series, written)) {
    dates.push(date);
    written += 1;
  }
  return { dates, written };
}

/** The visit as which a series goes on: the last one may have been changed alone, which two in a row haven't. */
export function usualVisitOf(tables: Tables, inOrder: readonly Appointment[]): Appointment | undefined {
  const formOf = ({ id, clientId }: Appointment) =>
    JSON.stringify([
      clientId,
      ...tables
        .bookingsOf(id)
        .map((booking) => [booking.startInSeconds, booking.employeeId, booking.pricingLevelId]),
    ]);
  const isRepeated = (visit: Appointment, at: number) => at > 0 && formOf(visit) === formOf(inOrder[at - 1]!);
  return inOrder.findLast(isRepeated) ?? inOrder.at(-1);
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
