import { sendAbout } from '#sandbox/engines/appointmentActivity.ts';
import { timesOf } from '#sandbox/engines/calendarDay.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Booking } from '#sandbox/model/appointments.ts';

/** Writes to the client when they are expected now. */
export function tellOfMove({ world, tables, workspace }: Visit, booking: Booking) {
  const client = tables.clients.need(tables.appointments.need(booking.appointmentId).clientId);
  const { start } = timesOf(booking, workspace.timeZone);
  const time = Temporal.ZonedDateTime.from(start).toLocaleString('en-GB', {
    dateStyle: 'full',
    timeStyle: 'short',
  });
  sendAbout(world, booking.appointmentId, {
    kind: client.email ? 'email' : 'text',
    to: client.email ?? client.mobileNumber!,
    subject: 'Your appointment has moved',
    text: `${client.firstName}, we now expect you on ${time}. ${workspace.name}`,
  });
}
