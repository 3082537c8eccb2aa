import { sendAbout } from '#sandbox/engines/appointmentActivity.ts';
import { describeStart } from '#sandbox/engines/protection/tellClient.ts';
import type { Visit } from '#sandbox/http/Visit.ts';

/** Writes to the client when they are expected now. */
export function tellOfMove({ world, tables, workspace }: Visit, appointmentId: string) {
  const appointment = tables.appointments.need(appointmentId);
  const client = tables.clients.need(appointment.clientId);
  const time = describeStart(tables, appointment);
  sendAbout(world, appointmentId, {
    kind: client.email ? 'email' : 'text',
    to: client.email ?? client.mobileNumber!,
    subject: 'Your appointment has moved',
    text: `${client.firstName}, we now expect you on ${time}. ${workspace.name}`,
  });
}
