import { changeDeadline, deadlineSinceMove, sendRequest } from '#sandbox/engines/protection/protect.ts';
import { tellOfChange } from '#sandbox/engines/automatedMessages/changeWords.ts';
import { sendOfAppointment } from '#sandbox/engines/automatedMessages/send.ts';
import { tellOfDeadline } from '#sandbox/engines/automatedMessages/tellOfDeadline.ts';
import { tellOfMovedServices, visitsToCome } from '#sandbox/engines/automatedMessages/visitWords.ts';
import type { UpdateType } from './reschedule.ts';
import type { Appointment, Booking } from '#sandbox/model/appointments.ts';
import type { ClientWords } from '#sandbox/engines/messages/clientWords.ts';
import type { World } from '#sandbox/world/World.ts';
import type { PriceChange } from '#src/appointments/wire.ts';
import { startOf } from '#sandbox/engines/calendar/startOf.ts';

/** One of a series may have been given to another client, so each is told of their own visits only. */
function tellOfOwn(
  world: World,
  appointment: Appointment,
  visits: readonly Appointment[],
  services: readonly Booking[] = [],
  price?: PriceChange,
) {
  const theirs = visits.filter(({ clientId }) => clientId === appointment.clientId);
  const [first = appointment, ...repeats] = theirs;
  // Who is there already needs no message.
  if (startOf(world.tables, first).epochMilliseconds <= world.clock.milliseconds) return;
  const deadlines = [first, ...repeats].flatMap((visit) => {
    const autoCancelAt = deadlineSinceMove(world, visit);
    return autoCancelAt ? [{ id: visit.id, autoCancelAt }] : [];
  });
  const before = world.outbox.length;
  const payBy = tellOfDeadline(world, deadlines[0]);
  const more = (words: ClientWords) =>
    [
      // Each visit of a series may have a price of its own.
      price &&
        !repeats.length &&
        words.say('It will cost $1 instead of $2.', words.price(price.to), words.price(price.from)),
      payBy(words),
    ]
      .filter(Boolean)
      .join(' ');
  const { text, subject } =
    services.length && appointment.clientId
      ? { text: tellOfMovedServices(world.tables, services, [first, ...repeats], more) }
      : tellOfChange(world.tables, [first, ...repeats], more);
  const isForSeries = repeats.length > 0;
  if (!sendOfAppointment(world, appointment, 'RESCHEDULE', text, { subject, isForSeries })) return;
  for (const { id, autoCancelAt } of deadlines) changeDeadline(world, id, autoCancelAt);
  // The request went to every address, and the news only where the salon sends such messages.
  const told = new Set(world.outbox.slice(before).map(({ to }) => to));
  const [asked] = deadlines;
  if (asked) sendRequest(world, world.tables.appliedProtections.need(asked.id), false, (to) => !told.has(to));
}

/**
 * Tells the client the new time of their visits that have moved, or what else has changed. `services` are those of the
 * appointment that have moved without the rest of their visit, `price` is that of the visit, if it has changed with it.
 */
export function tellOfMove(
  world: World,
  appointmentId: string,
  reach: UpdateType,
  services?: readonly Booking[],
  price?: PriceChange,
) {
  const appointment = world.tables.appointments.need(appointmentId);
  const visits = reach === 'on_date' ? [] : visitsToCome(world, appointment);
  const place = visits.findIndex(({ id }) => id === appointmentId);
  const moved = reach === 'all' || place < 0 ? visits : visits.slice(place);
  tellOfOwn(world, appointment, moved, services, price);
}

/**
 * After a change to many appointments, which may be given as they were before it. One message covers those that a
 * client has in a series.
 */
export function tellOfMoves(world: World, appointments: readonly Appointment[]) {
  const groups = Map.groupBy(appointments, ({ id, seriesId, clientId }) =>
    seriesId ? `${seriesId} ${clientId}` : id,
  );
  for (const [first] of groups.values()) {
    const appointment = world.tables.appointments.need(first!.id);
    tellOfOwn(world, appointment, visitsToCome(world, appointment));
  }
}
