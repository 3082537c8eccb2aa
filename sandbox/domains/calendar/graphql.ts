/*
 * Answers what the calendar of a location shows on each asked day, and reads and changes the
 * settings of the business behind it. calendarOn takes the day's bookings, drops those that the
 * visitor may not see or didn't ask for, and has eventReader turn the rest into events. Events
 * that miss the visibility filters are marked rather than dropped, and the result is then limited
 * and spread over columns. The counts are taken before the limit.
 */
import type { CalendarFilters } from '#sandbox/domains/calendar/presets/model.ts';
import {
  awayIndicators,
  bookingsOn,
  comesAsNew,
  serviceOf,
  timesOf,
} from '#sandbox/engines/calendar/calendarDay.ts';
import { inAnySegment } from '#sandbox/engines/clientSegments/members.ts';
import { saleMarksOf } from '#sandbox/engines/orders/saleMarks.ts';
import { clientNames, seesCalendarOf, visibleLocation } from '#sandbox/engines/access/sight.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Booking } from '#sandbox/model/appointments.ts';
import type { Business } from '#sandbox/model/business.ts';
import { readDay } from '#sandbox/world/wallClock.ts';
import { NOBODY } from '#src/calendar/wire.ts';

interface Column {
  id: string;
  type: 'EMPLOYEES' | 'ROOMS';
}

interface Question {
  locationId: string;
  dates: string[];
  resources?: Column[] | null;
  groupByResource: boolean;
  limitBookingsPerDay?: number | null;
  withCancelled: boolean;
  visibilityFilters?: CalendarFilters | null;
}

/** Two months of a very large team. */
const MOST = { days: 62, columns: 500 };

export default {
  Query: {
    calendarBookings: (_, question: Question, visit) => {
      visit.demand('OWN_CALENDAR', 'ALL_CALENDARS');
      visibleLocation(visit, question.locationId);
      // Checked before any day is read, since each day goes through its bookings anew. Without a
      // list of resources, the number of columns counts as 0.
      if (question.dates.length > MOST.days || (question.resources?.length ?? 0) > MOST.columns)
        throw new Refusal(400, 'This request is too large.');
      return question.dates.map((date) => calendarOn(readDay(date).toString(), question, visit));
    },
    calendarProviderSettings: (_, _args, { workspace }) => settingsOf(workspace),
  },
  Mutation: {
    updateCalendarProviderSettings: (
      _,
      { input }: { input: Partial<Business> },
      { world, tables, workspace, demand },
    ) => {
      demand('BUSINESS_SETTINGS');
      const business = tables.businesses.change(workspace.id, input);
      world.publish({ table: 'businesses', businessId: business.id, ids: [business.id] });
      return { calendarProviderSettings: settingsOf(business) };
    },
  },
} satisfies Resolvers;

/**
 * The resolvers above can use this constant because they run only after the module has loaded.
 */
const settingsOf = (business: Business) => ({ ...business, providerId: business.id });

function calendarOn(date: string, question: Question, visit: Visit) {
  const { tables, workspace, own } = visit;
  const { locationId, groupByResource, limitBookingsPerDay, withCancelled } = question;
  const seesAll = visit.may('ALL_CALENDARS');
  // No list means every booking; an empty list means none.
  const isAsked = (booking: Booking) =>
    !question.resources || question.resources.some((column) => isIn(column, booking));
  const toEvent = eventReader(visit, question.visibilityFilters);
  // Rights and columns are checked on the plain bookings, so that events are built only for those
  // that remain. Cancelled ones go last, because the status is read from the appointment while the
  // event is built.
  const events = bookingsOn(tables, locationId, date)
    .filter((booking) => (seesAll || seesCalendarOf(visit, booking.employeeId)) && isAsked(booking))
    .map(toEvent)
    .filter((event) => withCancelled || event.details.status !== 'CANCELLED');
  // Split in two for the limit below: with 3 matching events, 4 hidden ones and a limit of 5, all
  // 3 and the first 2 hidden ones are shown. Without a limit, the original order stays.
  const matching = events.filter((event) => !event.isHiddenByVisibilityFilters);
  const hidden = events.filter((event) => event.isHiddenByVisibilityFilters);
  // When the number is limited, bookings that match the filters come first.
  const shown =
    typeof limitBookingsPerDay === 'number' ? [...matching, ...hidden].slice(0, limitBookingsPerDay) : events;

  // Marks times at other locations, for real employees only. These marks are added after the
  // limit, so they neither use it up nor appear in the counts.
  const elsewhere = ({ id, type }: Column) =>
    type === 'EMPLOYEES' && id !== NOBODY && workspace.showCrossLocationBookings && seesCalendarOf(visit, id)
      ? awayIndicators(tables, own(tables.employees, id), locationId, date, workspace.timeZone)
      : [];
  // An event can stand in several columns, for example under each of its rooms, so the columns
  // together may hold more events than count says. Without grouping, a single column without an id
  // holds them all.
  const columns = groupByResource
    ? (question.resources ?? []).map((column) => ({
        ...column,
        events: [...shown.filter((event) => isIn(column, event.details)), ...elsewhere(column)],
      }))
    : [{ id: null, type: null, events: shown }];
  return {
    date,
    count: events.length,
    matchingCount: matching.length,
    columns,
  };
}

