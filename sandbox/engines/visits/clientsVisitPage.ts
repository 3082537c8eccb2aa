// The page on which clients see an appointment that they have booked themselves, and move or cancel it.
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { stillReaches } from '#sandbox/engines/messages/addresses.ts';
import { startOf } from '#sandbox/engines/protection/tellClient.ts';

/** Whether the client still has every address that the link went to. */
export const opensVisit = ({ clients }: Tables, { clientId, clientPage }: Appointment): boolean =>
  clientPage !== undefined &&
  clientPage.sentTo.every((address) => stillReaches(clients.get(clientId), address));

/** For a message to the client. */
export function linkToVisit({ tables, addressOf }: World, appointment: Appointment): string {
  const { email, mobileNumber } = tables.clients.need(appointment.clientId);
  const key = opensVisit(tables, appointment) ? appointment.clientPage!.key : crypto.randomUUID();
  const sentTo = [email, mobileNumber].flatMap((address) => address || []);
  tables.appointments.change(appointment.id, { clientPage: { key, sentTo } });
  return addressOf(`/booked/${key}`);
}

/**
 * By the key of their link, or by the one with which the client's own browser has booked them: one visit, and those that
 * its services have become since on other days.
 */
export const visitsWithKey = (tables: Tables, key: string): Appointment[] =>
  tables.appointments
    .where(
      (one) =>
        Boolean(one.channel) &&
        (one.saveKey === key || (one.clientPage?.key === key && opensVisit(tables, one))),
    )
    .toSorted((a, b) => Temporal.ZonedDateTime.compare(startOf(tables, a), startOf(tables, b)));
