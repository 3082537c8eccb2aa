/*
 * Works out what closing a location or shortening its week would affect, and carries out the move
 * to a successor. The two `dependentsOf` functions only count, while `moveEverything` changes
 * services, visits, people, waitlist entries and goods, then tells clients and publishes the
 * changes. It doesn't mark the location as closed or move shifts; both are left to its caller. The
 * successor has to be valid already, as nothing here checks it.
 */
import { watchAppointment } from '#sandbox/engines/calendar/appointmentActivity.ts';
import { tellOfMoves } from '#sandbox/engines/visits/tellOfMove.ts';
import { serviceOf } from '#sandbox/engines/calendar/calendarDay.ts';
import { openDay } from '#sandbox/engines/calendar/conflicts.ts';
import { dependent } from '#sandbox/http/dependents.ts';
import { assignResources } from '#sandbox/engines/calendar/freeTimes.ts';
import { joinLocation } from '#sandbox/engines/work/joinLocation.ts';
import { followAppointment } from '#sandbox/engines/orders/followAppointment.ts';
import { dayOfVisit } from '#sandbox/engines/prices/ledgers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Booking } from '#sandbox/model/appointments.ts';
import type { Location } from '#sandbox/model/business.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { weekdayOf } from '#sandbox/world/wallClock.ts';
import { countGoods, moveGoods } from './moveGoods.ts';
import { quietly } from '#sandbox/world/tellTeam.ts';
import { canMove, hasBegun } from '#sandbox/engines/calendar/canMove.ts';
import { appointmentsOf, isToCome } from '#sandbox/engines/calendar/toCome.ts';
import { authorOf } from '#sandbox/world/author.ts';

const visitsToCome = ({ world, tables }: Visit, { id, businessId }: Location) =>
  appointmentsOf(
    world,
    tables.bookings.where(({ locationId }) => locationId === id).filter(isToCome(world, businessId)),
  );

/** Also those of today that have begun: they still have to be checked out, on a calendar that is there. */
const openVisits = ({ world, tables }: Visit, { id }: Location, today: string) =>
  appointmentsOf(
    world,
    tables.bookings.where(({ locationId, date }) => locationId === id && date >= today),
  ).filter(canMove);

/**
 * Locations that are already closed can't take anything over, so they don't count.
 */
const othersThan = ({ tables }: Visit, { id, businessId }: Location) =>
  tables.locationsOf(businessId).filter((other) => other.id !== id && !other.deletedAt);

/** What goes to another location when this one closes. Without another, it can't close yet. */
export function dependentsOfLocation(visit: Visit, location: Location) {
  // With no other open location, every count below is reported as blocking.
  const isBlocking = !othersThan(visit, location).length;
  const { products, orders } = countGoods(visit, location);
  return [
    ...dependent('MOVING_APPOINTMENTS', visitsToCome(visit, location).length, { isBlocking }),
    ...dependent('MOVING_WAITLIST_ENTRIES', visit.tables.waitlistEntriesAt(location.id).length, {
      isBlocking,
    }),
    ...dependent('MOVING_PRODUCTS', products, { isBlocking }),
    ...dependent('MOVING_STOCK_ORDERS', orders, { isBlocking }),
  ];
}

/** The appointments on weekdays that the location closes from now on. */
export function dependentsOfHours(visit: Visit, location: Location, openingHours: Location['openingHours']) {
  const { world, tables } = visit;
  // Going from Monday to Saturday to Monday to Friday counts visits on Saturdays. A visit on a
  // Sunday isn't counted, since that day was closed before as well.
  const opensOn = (hours: Location['openingHours'], date: string) =>
    hours.some(({ weekday }) => weekday === weekdayOf(date));
  const bookings = tables.bookings
    .where(({ locationId }) => locationId === location.id)
    .filter(isToCome(world, location.businessId))
    .filter(({ date }) => opensOn(location.openingHours, date) && !opensOn(openingHours, date));
  // Counts appointments, not bookings, so a visit with three services counts once.
  return dependent('APPOINTMENTS_ON_CLOSED_DAYS', appointmentsOf(world, bookings).length);
}

