// What the receptionist agrees with a client. It is on the calendar at once.
import { doubtSharing } from '#sandbox/engines/clients/doubtSharing.ts';
import { clientsReachedBy } from '#sandbox/engines/clients/duplicates.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { type Agreed, bookForClient, cartOfPerson } from '#sandbox/engines/visits/bookForClient.ts';
import {
  CLIENTS_STARTS,
  daysToBook,
  openForClients,
  type Search,
} from '#sandbox/engines/calendar/clientsTimes.ts';
import { ownAddressesOf } from '#sandbox/engines/calendar/unprovenEmail.ts';
import { stillReaches } from '#sandbox/engines/messages/addresses.ts';
import { joinWaitlist } from '#sandbox/engines/waitlist/joinWaitlist.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { PricingLevel } from '#sandbox/model/catalog.ts';
import { calledName, type Client } from '#sandbox/model/clients.ts';
import { distinct } from '#sandbox/world/distinct.ts';
import type { World } from '#sandbox/world/World.ts';
import { startOf } from '#sandbox/engines/calendar/startOf.ts';
import { canMove } from '#sandbox/engines/calendar/canMove.ts';
import { authorFor } from '#sandbox/world/author.ts';

/** How many open days to search for a free time. */
const REACH = 21;

export const daysToSearch = (world: World, locationId: string) => daysToBook(world, locationId, REACH);

export const searchFor = (locationId: string, level: PricingLevel): Search => ({
  locationId,
  visits: [[{ level }]],
});

/** The next days with a free time. */
export function freeDays(world: World, search: Search, count: number): string[] {
  const days: string[] = [];
  for (const date of daysToSearch(world, search.locationId)) {
    const day = openForClients(world, search, date);
    if (CLIENTS_STARTS.some((start) => day.at(start))) days.push(date);
    if (days.length === count) break;
  }
  return days;
}

/** People who call for the first time have no record yet. Others have one without their name, and say it now. */
export function keepClient(world: World, client: Client) {
  const { id, businessId, firstName, lastName } = client;
  const known = world.tables.clients.get(id);
  if (known && (calledName(known) || !calledName(client))) return;
  if (known) world.tables.clients.change(id, { firstName, lastName });
  else doubtSharing(world.tables, world.tables.clients.add(client));
  world.publish({ table: 'clients', businessId, ids: [id] });
}

interface Wanted {
  locationId: string;
  client: Client;
  level: PricingLevel;
  date: string;
  start: number;
}

/** Nothing when somebody else has taken that time. */
function agreeOn(world: World, { locationId, client, level, date, start }: Wanted): Agreed | undefined {
  const visits = openForClients(world, searchFor(locationId, level), date).at(start);
  return (
    visits && { locationId, clientId: client.id, channel: 'ai_receptionist', date, levels: [level], visits }
  );
}

/**
 * The service's price at that time, as on the menu: some people and some hours cost more. Nothing when that time has
 * been taken.
 */
export function priceAt(world: World, wanted: Wanted): string | undefined {
  const { tables } = world;
  const agreed = agreeOn(world, wanted);
  if (!agreed) return undefined;
  const { businessId } = tables.locations.need(wanted.locationId);
  const clientId = tables.clients.get(wanted.client.id)?.id ?? null;
  const cart = cartOfPerson(authorFor(world, businessId, null), { ...agreed, clientId }, 0);
  return priceCart(cart).items[0]!.totalPrice;
}

/** Nothing when somebody else has taken that time. */
export function bookVisit(world: World, wanted: Wanted): Appointment | undefined {
  const agreed = agreeOn(world, wanted);
  if (!agreed) return undefined;
  keepClient(world, wanted.client);
  return bookForClient(world, agreed);
}

/** Those that are still to come and can be changed, the next one first. */
function visitsToCome({ tables, clock }: World, clientId: string): Appointment[] {
  const startsAt = (appointment: Appointment) => startOf(tables, appointment).epochMilliseconds;
  return tables
    .appointmentsOfClient(clientId)
    .filter(
      (one) => canMove(one) && tables.bookingsOf(one.id).length > 0 && startsAt(one) > clock.milliseconds,
    )
    .toSorted((a, b) => startsAt(a) - startsAt(b));
}

export interface Speaker {
  /** Missing for an unknown person, or a colleague who is only trying it out: nothing is stored then. */
  client?: Client;
  /** The address at which the client is talking. Whoever shares it speaks for the others: a mother for her son. */
  address?: string | null;
  /** For what is written on the page of a visit, perhaps by somebody else: the only visit that it is about. */
  about?: string;
}

/**
 * The speaker first, and whoever shares the address at which they are talking. It may have come with somebody else’s number:
 * then it isn’t theirs.
 */
export function peopleAt(world: World, { client, address = null }: Speaker): Client[] {
  if (!client) return [];
  const { businessId } = client;
  const isEmail = address?.includes('@');
  const family = clientsReachedBy(world.tables, {
    businessId,
    email: isEmail ? address : null,
    mobileNumber: isEmail ? null : address,
  }).filter((one) => stillReaches(ownAddressesOf(world.tables, one), address));
  return distinct([client, ...family], ({ id }) => id);
}

/** All that the speaker may change, by person: the speaker's own first. */
const visitsOfSpeaker = (world: World, speaker: Speaker): Appointment[][] =>
  peopleAt(world, speaker)
    .map(({ id }) => visitsToCome(world, id).filter((one) => !speaker.about || one.id === speaker.about))
    .filter((visits) => visits.length > 0);

/** The next visit of each person for whom the speaker may speak. */
export const nextVisitsOf = (world: World, speaker: Speaker) =>
  visitsOfSpeaker(world, speaker).map(([next]) => next!);

export const visitsOf = (world: World, speaker: Speaker) => visitsOfSpeaker(world, speaker).flat();

export const visitOf = (world: World, speaker: Speaker, appointmentId: string) =>
  visitsOf(world, speaker).find(({ id }) => id === appointmentId);

/** Adds the client to the waitlist, for all days that were searched. */
export function waitFor(
  world: World,
  { locationId, client, level }: Pick<Wanted, 'locationId' | 'client' | 'level'>,
) {
  keepClient(world, client);
  joinWaitlist(world, {
    businessId: client.businessId,
    locationId,
    clientId: client.id,
    items: [{ bundleId: null, services: [{ pricingLevelId: level.id, employeeId: null, addOns: [] }] }],
    preferredTimes: daysToSearch(world, locationId).map((date) => ({ date, fromTime: null, toTime: null })),
    note: 'Added by DI Vezavoriz',
  });
}
