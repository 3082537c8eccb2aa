// What a client can have at a location, and when: with whom and how soon they can book online. What is agreed here is
// on the calendar at once.
import { shownTeamAt } from '#sandbox/domains/marketing/online-profiles/profiles.ts';
import { bookingWindow } from '#sandbox/domains/marketing/public-site/freeStarts.ts';
import { sendOfAppointment } from '#sandbox/engines/automatedMessages/send.ts';
import { tellOfVisits } from '#sandbox/engines/automatedMessages/visitWords.ts';
import { bookForClient } from '#sandbox/engines/visits/bookForClient.ts';
import { openDay } from '#sandbox/engines/visits/conflicts.ts';
import {
  canBeBookedOnline,
  placeVisit,
  planWish,
  startsOfDay,
  teamAt,
  type Wish,
} from '#sandbox/engines/visits/freeTimes.ts';
import { isOfferedAt, offerOf } from '#sandbox/engines/prices/offers.ts';
import { counterFor } from '#sandbox/engines/orders/counter.ts';
import { cartOfAppointment } from '#sandbox/engines/prices/appointmentCart.ts';
import { cartForClient } from '#sandbox/engines/prices/clientsCart.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { isFixed, isLate } from '#sandbox/engines/protection/cancelByClient.ts';
import { startOf } from '#sandbox/engines/protection/tellClient.ts';
import { canMove, cartAtTimeOf, moveBooking } from '#sandbox/engines/visits/reschedule.ts';
import { tellOfJoining } from '#sandbox/engines/waitlist/tellOfJoining.ts';
import { openDaysBetween } from '#sandbox/engines/work/workingDays.ts';
import type { Appointment, Booking } from '#sandbox/model/appointments.ts';
import type { PricingLevel } from '#sandbox/model/catalog.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { toTimeText } from '#sandbox/world/wallClock.ts';
import type { World } from '#sandbox/world/World.ts';
import type { PriceChange } from '#src/appointments/wire.ts';

const STEP = 900;
/** How many open days to search for a free time. */
const REACH = 21;

export interface Offer {
  level: PricingLevel;
  name: string;
  price: string;
  durationInSeconds: number;
}

/** In the order of the menu. */
export function offersAt(tables: Tables, locationId: string): Offer[] {
  const location = tables.locations.need(locationId);
  const { businessId } = location;
  const provided = new Set(shownTeamAt(tables, location).flatMap(({ serviceIds }) => serviceIds));
  const places = new Map(tables.serviceGroupsOf(businessId).map(({ id, sortingId }) => [id, sortingId]));
  const placeOf = (groupId: string) => places.get(groupId) ?? 0;
  return tables
    .servicesOf(businessId)
    .filter(
      (service) =>
        service.onlineBookingEnabled &&
        !service.isDeleted &&
        isOfferedAt(service, locationId) &&
        (!service.employeeRequired || provided.has(service.id)) &&
        canBeBookedOnline(tables, service, locationId),
    )
    .toSorted((a, b) => placeOf(a.groupId) - placeOf(b.groupId) || a.sortingId - b.sortingId)
    .flatMap(({ id, name }) => {
      const levels = tables.pricingLevelsOf(id).filter(({ deletedAt }) => !deletedAt);
      return levels.map((level) => {
        const { price, durationInSeconds } = offerOf(level, { locationId });
        return {
          level,
          price,
          durationInSeconds,
          name: levels.length > 1 ? `${name}, ${level.name}` : name,
        };
      });
    });
}

export interface Search {
  locationId: string;
  wish: Wish;
  excludeAppointmentId?: string;
}

function openSearch(world: World, { locationId, wish, excludeAppointmentId }: Search, date: string) {
  const { tables } = world;
  const location = tables.locations.need(locationId);
  const { first, last } = bookingWindow(world, location.businessId);
  const shownIds = new Set(shownTeamAt(tables, location).map(({ id }) => id));
  const day = openDay(tables, { locationId, date, excludeAppointmentId, isOnline: true });
  const plans = [planWish(tables, locationId, wish, (id) => shownIds.has(id))];
  const isPossible = !day.closed && date <= last;
  return (start: number) =>
    isPossible && `${date}T${toTimeText(start)}` >= first ? placeVisit(day, plans, start)?.[0] : undefined;
}

/** Seconds after midnight. */
export function freeStarts(world: World, search: Search, date: string): number[] {
  const placeAt = openSearch(world, search, date);
  return startsOfDay(STEP).filter((start) => placeAt(start));
}

/** The next days on which the location is open and can be booked. */
export function daysToSearch(world: World, locationId: string): string[] {
  const { first, last } = bookingWindow(world, world.tables.locations.need(locationId).businessId);
  const days: string[] = [];
  for (const date of openDaysBetween(world.tables, locationId, first.slice(0, 10), last)) {
    days.push(date);
    if (days.length === REACH) break;
  }
  return days;
}

/** The next days with a free time. */
export function freeDays(world: World, search: Search, count: number): string[] {
  const days: string[] = [];
  for (const date of daysToSearch(world, search.locationId)) {
    const placeAt = openSearch(world, search, date);
    if (startsOfDay(STEP).some((start) => placeAt(start))) days.push(date);
    if (days.length === count) break;
  }
  return days;
}

const clientsCounter = (world: World, businessId: string) => ({
  ...counterFor({ world, addressOf: world.addressOf }, businessId, null),
  isClient: true,
});

function publishVisit(
  { tables, publish }: ReturnType<typeof clientsCounter>,
  { id, businessId }: Appointment,
) {
  publish({ table: 'bookings', businessId, ids: tables.bookingsOf(id).map((booking) => booking.id) });
  publish({ table: 'appointments', businessId, ids: [id] });
}

