import { isClosed } from './closedDates.ts';
import { hasLeftBy, isEmployedOn, startsAfter, workplacesOn } from './employment.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { BlockedTime, RecurringSchedule, Repeat, TimeOff, TimeRange } from '#sandbox/model/shifts.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { nextDay, weekdayOf } from '#sandbox/world/wallClock.ts';

/** A day whose shifts were set by themselves. */
export const ownDayOf = (tables: Tables, employeeId: string, locationId: string, date: string) =>
  tables.scheduleDaysOf(employeeId).find((day) => day.locationId === locationId && day.date === date);

/** When a person works at a location. */
export const shiftsOn = (tables: Tables, employeeId: string, locationId: string, date: string): TimeRange[] =>
  isEmployedOn(tables, employeeId, date) ? plannedShiftsOn(tables, employeeId, locationId, date) : [];

/** The day's own shifts, else those of the weekly pattern, also for days after somebody has left. */
export function plannedShiftsOn(tables: Tables, employeeId: string, locationId: string, date: string) {
  const own = ownDayOf(tables, employeeId, locationId, date);
  if (own) return own.shifts;
  const pattern = patternOn(tables, employeeId, locationId, date);
  return (pattern && weeksFrom(pattern, date)[0]![weekdayOf(date)]) ?? [];
}

/**
 * When a person is expected to be at work: their shifts without leave, and none while the location is closed. Breaks and
 * other blocked times are part of it.
 */
export function workedShiftsOn(
  tables: Tables,
  employeeId: string,
  locationId: string,
  date: string,
): TimeRange[] {
  if (isClosed(tables, locationId, date)) return [];
  return tables
    .timesOffOf(employeeId)
    .filter((time) => isAway(time, date))
    .reduce(withoutTime, shiftsOn(tables, employeeId, locationId, date));
}

/** The same without breaks and other blocked times: the hours that "Scheduled shifts" shows. */
export function scheduledShiftsOn(
  tables: Tables,
  employeeId: string,
  locationId: string,
  date: string,
): TimeRange[] {
  const shifts = workedShiftsOn(tables, employeeId, locationId, date);
  if (!shifts.length) return shifts;
  return tables
    .blockedTimesAt(locationId)
    .filter((time) => time.employeeIds.includes(employeeId) && isBlockedOn(time, date))
    .reduce(withoutTime, shifts);
}

const withoutTime = (shifts: TimeRange[], away: TimeRange): TimeRange[] =>
  shifts.flatMap((shift) =>
    overlaps(shift, away)
      ? [
          { start: shift.start, end: away.start },
          { start: away.end, end: shift.end },
        ].filter(({ start, end }) => start < end)
      : [shift],
  );

/** How far ahead repeating shifts are compared with those at other locations. */
export const DAYS_COMPARED = 366;

export const overlaps = (a: TimeRange, b: TimeRange) => a.start < b.end && b.start < a.end;

/**
 * Where else a person works on a day. Weekly shifts count for as long as the person belongs to the location; a day that
 * was planned on its own also counts for people who only help out there.
 */
export function shiftsElsewhere(tables: Tables, employee: Employee, locationId: string, date: string) {
  const places = workplacesOn(tables, employee, date);
  return tables
    .locationsOf(employee.businessId)
    .filter(({ id, deletedAt }) => id !== locationId && !deletedAt && places.includes(id))
    .flatMap((location) =>
      shiftsOn(tables, employee.id, location.id, date).map((shift) => ({ location, shift })),
    );
}

export const patternOn = (tables: Tables, employeeId: string, locationId: string, date: string) =>
  tables
    .schedulesOf(employeeId)
    .find(
      (schedule) =>
        schedule.locationId === locationId &&
        schedule.startDate <= date &&
        (schedule.endDate === null || date <= schedule.endDate),
    );

/**
 * Whether anybody has ever planned when a person works, at the locations they belong to now. What is left at a location
 * that they have left, or that has closed, doesn't count.
 */
export const isPlanned = (tables: Tables, { id, locationIds }: Pick<Employee, 'id' | 'locationIds'>) =>
  [...tables.schedulesOf(id), ...tables.scheduleDaysOf(id)].some(({ locationId }) =>
    locationIds.includes(locationId),
  );

const hasShifts = (week: RecurringSchedule['week']) => Object.values(week).some((shifts) => shifts.length);

