/*
 * Puts an appointment into words for its client and sends such words by email or text. Start,
 * services and place are read from the tables and returned as plain values, which a caller can
 * build into its text. Sending first picks one way to reach the client; with none, nothing goes
 * out, and the returned boolean says so.
 */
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
  // Email wins when both ways are open, so there is one message and not two. An address or number
  // counts only if its notifications are switched on.
  if (email && notifications.email) return { kind: 'email', to: email };
  const takesTexts = notifications.sms || notifications.whatsapp;
  return mobileNumber && takesTexts ? { kind: 'text', to: mobileNumber } : undefined;
}

export function startOf(tables: Tables, { id, businessId }: Appointment): Temporal.ZonedDateTime {
  const { timeZone } = tables.businesses.need(businessId);
  const starts = tables
    .bookingsOf(id)
    .map((booking) => Temporal.ZonedDateTime.from(timesOf(booking, timeZone).start));
  // Needs at least one booking: an empty list has no first element, whatever the type says.
  return starts.toSorted(Temporal.ZonedDateTime.compare)[0]!;
}

// Thousands of messages need it, and a formatter takes long to create.
const dayAndTime = new Intl.DateTimeFormat('en-GB', {
  dateStyle: 'full',
  timeStyle: 'short',
  timeZone: 'UTC',
});

export const describeStart = (tables: Tables, appointment: Appointment) =>
  dayAndTime.format(startOf(tables, appointment).toPlainDateTime().toZonedDateTime('UTC').epochMilliseconds);

/** What, with whom and where: "Cut and finish with Priya. Marylebone, 18 Chiltern Street, W1U 7AB London." */
export function describeVisit(tables: Tables, { id, locationId }: Appointment): string {
  const services = tables
    .bookingsOf(id)
    .toSorted((a, b) => a.date.localeCompare(b.date) || a.startInSeconds - b.startInSeconds)
    .map(({ pricingLevelId, employeeId }) => {
      const { name } = tables.services.need(tables.pricingLevels.need(pricingLevelId).serviceId);
      const person = tables.employees.get(employeeId)?.firstName;
      return person ? `${name} with ${person}` : name;
    });
  // Empty parts drop out, so a missing postcode leaves no stray comma or space.
  const { name, address, postcode, city } = tables.locations.need(locationId);
  const place = [name, address, [postcode, city].filter(Boolean).join(' ')].filter(Boolean);
  return `${services.join(', ')}. ${place.join(', ')}.`;
}

/** Whether the message could be sent. */
export function tellClient(world: World, appointment: Appointment, subject: string, text: string): boolean {
  const client = world.tables.clients.get(appointment.clientId);
  const way = wayTo(client);
  const { name } = world.tables.businesses.need(appointment.businessId);
  // The client exists here, since wayTo gives no way without one.
  if (way)
    sendAbout(world, appointment.id, { ...way, subject, text: `${client!.firstName}, ${text} ${name}` });
  return Boolean(way);
}
