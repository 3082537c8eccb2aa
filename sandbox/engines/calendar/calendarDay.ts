import { addOnTimeOf, lengthOf } from '#sandbox/engines/menu/segments.ts';
import { shiftsElsewhere } from '#sandbox/engines/work/workingDays.ts';
import type { Appointment, Booking } from '#sandbox/model/appointments.ts';
import type { Segment } from '#sandbox/model/catalog.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { Employee } from '#sandbox/model/people.ts';
import { dayKey } from '#sandbox/world/keys.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { DAY, momentText, nextDay, toSeconds } from '#sandbox/world/wallClock.ts';
import { isCancelledOrNoShow } from '#src/appointments/wire.ts';

/** Bookings that touch a day at a location, those from the evening before included, by start. */
export function bookingsOn(tables: Tables, locationId: string, date: string): Booking[] {
  const overnight = tables
    .bookingsAt(dayKey(locationId, nextDay(date, -1)))
    .filter((booking) => booking.startInSeconds + lengthOf(booking.segments) > DAY);
  const ofDay = tables.bookingsAt(dayKey(locationId, date));
  return [...overnight, ...ofDay.toSorted((a, b) => a.startInSeconds - b.startInSeconds)];
}

/** A client counts as new for a week after being added, unless they came before the business was here. */
export const isNewClient = (client: Client | undefined, date: string) =>
  client !== undefined && !client.wasClientBefore && client.createdAt >= nextDay(date, -7);

/** People who book in that week also count as new on their first visit, however far ahead it is. */
export function comesAsNew(tables: Tables, { id, clientId, createdAt }: Appointment): boolean {
  const client = tables.clients.get(clientId);
  const dayOf = (appointmentId: string) => tables.bookingsOf(appointmentId)[0]?.date ?? '';
  const date = dayOf(id);
  if (!client || isNewClient(client, date)) return client !== undefined;
  const isFirst = () =>
    !tables
      .latestAppointmentsOfClient(client.id)
      .some((other) => !isCancelledOrNoShow(other.status) && dayOf(other.id) < date);
  return isNewClient(client, createdAt.slice(0, 10)) && isFirst();
}

const isWork = (segment: Segment) => segment.type === 'SERVICING';

/** Times and segments of a booking as the calendar reads them. */
export function timesOf({ date, startInSeconds, segments, addOns }: Booking, timeZone: string) {
  const length = lengthOf(segments);
  const waiting = lengthOf(segments.slice(segments.findLastIndex(isWork) + 1));
  const end = momentText(date, startInSeconds, timeZone, length);
  return {
    start: momentText(date, startInSeconds, timeZone),
    end,
    endOfService: waiting ? momentText(date, startInSeconds, timeZone, length - waiting) : end,
    bookingTimeSegments: segments.map(({ type, durationInSeconds, isMainServicingTime }, index) => ({
      type,
      totalDurationInSeconds: durationInSeconds,
      baseDurationInSeconds: durationInSeconds - (isMainServicingTime ? addOnTimeOf(addOns) : 0),
      sortingId: index + 1,
      isMainServicingTime,
    })),
  };
}

/** While somebody works at one location, the others show that they are away. */
export const awayIndicators = (
  tables: Tables,
  employee: Employee,
  locationId: string,
  date: string,
  timeZone: string,
) =>
  (employee.deletedAt ? [] : shiftsElsewhere(tables, employee, locationId, date)).map(
    ({ location, shift: { start, end } }) => {
      const until = momentText(date, toSeconds(end), timeZone);
      return {
        id: `${employee.id}-${location.id}-${date}-${start}`,
        type: 'unavailability-indicator',
        indicatorKind: 'cross-location',
        start: momentText(date, toSeconds(start), timeZone),
        end: until,
        endOfService: until,
        isHiddenByVisibilityFilters: false,
        bookingTimeSegments: [],
        details: {
          __typename: 'CalendarIndicatorEvent',
          employeeId: employee.id,
          locationId: location.id,
          locationName: location.name,
        },
      };
    },
  );

export function serviceOf(tables: Tables, pricingLevelId: string) {
  const level = tables.pricingLevels.need(pricingLevelId);
  const service = tables.services.need(level.serviceId);
  return { level, service, group: tables.serviceGroups.need(service.groupId) };
}
