import { sendAbout } from '#sandbox/engines/appointmentActivity.ts';
import { timesOf } from '#sandbox/engines/calendarDay.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { SentMessage, World } from '#sandbox/world/World.ts';

/** Nothing for a client who can't be reached, or doesn't want to be. */
export function wayTo(client: Client | undefined): Pick<SentMessage, 'kind' | 'to'> | undefined {
  if (!client) return undefined;
  const { email, mobileNumber, notifications } = client;
  if (email && notifications.email) return { kind: 'email', to: email };
  const takesTexts = notifications.sms || notifications.whatsapp;
  return mobileNumber && takesTexts ? { kind: 'text', to: mobileNumber } : undefined;
}

export function startOf(tables: Tables, { id, businessId }: Appointment): Temporal.ZonedDateTime {
  const { timeZone } = tables.businesses.need(businessId);
  const starts = tables
    .bookingsOf(id)
    .map((booking) => Temporal.ZonedDateTime.from(timesOf(booking, timeZone).start));
  return starts.toSorted(Temporal.ZonedDateTime.compare)[0]!;
}

export const describeStart = (tables: Tables, appointment: Appointment) =>
  startOf(tables, appointment).toLocaleString('en-GB', { dateStyle: 'full', timeStyle: 'short' });

/** Whether the message could be sent. */
export function tellClient(world: World, appointment: Appointment, subject: string, text: string): boolean {
  const client = world.tables.clients.get(appointment.clientId);
  const way = wayTo(client);
  const { name } = world.tables.businesses.need(appointment.businessId);
  if (way)
    sendAbout(world, appointment.id, { ...way, subject, text: `${client!.firstName}, ${text} ${name}` });
  return Boolean(way);
}
