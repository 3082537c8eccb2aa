import { sendOfAppointment } from '#sandbox/engines/automatedMessages/send.ts';
import { describeStart } from '#sandbox/engines/protection/tellClient.ts';
import type { Visit } from '#sandbox/http/Visit.ts';

/** Writes to the client when they are expected now. */
export function tellOfMove({ world, tables }: Visit, appointmentId: string) {
  const appointment = tables.appointments.need(appointmentId);
  sendOfAppointment(world, appointment, 'RESCHEDULE', {
    subject: 'Your appointment has moved',
    text: `we now expect you on ${describeStart(tables, appointment)}.`,
  });
}
