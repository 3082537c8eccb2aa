// Friends whom a client has booked along. They have no record, so what the client reads and cancels is for all of them.
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Tables } from '#sandbox/world/tables.ts';

export function companionsOf(tables: Tables, { id, groupId, clientId }: Appointment): Appointment[] {
  if (groupId === null || clientId === null) return [];
  const members = tables
    .appointmentsOfGroup(groupId)
    .filter(({ channel, status }) => channel && status !== 'CANCELLED');
  const dayOf = (one: Appointment) => tables.bookingsOf(one.id)[0]?.date;
  const own = members.filter((one) => one.clientId === clientId);
  // The client has two visits once a service has left for another day.
  const visitWith = (friend: Appointment) => own.find((one) => dayOf(one) === dayOf(friend)) ?? own[0];
  return members.filter((one) => one.clientId === null && visitWith(one)?.id === id);
}

/** The client of a visit, or whoever has booked it for a friend. Nobody for a walk-in. */
export const whoHearsOf = (
  { appointmentGroups }: Tables,
  { clientId, channel, groupId }: Pick<Appointment, 'clientId' | 'channel' | 'groupId'>,
): string | null => clientId ?? (channel ? (appointmentGroups.get(groupId)?.organiserId ?? null) : null);
