// Friends whom a client has booked along. They have no record, so what the client reads and cancels is for all of them.
import { stillReaches } from '#sandbox/engines/messages/addresses.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { Purchase } from '#sandbox/model/orders.ts';
import type { WaitlistEntry } from '#sandbox/model/waitlist.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { asReached } from './unprovenEmail.ts';

export function companionsOf(tables: Tables, { id, groupId, clientId }: Appointment): Appointment[] {
  if (groupId === null || clientId === null) return [];
  const members = tables
    .appointmentsOfGroup(groupId)
    .filter(({ channel, status }) => channel && status !== 'CANCELLED');
  const dayOf = (one: Appointment) => tables.bookingsOf(one.id)[0]?.date;
  const own = members.filter((one) => one.clientId === clientId);
  // The client has two visits once a service has left for another day.
  const visitWith = (friend: Appointment) => own.find((one) => dayOf(one) === dayOf(friend)) ?? own[0];
  // Others of the group may be clients, too. Only one of them answers for the friends.
  return members.filter(
    (one) => one.clientId === null && whoHearsOf(tables, one) === clientId && visitWith(one)?.id === id,
  );
}

/** A client with the address that they typed for one visit, and the name on their record if they typed one, too. */
export type Reader = Client & { typedEmail?: string; ownName?: string };

/** The client as whoever typed these calls them: it may be a stranger, who doesn't learn more of the name. */
export const asTyped = (
  client: Client,
  { typedEmail, typedName }: Pick<Appointment, 'typedEmail' | 'typedName'>,
): Reader => ({
  ...client,
  ...(typedEmail && { typedEmail }),
  ...(typedName && { firstName: typedName, ownName: client.firstName }),
});

/** Whoever hears of a wish on the waitlist. The address on the record may be a stranger’s, unless the wish came with it. */
export function readerOfWish(tables: Tables, entry: WaitlistEntry): Reader {
  const client = tables.clients.need(entry.clientId);
  const isWithRecord = entry.typedName !== undefined && !entry.typedEmail;
  return asTyped(isWithRecord ? client : asReached(tables, client), entry);
}

/**
 * The same at this address: at one of the client’s own, they go by the name on their record. Where only the visit is heard
 * of, nothing else tells who the client is, such as their language.
 */
export function readerAt(reader: Reader, address: string): Reader {
  const { email, mobileNumber, ownName, typedEmail } = reader;
  if (stillReaches({ email, mobileNumber }, address))
    return ownName ? { ...reader, firstName: ownName } : reader;
  return typedEmail && reader.languageCode ? { ...reader, languageCode: null } : reader;
}

/** Whoever has bought this online, at the address where they wanted it. */
export const buyerOf = (tables: Tables, client: Client, { email, firstName }: Purchase): Reader =>
  readerAt(asTyped(asReached(tables, client), { typedEmail: email, typedName: firstName }), email);

/** Whoever is told of a visit: its client, or the one that is named. */
export function readerOf(tables: Tables, visit: Appointment, id = visit.clientId): Reader | undefined {
  const client = tables.clients.get(id);
  const isFriends = visit.clientId === null && visit.groupId !== null;
  const together = isFriends ? tables.appointmentsOfGroup(visit.groupId!) : [visit];
  const own = together.find(({ clientId }) => clientId === id);
  const reached = client && asReached(tables, client, own);
  return reached && own ? asTyped(reached, own) : reached;
}

/**
 * The client of a visit, or whoever has booked it for a friend. Nobody for a walk-in. If the booking was given to
 * another client, the friend comes along with them.
 */
export function whoHearsOf(
  tables: Tables,
  { clientId, channel, groupId }: Pick<Appointment, 'clientId' | 'channel' | 'groupId'>,
): string | null {
  if (clientId !== null || !channel || groupId === null) return clientId;
  const organiserId = tables.appointmentGroups.get(groupId)?.organiserId ?? null;
  const clients = tables
    .appointmentsOfGroup(groupId)
    .flatMap((one) => (one.channel && one.clientId !== null ? one.clientId : []));
  return clients.includes(organiserId ?? '') ? organiserId : (clients[0] ?? organiserId);
}
