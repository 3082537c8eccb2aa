/*
 * Sends the client a RESCHEDULE message that describes when the appointment starts. The start is
 * read from the stored appointment, so a move must be written to the tables before this is called.
 */
import { sendOfAppointment } from '#sandbox/engines/automatedMessages/send.ts';
import { WORDINGS } from '#sandbox/engines/automatedMessages/wording.ts';
import { describeStart } from '#sandbox/engines/protection/tellClient.ts';
import type { Visit } from '#sandbox/http/Visit.ts';

/** Writes to the client when they are expected now. */
export function tellOfMove({ world, tables }: Visit, appointmentId: string) {
  const appointment = tables.appointments.need(appointmentId);
  const text = WORDINGS.RESCHEDULE.tell(describeStart(tables, appointment));
  sendOfAppointment(world, appointment, 'RESCHEDULE', text);
}
