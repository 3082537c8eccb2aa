/*
 * Turns stored blocked times into the rows that the calendar reads. blockedWithin pairs the
 * blocked times of a location with the days they fall on, and the two occurrence builders then
 * turn such a pair into one row per person or per resource. Both share occurrenceOf for the common
 * fields and add their own ids and group.
 */
import { isBlockedOn, monthDayOf } from '#sandbox/engines/work/workingDays.ts';
import type { BlockedTime, Repeat } from '#sandbox/model/shifts.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { daysBetween } from '#sandbox/world/wallClock.ts';

/**
 * The position is the weekday number that a repeat stores, with Sunday as 0, so the order must not
 * change.
 */
export const WEEKDAYS = ['SUNDAY', 'MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY', 'SATURDAY'];

/**
 * The date is the first day of the series, not the day being shown, so the rule reads the same on
 * each of its occurrences.
 */
function repeatOf(date: string, repeat: Repeat | null) {
  if (!repeat)
    return { type: 'NONE', frequency: null, interval: null, count: null, weekDays: [], monthDays: [] };
  const { frequency, interval, count, until, weekdays } = repeat;
  // An end date wins over a count: a repeat with both is reported as UNTIL_DATE, and one with
  // neither as ONGOING.
  return {
    type: until ? 'UNTIL_DATE' : count ? 'COUNT' : 'ONGOING',
    frequency,
    interval,
    count,
    weekDays: weekdays.map((weekday) => WEEKDAYS[weekday]),
    monthDays: frequency === 'MONTHLY' ? [monthDayOf(date, repeat)] : [],
  };
}

/** A blocked time as it is on one day. */
function occurrenceOf({ id, start, end, repeat, ...time }: BlockedTime, date: string) {
  // Here date is the day being shown and startDate the first day of the series. For an open-ended
  // series from 2026-05-04 seen on 2026-05-18, endDate falls back to 2026-05-04, while
  // scheduleEndDate passes on the missing end as it is.
  return {
    id,
    date,
    startDate: time.date,
    endDate: repeat?.until ?? time.date,
    scheduleEndDate: repeat ? repeat.until : time.date,
    startTime: start,
    endTime: end,
    locationId: time.locationId,
    title: time.title,
    note: time.note,
    repeat: repeatOf(time.date, repeat),
  };
}

/** One entry for each person, as the calendar draws them. */
export const employeeOccurrences = (tables: Tables, time: BlockedTime, date: string) =>
  time.employeeIds.map((employeeId) => ({
    ...occurrenceOf(time, date),
    employeeId,
    seriesId: time.id,
    allowOnlineBooking: time.allowOnlineBooking,
    blockedTimeTypeId: time.typeId,
    blockedTimeType: tables.blockedTimeTypes.get(time.typeId) ?? null,
    blockedTimeGroup: { id: time.id, employeeIds: time.employeeIds },
  }));

/**
 * The id after the spread replaces the series id, which would repeat for each resource and day.
 * The query for one such row cuts the series id off the front again, so it has to stay the first
 * part.
 */
export const resourceOccurrences = (time: BlockedTime, date: string) =>
  time.resourceIds.map((resourceId) => ({
    ...occurrenceOf(time, date),
    id: `${time.id}-${resourceId}-${date}`,
    blockedTimeId: time.id,
    resourceId,
    blockedTimeGroup: { id: time.id, resourceIds: time.resourceIds },
  }));

/** Each blocked time of a location with each day that it falls on. */
export const blockedWithin = (tables: Tables, locationId: string, from: string, to: string) =>
  daysBetween(from, to).flatMap((date) =>
    tables
      .blockedTimesAt(locationId)
      .filter((time) => isBlockedOn(time, date))
      .map((time) => ({ time, date })),
  );
