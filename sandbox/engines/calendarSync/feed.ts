/*
 * Turns one employee's bookings into calendar events and decides which feed a path leads to.
 * findFeed compares the path with those built from the stored tokens and checks the creator's
 * rights at each lookup, so a lost right counts at once. eventsOf then walks a window of days
 * around today and drops what is cancelled or out of the reader's sight. The reader is whoever
 * created the sync, not the employee whose calendar it is.
 */
import { may } from '#sandbox/engines/access/permissions.ts';
import { reaches, viewerOf } from '#sandbox/engines/access/sight.ts';
import { lengthOf } from '#sandbox/engines/menu/segments.ts';
import type { CalendarSync } from '#sandbox/model/calendarSync.ts';
import type { Employee } from '#sandbox/model/people.ts';
import { dayKey } from '#sandbox/world/keys.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { daysBetween, momentText, todayIn } from '#sandbox/world/wallClock.ts';
import type { World } from '#sandbox/world/World.ts';
import type { CalendarEvent } from './iCalendar.ts';

/**
 * Both ends are counted from today in the business's time zone, so the window moves with the
 * clock: on 31 March it begins on 1 March.
 */
const DAYS_BACK = 30;

const DAYS_AHEAD = 365;

export const feedPath = (token: string) => `/calendar-feeds/${token}/calendar.ics`;

export const mayExport = (tables: Tables, person: Employee, employeeId: string) =>
  !person.deletedAt &&
  (may(tables, person, 'ALL_CALENDARS') || (employeeId === person.id && may(tables, person, 'OWN_CALENDAR')));

/** An import creates blocked times, so it needs the right to do that. */
export const mayImport = (tables: Tables, person: Employee, employeeId: string) =>
  may(tables, person, 'MANAGE_ALL_BLOCKED_TIMES') ||
  (employeeId === person.id && may(tables, person, 'MANAGE_OWN_BLOCKED_TIMES'));

/** A feed's address stops working when its creator leaves or may no longer see that calendar. */
export const findFeed = (tables: Tables, path: string) =>
  tables.calendarSyncs.find(
    ({ feedToken, createdById, employeeId }) =>
      feedToken !== null &&
      feedPath(feedToken) === path &&
      mayExport(tables, tables.employees.need(createdById), employeeId),
  );

export function eventsOf({ tables, clock }: World, sync: CalendarSync): CalendarEvent[] {
  const { timeZone } = tables.businesses.need(sync.businessId);
  const today = todayIn({ clock }, timeZone);
  const reader = tables.employees.need(sync.createdById);
  // Creators see their own calendar at each location; in a colleague's, a booking only shows if
  // its location is within their reach.
  const isShown = (locationId: string) =>
    reader.id === sync.employeeId || reaches(viewerOf(tables, reader), locationId);
  const seesFullNames = may(tables, reader, 'CAN_SEE_CUSTOMER_FULL_NAME');

  return daysBetween(String(today.add({ days: -DAYS_BACK })), String(today.add({ days: DAYS_AHEAD })))
    .flatMap((day) => tables.bookingsBy(dayKey(sync.employeeId, day)))
    .flatMap(({ id, appointmentId, pricingLevelId, locationId, date, startInSeconds, segments }) => {
      const { status, clientId } = tables.appointments.need(appointmentId);
      if (status === 'CANCELLED' || !isShown(locationId)) return [];
      const service = tables.services.need(tables.pricingLevels.need(pricingLevelId).serviceId);
      const client = sync.showsClientNames ? tables.clients.get(clientId) : undefined;
      // Without the right to full names, "Ada " is trimmed to "Ada". If names are off or the
      // client isn't found, the summary is the service alone.
      const name = client && `${client.firstName} ${seesFullNames ? client.lastName : ''}`.trim();
      // The end comes from adding elapsed seconds to a zoned time, so a booking across a clock
      // change keeps its real length.
      const start = Temporal.ZonedDateTime.from(momentText(date, startInSeconds, timeZone));
      return {
        uid: `booking-${id}@quorvel.example`,
        start,
        end: start.add({ seconds: lengthOf(segments) }),
        summary: name ? `${name}: ${service.name}` : service.name,
        location: tables.locations.need(locationId).name,
      };
    });
}