/** People who call for the first time have no record yet. */
export function keepClient(world: World, client: Client) {
  const { id, businessId } = client;
  if (world.tables.clients.get(id)) return;
  world.tables.clients.add(client);
  world.publish({ table: 'clients', businessId, ids: [id] });
}

interface Wanted {
  locationId: string;
  client: Client;
  level: PricingLevel;
  date: string;
  start: number;
}

/**
 * The service's price at that time, as on the menu: some people and some hours cost more. Nothing when that time has
 * been taken.
 */
export function priceAt(
  world: World,
  { locationId, client, level, date, start }: Wanted,
): string | undefined {
  const { tables } = world;
  const placed = openSearch(world, { locationId, wish: { level } }, date)(start);
  if (!placed) return undefined;
  const { businessId } = tables.locations.need(locationId);
  const clientId = tables.clients.get(client.id)?.id ?? null;
  const choice = { locationId, clientId, date, levels: [level], isOnline: false };
  const cart = cartForClient(clientsCounter(world, businessId), choice, [placed]);
  return priceCart(cart).items[0]!.totalPrice;
}

/** Nothing when somebody else has taken that time. */
export function bookVisit(world: World, wanted: Wanted): Appointment | undefined {
  const { locationId, client, level, date, start } = wanted;
  const placed = openSearch(world, { locationId, wish: { level } }, date)(start);
  if (!placed) return undefined;

  keepClient(world, client);
  return bookForClient(
    { world, addressOf: world.addressOf },
    {
      locationId,
      clientId: client.id,
      channel: 'ai_receptionist',
      date,
      levels: [level],
      visits: [[placed]],
    },
  );
}

/** The first one that is still to come. */
export function nextVisitOf({ tables, clock }: World, clientId: string): Appointment | undefined {
  const startsAt = (appointment: Appointment) => startOf(tables, appointment).epochMilliseconds;
  return tables
    .appointmentsOfClient(clientId)
    .filter(
      (one) => canMove(one) && tables.bookingsOf(one.id).length > 0 && startsAt(one) > clock.milliseconds,
    )
    .toSorted((a, b) => startsAt(a) - startsAt(b))[0];
}

/** Only a single service outside a series or group can be moved; everything else is for the team. */
export function searchToMove(world: World, appointment: Appointment): Search | undefined {
  const { tables } = world;
  const [booking, ...others] = tables.bookingsOf(appointment.id);
  const isAlone = !others.length && !appointment.seriesId && !appointment.groupId;
  if (!booking || !isAlone || isFixed(tables, appointment) || isLate(world, appointment)) return undefined;
  const { pricingLevelId, employeeId, employeeRequested, segments, locationId } = booking;
  const isStillThere = teamAt(tables, locationId).some(({ id }) => id === employeeId);
  const wish = {
    level: tables.pricingLevels.need(pricingLevelId),
    employeeId: employeeRequested && isStillThere ? employeeId : null,
    segments,
  };
  return { locationId, wish, excludeAppointmentId: appointment.id };
}

/** What the visit costs before and after a move, if that differs: some deals are only for certain days or hours. */
export function priceChangeByMove(
  { tables, clock }: World,
  appointment: Appointment,
  to: Pick<Booking, 'date' | 'startInSeconds'>,
): PriceChange | undefined {
  const [booking] = tables.bookingsOf(appointment.id);
  const before = cartOfAppointment(tables, appointment);
  const after = cartAtTimeOf({ tables, now: clock.now().toString() }, before, { ...booking!, ...to });
  const [from, price] = [priceCart(before).total, priceCart(after).total];
  return from === price ? undefined : { from, to: price };
}

/** Whether the time was still free. */
export function moveVisit(world: World, appointment: Appointment, date: string, start: number): boolean {
  const search = searchToMove(world, appointment);
  const placed = search && openSearch(world, search, date)(start);
  const [booking] = world.tables.bookingsOf(appointment.id);
  if (!placed || !booking) return false;
  const counter = clientsCounter(world, appointment.businessId);
  const { employeeId, resourceIds, segments, startInSeconds } = placed;
  const move = {
    employeeId,
    resourceIds,
    segments,
    startInSeconds,
    date,
    locationId: booking.locationId,
  };
  const employeeRequested = booking.employeeRequested && employeeId === booking.employeeId;
  moveBooking(counter, booking, move, 'on_date', () => ({ employeeRequested }));
  publishVisit(counter, appointment);
  const text = tellOfVisits(world.tables, 'RESCHEDULE', [appointment]);
  sendOfAppointment(world, appointment, 'RESCHEDULE', text);
  return true;
}

/** Adds the client to the waitlist, for all days that were searched. */
export function joinWaitlist(
  world: World,
  { locationId, client, level }: Pick<Wanted, 'locationId' | 'client' | 'level'>,
) {
  const { tables, clock } = world;
  const { id: clientId, businessId } = client;
  keepClient(world, client);
  const entry = tables.waitlistEntries.add({
    id: tables.waitlistEntries.newId(businessId),
    businessId,
    locationId,
    clientId,
    items: [{ bundleId: null, services: [{ pricingLevelId: level.id, employeeId: null, addOns: [] }] }],
    preferredTimes: daysToSearch(world, locationId).map((date) => ({ date, fromTime: null, toTime: null })),
    note: 'Added by DI Vezavoriz',
    createdAt: clock.now().toString(),
  });
  tellOfJoining(world, entry);
  world.publish({ table: 'waitlistEntries', businessId, ids: [entry.id] });
}
