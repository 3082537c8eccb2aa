// Who is expected when, as the calendar shows it.
import { addDays } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Shift } from './staff.ts';

/**
 * Everybody who isn't deleted has an entry in expected and scheduled, even if it is an empty list
 * or 0. The roster has only the keys that the schedule query answered.
 */
export interface Day {
  /** The shifts of the next two weeks: "employee date location". */
  roster: Map<string, Shift[]>;
  /** The minutes of this day at which each is expected. */
  expected: Map<string, number[]>;
  /** How many of them aren't blocked for a break or something else. */
  scheduled: Map<string, number>;
}

const SHIFTS = `query ($from: Date!, $to: Date!, $place: IID!) {
  days: employeeScheduleDays(fromDate: $from, toDate: $to, locationId: $place) {
    date employeeId shifts { startTime endTime } } }`;
const AWAY = `query ($date: Date!) {
  off: timesOffOccurrences(fromDate: $date, toDate: $date) { employeeId startTime endTime } }`;

const BLOCKED = `query ($date: Date!, $place: IID!, $team: [IID!]!) {
  blocked: blockedTimeOccurrences(fromDate: $date, toDate: $date, locationId: $place, employeeIds: $team) {
    employeeId startTime endTime } }`;

/**
 * '09:30:00' becomes 9 * 60 + 30 = 570. Seconds are dropped.
 */
const minuteAt = (time: string) => Number(time.slice(0, 2)) * 60 + Number(time.slice(3, 5));
/**
 * The end is exclusive: 09:00 to 12:00 holds the minutes 540 to 719, so a shift that begins at
 * 12:00 doesn't share one with it.
 */
export const isWithin =
  (minute: number) =>
  ({ startTime, endTime }: Shift) =>
    minute >= minuteAt(startTime) && minute < minuteAt(endTime);

export async function readRoster({ tables, graphql }: Salon, date: string): Promise<Day> {
  const places = tables
    .locationsOf(SALON)
    .filter(({ deletedAt }) => !deletedAt)
    .map(({ id }) => id);
  const roster: Day['roster'] = new Map();
  for (const place of places) {
    // The place is part of the key because somebody can have shifts at two places on one date.
    for (const one of (await graphql(SHIFTS, { from: date, to: addDays(date, 14), place })).days)
      roster.set(`${one.employeeId} ${one.date} ${place}`, one.shifts);
  }
  const { off } = await graphql(AWAY, { date });
  // Dates are compared as text, and both ends count, so a closure with the same start and end
  // covers that one day.
  const closures = tables.closedDatesOf(SALON).filter(({ start, end }) => start <= date && date <= end);
  const isClosed = (place: string) =>
    closures.some(({ locationIds }) => !locationIds.length || locationIds.includes(place));

  const team = tables.employeesOf(SALON).map(({ id }) => id);
  const blocked: (Shift & { employeeId: string; place: string })[] = [];
  for (const place of places)
    for (const time of (await graphql(BLOCKED, { date, place, team })).blocked)
      blocked.push({ ...time, place });

  const expected: Day['expected'] = new Map();
  const scheduled: Day['scheduled'] = new Map();
  for (const { id, deletedAt, locationIds } of tables.employeesOf(SALON)) {
    if (deletedAt) continue;
    // Some help out where they don't usually work.
    const helpsOut = (place: string) =>
      tables.scheduleDaysOf(id).some((day) => day.locationId === place && day.date === date);
    // Each shift keeps its place, since a blocked time further down only counts against shifts at
    // the same place.
    const shifts = places
      .filter((place) => !isClosed(place) && (locationIds.includes(place) || helpsOut(place)))
      .flatMap((place) => (roster.get(`${id} ${date} ${place}`) ?? []).map((shift) => ({ ...shift, place })));
    const away = (off as (Shift & { employeeId: string })[]).filter(({ employeeId }) => employeeId === id);
    // Time off takes a minute away wherever the shift is. Blocked time doesn't: it lowers
    // scheduled but leaves expected alone.
    const isExpected = (minute: number) => shifts.some(isWithin(minute)) && !away.some(isWithin(minute));
    const minutes = Array.from({ length: 1440 }, (_, minute) => minute).filter(isExpected);
    expected.set(id, minutes);
    // One unblocked shift is enough. With a shift from 09:00 to 17:00 and a block from 12:00 to
    // 12:30 at the same place, 480 minutes are expected and 450 scheduled.
    const isFree = (minute: number) =>
      shifts.some(
        (shift) =>
          isWithin(minute)(shift) &&
          !blocked.some(
            (time) => time.employeeId === id && time.place === shift.place && isWithin(minute)(time),
          ),
      );
    scheduled.set(id, minutes.filter(isFree).length);
  }
  return { roster, expected, scheduled };
}
