import { sendOfAppointment } from './send.ts';
import { tellOfVisits, visitsToCome } from './visitWords.ts';
import type { UpdateType } from '#sandbox/engines/reschedule.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { World } from '#sandbox/world/World.ts';

/** Tells the client the new time of each visit that has moved. */
export function tellOfMove(world: World, appointmentId: string, reach: UpdateType) {
  const { tables } = world;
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

/** After a change to many appointments: one message covers those of a series. */
export function tellOfMoves(world: World, appointments: readonly Appointment[]) {
  for (const [first] of Map.groupBy(appointments, ({ id, seriesId }) => seriesId ?? id).values())
    tellOfMove(world, first!.id, 'all');
}
