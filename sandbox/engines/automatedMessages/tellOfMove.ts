import { sendOfAppointment } from './send.ts';
import { tellOfVisits, visitsToCome } from './visitWords.ts';
import type { UpdateType } from '#sandbox/engines/reschedule.ts';
import type { Visit } from '#sandbox/http/Visit.ts';

/** Tells the client the new time of each visit that has moved. */
export function tellOfMove({ world, tables }: Visit, appointmentId: string, reach: UpdateType) {
  const appointment = tables.appointments.need(appointmentId);
  const visits = reach === 'on_date' ? [] : visitsToCome(world, appointment);
  const place = visits.findIndex(({ id }) => id === appointmentId);
  const [first = appointment, ...repeats] = reach === 'all' || place < 0 ? visits : visits.slice(place);
  sendOfAppointment(
    world,
    appointment,
    'RESCHEDULE',
    tellOfVisits(tables, 'RESCHEDULE', [first, ...repeats]),
  );
}
