// Who and what is free on one day at one location. Times are seconds from that day's midnight.
import type { Booking } from '#sandbox/model/appointments.ts';
import type { Segment, Service } from '#sandbox/model/catalog.ts';
import type { BlockedTime, TimeRange } from '#sandbox/model/shifts.ts';
import { dayKey } from '#sandbox/world/keys.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { DAY, hasTime, nextDay, toSeconds, weekdayOf } from '#sandbox/world/wallClock.ts';
import { isCancelledOrNoShow } from '#src/appointments/wire.ts';
import { isClosed } from '#sandbox/engines/work/closedDates.ts';
import { lengthOf } from '#sandbox/engines/menu/segments.ts';
import {
  isAway,
  isBlockedOn,
  openRangesOn,
  ownDayOf,
  resourceRangesOn,
  shiftsOn,
} from '#sandbox/engines/work/workingDays.ts';

type ConflictType =
  | 'LOCATION_CLOSED'
  | 'OUTSIDE_SERVICE_SCHEDULE'
  | 'OUTSIDE_SHIFT'
  | 'TIME_OFF'
  | 'BLOCKED_TIME'
  | 'EMPLOYEE_BOOKED'
  | 'RESOURCE_UNAVAILABLE';

type Timed = Pick<Booking, 'startInSeconds' | 'segments'>;

export type Placed = Timed & Pick<Booking, 'employeeId' | 'resourceIds'>;

type Span = readonly [from: number, until: number];

const spanOf = ({ start, end }: TimeRange): Span => [
  toSeconds(start),
  (end !== '23:59:59' && toSeconds(end)) || DAY,
];

const wholeOf = ({ startInSeconds, segments }: Timed): Span => [
  startInSeconds,
  startInSeconds + lengthOf(segments),
];

/** While a colour develops the person is free; the room is not. */
function workOf({ startInSeconds, segments }: Timed): Span[] {
  let end = startInSeconds;
  return segments.flatMap(({ type, durationInSeconds }: Segment) => {
    end += durationInSeconds;
    return type === 'PROCESSING' ? [] : [[end - durationInSeconds, end] as const];
  });
}

const meet = (these: readonly Span[], those: readonly Span[]) =>
  these.some(([from, until]) => those.some(([start, end]) => from < end && start < until));

/** Whether somebody is at work on both at the same time of a day. */
export const isAtOnce = (one: Timed, other: Timed) => meet(workOf(one), workOf(other));

/** Ranges that touch count as one. */
function covers(ranges: readonly Span[], [from, until]: Span): boolean {
  let reached = from;
  for (const [start, end] of ranges.toSorted((a, b) => a[0] - b[0])) {
    if (start <= reached) reached = Math.max(reached, end);
  }
  return reached >= until;
}

function once<Value>(read: (id: string) => Value): (id: string) => Value {
  const known = new Map<string, Value>();
  return (id) => known.get(id) ?? known.set(id, read(id)).get(id)!;
}

interface DayOptions {
  locationId: string;
  date: string;
  /** An appointment that is being changed doesn't conflict with itself. */
  excludeAppointmentId?: string | null;
  /** Neither do other appointments that are moved or removed with it. */
  freed?: readonly string[];
  /**
   * Clients can only book online during opening hours, or when somebody’s shifts were set for that day. The team can
   * book whenever somebody works.
   */
  isOnline?: boolean;
}