/** Whether anything at all is planned for a person from one day to another. */
export const hasShiftsWithin = (
  tables: Tables,
  { employeeId, locationId, from, until }: Record<'employeeId' | 'locationId' | 'from' | 'until', string>,
) =>
  !hasLeftBy(tables, employeeId, from) &&
  !startsAfter(tables, employeeId, until) &&
  (tables
    .scheduleDaysOf(employeeId)
    .some(
      (day) =>
        day.locationId === locationId && from <= day.date && day.date <= until && day.shifts.length > 0,
    ) ||
    tables
      .schedulesOf(employeeId)
      .some(
        ({ locationId: place, startDate, endDate, week, rotation }) =>
          place === locationId &&
          startDate <= until &&
          (endDate === null || from <= endDate) &&
          [week, ...(rotation?.laterWeeks ?? [])].some(hasShifts),
      ));

/** The weeks of a pattern, beginning with the one that a day falls in. */
export function weeksFrom({ week, rotation }: Pick<RecurringSchedule, 'week' | 'rotation'>, date: string) {
  if (!rotation) return [week];
  const weeks = [week, ...rotation.laterWeeks];
  const place = Math.floor(daysApart(rotation.from, date) / 7) % weeks.length;
  return [...weeks.slice(place), ...weeks.slice(0, place)];
}

export const isAway = ({ startDate, endDate }: TimeOff, date: string) => startDate <= date && date <= endDate;

/** Whether a blocked time falls on a day, repeats included. */
export function isBlockedOn(time: BlockedTime, date: string): boolean {
  if (date < time.date || time.skippedDates.includes(date)) return false;
  if (!time.repeat) return date === time.date;
  const { until, count } = time.repeat;
  if (until !== null && date > until) return false;
  const place = placeInSeries(time.date, time.repeat, date);
  return place !== undefined && (count === null || place <= count);
}

export const daysApart = (from: string, to: string) =>
  Temporal.PlainDate.from(from).until(Temporal.PlainDate.from(to), { largestUnit: 'days' }).days;

/** The day of the month on which a monthly one falls, or else on the last day of shorter months. */
export const monthDayOf = (first: string, { monthDay }: Repeat) => monthDay ?? Number(first.slice(8));

/** Which occurrence a day is, counted from 1; nothing when it is none. */
export function placeInSeries(first: string, repeat: Repeat, date: string): number | undefined {
  const { frequency, interval, weekdays, weekStart = 1 } = repeat;
  const days = daysApart(first, date);
  if (frequency === 'DAILY') return days % interval === 0 ? days / interval + 1 : undefined;
  if (frequency === 'MONTHLY') {
    const start = Temporal.PlainDate.from(first);
    const day = Temporal.PlainDate.from(date);
    const months = (day.year - start.year) * 12 + day.month - start.month;
    const isItsDay = day.day === Math.min(monthDayOf(first, repeat), day.daysInMonth);
    return months % interval === 0 && isItsDay ? months / interval + 1 : undefined;
  }
  const chosen = weekdays.length ? weekdays : [weekdayOf(first)];
  const placeInWeek = (weekday: number) => (weekday - weekStart + 7) % 7;
  const offset = placeInWeek(weekdayOf(first));
  const weeks = Math.floor((days + offset) / 7);
  if (weeks % interval !== 0 || !chosen.includes(weekdayOf(date))) return undefined;
  const places = chosen.map(placeInWeek);
  const before = places.filter((place) => place < offset).length;
  return (
    (weeks / interval) * places.length -
    before +
    places.filter((place) => place <= placeInWeek(weekdayOf(date))).length
  );
}

/** When a location is open. */
export const openRangesOn = (tables: Tables, locationId: string, date: string): TimeRange[] =>
  isClosed(tables, locationId, date)
    ? []
    : tables.locations.need(locationId).openingHours.filter(({ weekday }) => weekday === weekdayOf(date));

/** The days on which a location is open, from one day to another. */
export function* openDaysBetween(tables: Tables, locationId: string, from: string, until: string) {
  for (let date = from; date <= until; date = nextDay(date))
    if (openRangesOn(tables, locationId, date).length) yield date;
}

/** When a resource can be booked: the day's own hours, else its week's, else its location's. */
export function resourceRangesOn(tables: Tables, resourceId: string, date: string): TimeRange[] {
  const { locationId, week, ownDays } = tables.resources.need(resourceId);
  if (isClosed(tables, locationId, date)) return [];
  return ownDays?.[date] ?? week?.[weekdayOf(date)] ?? openRangesOn(tables, locationId, date);
}