const isIn = (
  { id, type }: Column,
  { employeeId, resourceIds }: Pick<Booking, 'employeeId' | 'resourceIds'>,
) => {
  if (type === 'ROOMS') return resourceIds.includes(id);
  // The column for nobody takes only bookings with neither an employee nor a room. One that has
  // just a room is found under that room.
  return id === NOBODY ? !employeeId && !resourceIds.length : employeeId === id;
};

/**
 * Prepares names, segments and filters once and returns the function that reads a single booking,
 * so this work isn't repeated for each event of the day.
 */
function eventReader(visit: Visit, filters: Question['visibilityFilters']) {
  const { tables } = visit;
  const { timeZone } = visit.workspace;
  const nameOf = clientNames(visit);
  // An empty filter lets everything through; otherwise one id in common is enough. A client
  // without tags passes no ids and so fails any tag filter that is set.
  const fits = (wanted: string[] | null | undefined, ...ids: readonly (string | null)[]) =>
    !wanted?.length || ids.some((id) => wanted.includes(id ?? ''));
  const isInSegments = inAnySegment(visit, filters?.customerSegmentIds ?? []);
  // A saved filter may name a status or a tag that has been deleted since.
  const statusLabelIds = filters?.statusLabelIds?.filter((id) => tables.statusLabels.get(id));
  // If all the tags of a filter are gone, the list is empty and no longer restricts anything,
  // instead of hiding every booking.
  const tagIds = filters?.customerTagIds?.filter((id) => tables.clientTags.get(id));

  return (booking: Booking) => {
    const appointment = tables.appointments.need(booking.appointmentId);
    // An appointment may have no client on record, so get is used here where need serves for the
    // appointment. Its customer fields are then null, and it can't match a segment filter.
    const client = tables.clients.get(appointment.clientId);
    // The first booking of an appointment acts as the parent: of a, b and c, a has no parent,
    // while b and c both name a.
    const siblings = tables.bookingsOf(appointment.id).map(({ id }) => id);
    const { service, group, level } = serviceOf(tables, booking.pricingLevelId);
    // The filters are joined by "and", while within each one any of its values will do.
    const matches =
      fits(statusLabelIds, appointment.statusLabelId) &&
      fits(filters?.employeeIds, booking.employeeId) &&
      fits(filters?.serviceGroupIds, group.id) &&
      fits(tagIds, ...(client?.tagIds ?? [])) &&
      (!isInSegments || (client !== undefined && isInSegments(client)));
    return {
      id: booking.id,
      type: 'booking',
      indicatorKind: null,
      ...timesOf(booking, timeZone),
      isHiddenByVisibilityFilters: !matches,
      details: {
        __typename: 'CalendarBookingEvent',
        bookingId: booking.id,
        appointmentId: appointment.id,
        parentBookingId: siblings[0] === booking.id ? null : siblings[0]!,
        relatedBookingIds: siblings.filter((id) => id !== booking.id),
        appointmentGroupId: appointment.groupId,
        packageInstanceId: booking.bundle?.id ?? null,
        isRecurring: appointment.seriesId !== null,
        status: appointment.status,
        statusLabelId: appointment.statusLabelId,
        notes: appointment.note,
        customerId: client?.id ?? null,
        customerName: client ? nameOf(client) : null,
        isNewCustomer: comesAsNew(tables, appointment),
        employeeId: booking.employeeId,
        employeeRequested: booking.employeeRequested,
        resourceIds: booking.resourceIds,
        service: {
          id: service.id,
          name: service.name,
          pricingLevelId: level.id,
          pricingLevelName: level.name,
          serviceGroup: group,
        },
        legacyCompatibility: {
          servicePricingLevelId: level.id,
          servicePricingLevelName: level.name,
          serviceGroupColor: group.appointmentColor,
        },
        price: booking.price,
        priceType: level.priceType,
        ...saleMarksOf(tables, appointment),
      },
    };
  };
}