/** Reads the day once, for as many questions as follow. `others` are the items of the same visit. */
export function openDay(
  tables: Tables,
  { locationId, date, excludeAppointmentId, freed = [], isOnline }: DayOptions,
) {
  const closed = isClosed(tables, locationId, date);
  const weekday = weekdayOf(date);
  const opening = openRangesOn(tables, locationId, date).map(spanOf);
  const blocks = tables
    .blockedTimesAt(locationId)
    .filter((time) => isBlockedOn(time, date) && !(isOnline && time.allowOnlineBooking));
  const blocked = (test: (time: BlockedTime) => boolean) => blocks.filter(test).map(spanOf);
  const days = [-1, 0, 1].map((offset) => ({ day: nextDay(date, offset), shift: offset * DAY }));
  const holdsTime = ({ appointmentId }: Booking) =>
    appointmentId !== excludeAppointmentId &&
    !freed.includes(appointmentId) &&
    !isCancelledOrNoShow(tables.appointments.need(appointmentId).status);
  const around = (index: (key: string) => Booking[], id: string) =>
    days.flatMap(({ day, shift }) =>
      index(dayKey(id, day))
        .filter(holdsTime)
        .map((booking) => ({ ...booking, startInSeconds: booking.startInSeconds + shift })),
    );

  const personOf = once((id) => ({
    hasOwnDay: ownDayOf(tables, id, locationId, date) !== undefined,
    shifts: shiftsOn(tables, id, locationId, date).map(spanOf),
    away: tables
      .timesOffOf(id)
      .filter((time) => isAway(time, date))
      .map(spanOf),
    blocked: blocked(({ employeeIds }) => employeeIds.includes(id)),
    booked: around(tables.bookingsBy, id).flatMap(workOf),
  }));
  const resourceOf = once((id) => {
    const { capacity = 1, linkedResourceIds = [], state } = tables.resources.need(id);
    const bookedOn = (ids: readonly string[]) =>
      around(tables.bookingsAt, locationId)
        .filter(({ resourceIds }) => resourceIds.some((taken) => ids.includes(taken)))
        .map(wholeOf);
    return {
      capacity,
      hours: state ? [] : resourceRangesOn(tables, id, date).map(spanOf),
      closed: [...blocked(({ resourceIds }) => resourceIds.includes(id)), ...bookedOn(linkedResourceIds)],
      booked: bookedOn([id]),
    };
  });

  function ofPerson(id: string, item: Timed, others: readonly Placed[]): ConflictType[] {
    const person = personOf(id);
    const work = workOf(item);
    const ownWork = others.filter(({ employeeId }) => employeeId === id).flatMap(workOf);
    const found: ConflictType[] = [];
    if (!work.every((span) => covers(person.shifts, span))) found.push('OUTSIDE_SHIFT');
    if (meet(work, person.away)) found.push('TIME_OFF');
    if (meet(work, person.blocked)) found.push('BLOCKED_TIME');
    if (meet(work, person.booked) || meet(work, ownWork)) found.push('EMPLOYEE_BOOKED');
    return found;
  }

  function isResourceFree(id: string, item: Timed, others: readonly Placed[]): boolean {
    const whole = wholeOf(item);
    const own = others.filter(({ resourceIds }) => resourceIds.includes(id)).map(wholeOf);
    const resource = resourceOf(id);
    const beside = [...resource.booked, ...own].filter((span) => meet([whole], [span]));
    // Use is highest when one of the bookings begins, so only these moments are checked.
    const isFull = beside.some(
      ([moment]) =>
        beside.filter(([from, until]) => from <= moment && moment < until).length >= resource.capacity,
    );
    return covers(resource.hours, whole) && !meet([whole], resource.closed) && !isFull;
  }

  function conflictsOf(service: Service, item: Placed, others: readonly Placed[]): ConflictType[] {
    const { weeklySchedule } = service;
    const whole = wholeOf(item);
    const found: ConflictType[] = [];
    const keepsHours = !item.employeeId || (isOnline && !personOf(item.employeeId).hasOwnDay);
    if (closed || (keepsHours && !covers(opening, whole))) found.push('LOCATION_CLOSED');
    if (weeklySchedule && !covers((weeklySchedule[weekday] ?? []).map(spanOf), whole))
      found.push('OUTSIDE_SERVICE_SCHEDULE');
    if (item.employeeId) found.push(...ofPerson(item.employeeId, item, others));
    if (!item.resourceIds.every((id) => isResourceFree(id, item, others))) found.push('RESOURCE_UNAVAILABLE');
    return found;
  }

  const { timeZone } = tables.businesses.need(tables.locations.need(locationId).businessId);
  return {
    locationId,
    closed,
    /** Whether the clock shows that time. It skips an hour when it goes forward. */
    hasTime: (startInSeconds: number) => hasTime(date, startInSeconds, timeZone),
    conflictsOf,
    /** The booking that keeps the person busy at that time. */
    bookingBeside: ({ employeeId, ...item }: Placed) =>
      around(tables.bookingsBy, employeeId ?? '').find((booking) => meet(workOf(item), workOf(booking))),
    isResourceFree,
    isPersonFree: (id: string, item: Timed, others: readonly Placed[]) => !ofPerson(id, item, others).length,
  };
}

export type Day = ReturnType<typeof openDay>;
