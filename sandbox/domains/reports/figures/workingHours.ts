/*
 * Builds one record per person, place and day with a shift, holding the seconds worked and how
 * many of them were booked. `rows` settles the range of days, finds each person's shifts at each
 * place, and lays the bookings from `bookedBy` over them. Days without a shift give no record, so
 * bookings on them don't count. Occupancy is left to the report's calculation, which divides the
 * two sums, so long days weigh more than short ones.
 */
import { lengthOf } from '#sandbox/engines/menu/segments.ts';
import { placesOverTime } from '#sandbox/engines/work/employment.ts';
import { ownDayOf, scheduledShiftsOn } from '#sandbox/engines/work/workingDays.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { dayKey } from '#sandbox/world/keys.ts';
import { DAY, nextDay, todayIn, toSeconds } from '#sandbox/world/wallClock.ts';
import { partiesIn } from './common.ts';
import type { Source } from './Source.ts';

/** One person's shifts at one place on one day, in seconds. */
interface WorkingDay {
  employeeId: string;
  locationId: string;
  date: string;
  worked: number;
  /**
   * Only the part of the bookings that lies within the shifts.
   */
  booked: number;
}

/**
 * Seconds from the start of the day in question. What began the evening before starts below zero.
 */
type Span = [from: number, to: number];

/** Overlapping shifts count only once. */
function together(spans: Span[]): Span[] {
  const joined: Span[] = [];
  // Sorted by start, a span can only touch the last one joined. [0, 10], [5, 20] and [20, 30]
  // become [0, 30]; spans that merely meet are joined too. Without this, two bookings at once
  // would count the same time twice.
  for (const [from, to] of spans.toSorted((a, b) => a[0] - b[0])) {
    const last = joined.at(-1);
    if (last && from <= last[1]) last[1] = Math.max(last[1], to);
    else joined.push([from, to]);
  }
  return joined;
}

/**
 * [9, 12] and [11, 14] share 1. Spans that don't meet would give a negative length, which becomes
 * 0.
 */
const overlap = (a: Span, b: Span) => Math.max(0, Math.min(a[1], b[1]) - Math.max(a[0], b[0]));

const sumOf = (lengths: number[]) => lengths.reduce((sum, length) => sum + length, 0);

export function workingHours(visit: Visit): Source<WorkingDay> {
  const { tables, workspace, world } = visit;
  const locationOf = ({ locationId }: WorkingDay) => locationId;
  const employeeOf = ({ employeeId }: WorkingDay) => employeeId;

  /** What keeps a person busy on a day, also what began the evening before. */
  function bookedBy(employeeId: string, locationId: string, date: string) {
    // `shift` restates a booking in the seconds of the day asked about. One from 23:00 to 01:00
    // the evening before runs from 82,800 to 90,000, and less a day from -3,600 to 3,600, so its
    // last hour falls on this day.
    const on = (day: string, shift: number) =>
      tables
        .bookingsBy(dayKey(employeeId, day))
        .filter(
          (booking) =>
            booking.locationId === locationId &&
            !['CANCELLED', 'NO_SHOW'].includes(tables.appointments.need(booking.appointmentId).status),
        )
        .map(({ startInSeconds, segments }): Span => {
          const from = startInSeconds + shift;
          return [from, from + lengthOf(segments)];
        });
    return together([...on(date, 0), ...on(nextDay(date, -1), -DAY)]);
  }

  return {
    changedBy: [
      'bookings',
      'appointments',
      'schedules',
      'scheduleDays',
      'blockedTimes',
      'timesOff',
      'closedDates',
      'employees',
    ],
    rows(period) {
      const today = todayIn(world, workspace.timeZone).toString();
      // Without a period, the empty start lies before every date, so the range begins with the
      // first known shift and ends today.
      const { dateFrom, dateTo } = period ?? { dateFrom: '', dateTo: today };
      const team = tables.employeesOf(workspace.id);
      // Nobody worked before the first shift that is known.
      const since = team
        .flatMap(({ id }) => [
          ...tables.schedulesOf(id).map((one) => one.startDate),
          ...tables.scheduleDaysOf(id).map((one) => one.date),
        ])
        .reduce((first, date) => (date < first ? date : first), dateTo);
      const days: string[] = [];
      // Dates are compared as text, which works because year, month and day come in that order.
      // The later of the two starts is used, which avoids going through days before anybody had a
      // shift.
      for (let date = since > dateFrom ? since : dateFrom; date <= dateTo; date = nextDay(date))
        days.push(date);
      return team.flatMap((employee) => {
        const { id: employeeId } = employee;
        const placesAt = placesOverTime(tables, employee);
        return tables.locationsOf(workspace.id).flatMap(({ id: locationId }) =>
          days.flatMap((date) => {
            // An entry of the person's own for this place and day lets the shift count even where
            // the place isn't among theirs. `placesAt` must still find places for the moment it
            // starts.
            const helpsOut = ownDayOf(tables, employeeId, locationId, date) !== undefined;
            const shifts = scheduledShiftsOn(tables, employeeId, locationId, date)
              .filter(({ start }) => {
                const places = placesAt(`${date}T${start}`);
                return places && (helpsOut || places.includes(locationId));
              })
              .map(({ start, end }): Span => [toSeconds(start), toSeconds(end)]);
            if (!shifts.length) return [];
            // A booking from 16:00 to 18:00 in a shift that ends at 17:00 adds 3,600 seconds,
            // since only the overlap is counted.
            const booked = bookedBy(employeeId, locationId, date);
            return {
              employeeId,
              locationId,
              date,
              worked: sumOf(shifts.map(([from, to]) => to - from)),
              booked: sumOf(shifts.flatMap((shift) => booked.map((span) => overlap(shift, span)))),
            };
          }),
        );
      });
    },
    locationOf,
    employeeOf,
    dates: { worked: { title: 'Day', dayOf: ({ date }) => date } },
    ...partiesIn(visit, { locationOf, employeeOf }),
    measures: {
      days: { title: 'Days', type: 'INTEGER', count: ({ employeeId, date }) => dayKey(employeeId, date) },
      worked: { title: 'Working hours', type: 'TIME_HOURS', sum: ({ worked }) => worked },
      booked: { title: 'Booked time', type: 'TIME_HOURS', sum: ({ booked }) => booked },
      used: { title: 'Occupancy', type: 'PERCENTAGE', ratio: ['booked', 'worked'] },
    },
  };
}