/** What was offered only there would be offered nowhere, though clients are still booked for it. */
function moveServices({ world, tables }: Visit, { id, businessId }: Location, heirId: string) {
  // The closing location isn't marked as deleted yet, so it has to be named here.
  const isClosed = (one: string) => one === id || Boolean(tables.locations.get(one)?.deletedAt);
  // A service without a list is skipped. One offered at the closing location and an open one also
  // keeps its list, including the closed id.
  const ids = tables
    .servicesOf(businessId)
    .filter(({ locationIds }) => locationIds?.includes(id) && locationIds.every(isClosed))
    .map((service) => tables.services.change(service.id, { locationIds: [heirId] }).id);
  if (ids.length) world.publish({ table: 'services', businessId, ids });
}

/** Rooms stay behind, so the services take those that they need at the other location. */
function takePlaceAt(tables: Tables, locationId: string, bookings: readonly Booking[]) {
  // The day is opened for the new location, and all bookings of the visit share it. There must be
  // at least one booking.
  const day = openDay(tables, { locationId, date: dayOfVisit(bookings)! });
  const items = bookings.map((booking) => ({
    service: serviceOf(tables, booking.pricingLevelId).service,
    line: { ...booking, locationId, resourceIds: [], areResourcesChosen: false },
  }));
  // The lines are filled in place, so storing waits until every item has been assigned. All items
  // are passed along each time because the visit's other lines matter to the choice.
  for (const item of items) assignResources(tables, day, item, items);
  for (const { line } of items) tables.bookings.change(line.id, line);
}

/**
 * Appointments keep their time and their people, who belong to the other location from then on, too. Clients are told,
 * once for each series.
 */
export function moveEverything(visit: Visit, location: Location, successorId: string) {
  const { world, tables } = visit;
  const { id, businessId } = location;
  const author = authorOf(visit);
  // The list is fixed before anything changes. Once bookings carry the successor's id, the same
  // search would no longer find them.
  const moved = openVisits(visit, location, author.today);
  const toCome = moved.filter((appointment) => !hasBegun(author, appointment));
  moveServices(visit, location, successorId);
  const employeeIds = new Set<string>();
  for (const appointment of moved) {
    // Both watchers are set up before the visit changes and called after it, since they need the
    // state on either side. The team isn't notified of each visit.
    const noteChanges = watchAppointment(quietly(author), appointment.id);
    const updateCarts = followAppointment(author, appointment);
    const bookings = tables.bookingsOf(appointment.id);
    takePlaceAt(tables, successorId, bookings);
    // A booking may have no employee. The set makes each person join once, however many visits
    // they have.
    for (const { employeeId } of bookings) if (employeeId) employeeIds.add(employeeId);
    tables.appointments.change(appointment.id, {
      locationId: successorId,
      version: appointment.version + 1,
    });
    noteChanges();
    updateCarts();
  }
  for (const employeeId of employeeIds) joinLocation(world, employeeId, successorId);
  // Held in a variable because the entries leave this location in the next line, and their ids are
  // still needed for publishing.
  const waiting = tables.waitlistEntriesAt(id);
  for (const entry of waiting) tables.waitlistEntries.change(entry.id, { locationId: successorId });
  moveGoods(visit, location, successorId);

  // Only visits that haven't begun are announced; clients who are already there get no message.
  tellOfMoves(world, toCome);
  world.publish({
    table: 'bookings',
    businessId,
    ids: moved.flatMap((appointment) => tables.bookingsOf(appointment.id).map((booking) => booking.id)),
  });
  world.publish({ table: 'waitlistEntries', businessId, ids: waiting.map((entry) => entry.id) });
  return [...employeeIds];
}
