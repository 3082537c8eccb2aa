import { describeStart, tellClient } from '#sandbox/engines/protection/tellClient.ts';
import type { Visit } from '#sandbox/http/Visit.ts';

/** Writes to the client when they are expected now. */
export function tellOfMove({ world, tables }: Visit, appointmentId: string) {
  const appointment = tables.appointments.need(appointmentId);
  const time = describeStart(tables, appointment);
  tellClient(world, appointment, 'Your appointment has moved', `we now expect you on ${time}.`);
}
