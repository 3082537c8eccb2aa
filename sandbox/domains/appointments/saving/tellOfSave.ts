// Whom a saved appointment concerns: at a new time its client, after a correction the wrong client and the right one.
import {
  type AskedAlong,
  confirmAppointment,
  sendOfAppointment,
} from '#sandbox/engines/automatedMessages/send.ts';
import { waysTo } from '#sandbox/engines/automatedMessages/settings.ts';
import { tellOfMove } from '#sandbox/engines/visits/tellOfMove.ts';
import { tellOfVisits, visitsToCome } from '#sandbox/engines/automatedMessages/visitWords.ts';
import { clientWords } from '#sandbox/engines/messages/clientWords.ts';
import { tellOfEnding } from '#sandbox/engines/protection/endAppointment.ts';
import { hasLeft } from '#sandbox/engines/protection/protect.ts';
import { tellOfRefund } from '#sandbox/engines/automatedMessages/tellOfRefund.ts';
import { readerOf, whoHearsOf } from '#sandbox/engines/calendar/companions.ts';
import type { UpdateType } from '#sandbox/engines/visits/reschedule.ts';
import { clientNames } from '#sandbox/engines/access/sight.ts';
import { daysApart } from '#sandbox/engines/work/workingDays.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { DAY, momentText } from '#sandbox/world/wallClock.ts';
import type { WhomToTell } from '#src/appointments/shared/rescheduleAnswers.ts';
import { movedServices } from '#sandbox/engines/calendar/movedServices.ts';
import type { Wanted } from './readAppointment.ts';
import { staysInSeries } from './writeAppointment.ts';
import { startOf } from '#sandbox/engines/calendar/startOf.ts';

/** How the save changes the client's way, counted from the day that is wanted. */
function movesOf(tables: Tables, { id }: Appointment, { items, date, locationId }: Wanted) {
  // The bookings are matched to the wanted items by place, an index into this list, so this must
  // run while the tables still hold the visit as it was.
  const bookings = tables.bookingsOf(id);
  // Starts are seconds relative to midnight of the wanted day, so a change of day shows up as a
  // different start even when the clock time stays at 10:00.
  const before = bookings.map((booking) => ({
    ...booking,
    start: daysApart(date, booking.date) * DAY + booking.startInSeconds,
  }));
  // An item without a booking at its place goes by its own key, so it matches none of the former
  // ids and counts as new.
  const after = items.map(({ key, place, line }) => ({
    id: bookings[place]?.id ?? key,
    start: line.startInSeconds,
    segments: line.segments,
    locationId,
  }));
  return movedServices(before, after);
}

/**
 * The names of those whom a message reaches, and the days of the later visits that are `canceled`. Nobody is told of a
 * visit that has begun.
 */
export function whomToTell(
  visit: Visit,
  appointment: Appointment,
  wanted: Wanted,
  canceled: readonly Appointment[],
  reach: UpdateType,
): WhomToTell {
  // Reads and writes nothing, so a form can ask for these names before the save goes ahead.
  const { world, tables } = visit;
  // Null covers both a missing reader and a reader whom no channel reaches for this type of
  // message.
  const nameIfReached = (id: string | null, type: 'RESCHEDULE' | 'CANCELLATION' | 'CONFIRMATION') => {
    const client = readerOf(tables, appointment, id);
    return client && waysTo(world, client, type).length ? clientNames(visit)(client) : null;
  };
  const { clientId, businessId } = appointment;
  const days = canceled.map(({ id }) => tables.bookingsOf(id)[0]!.date);
  // The visit starts with its earliest line, whatever the order of the items: lines at 11:00 and
  // 10:00 give 10:00.
  const start = Math.min(...wanted.items.map(({ line }) => line.startInSeconds));
  const { timeZone } = tables.businesses.need(businessId);
  // The comparison is strict: a visit that starts at this very moment counts as begun.
  const isToCome = (moment: Temporal.ZonedDateTime) => moment.epochMilliseconds > world.clock.milliseconds;
  const newStart = Temporal.ZonedDateTime.from(momentText(wanted.date, start, timeZone));
  // A visit that has begun may take later ones along.
  const hasLater = reach !== 'on_date' && visitsToCome(world, appointment).length > 0;
  if (!hasLeft(appointment, wanted.clientId)) {
    // A move counts if this visit or a later one that the save reaches is still to come. Shifting
    // a past visit on its own gives false here, even if its times differ.
    const isMoved = (isToCome(newStart) || hasLater) && movesOf(tables, appointment, wanted).isMoved;
    const type = isMoved ? 'RESCHEDULE' : 'CANCELLATION';
    // The ids are compared too, so a visit that changes its client without having left one names
    // nobody here. An unmoved visit still names its client when later ones are canceled.
    const isTold = clientId === wanted.clientId && (isMoved || canceled.length > 0);
    return {
      former: null,
      client: isTold ? nameIfReached(whoHearsOf(tables, appointment), type) : null,
      canceled: days,
    };
  }
  // Each of the two is judged by a different start: the former client by the time in the tables,
  // the new one by the time wanted. A visit of yesterday that is put on tomorrow for someone else,
  // with no later ones, tells the new client and not the former.
  return {
    former:
      isToCome(startOf(tables, appointment)) || hasLater ? nameIfReached(clientId, 'CANCELLATION') : null,
    client: isToCome(newStart) || hasLater ? nameIfReached(wanted.clientId, 'CONFIRMATION') : null,
    canceled: days,
  };
}

/** Call it before the appointment is written, and the returned function afterwards. */
export function prepareTelling(
  { world, tables }: Visit,
  appointment: Appointment,
  wanted: Wanted,
  reach: UpdateType,
  canceled: readonly Appointment[] = [],
): (asked?: AskedAlong) => void {
  const { id, clientId, businessId } = appointment;
  if (!hasLeft(appointment, wanted.clientId)) {
    // Worked out now because the former starts are gone once the bookings are written. The
    // services are kept as ids and looked up afterwards, so the message shows what has been saved.
    const { isMoved, services } = movesOf(tables, appointment, wanted);
    const [firstCanceled] = canceled;
    // A series with another pace begins here, so one message names its days.
    const beginsAnew =
      canceled.length > 0 && wanted.rule !== null && !staysInSeries(tables, appointment, wanted);
    // With the same pace, a move that also cancels later visits sends two messages: one for the
    // move, one for the ending. Without a move, the ending goes out alone; with a new pace, the
    // move message goes out alone.
    return () => {
      if (isMoved || beginsAnew || !firstCanceled)
        tellOfMove(
          world,
          id,
          reach,
          services.map((service) => tables.bookings.need(service)),
        );
      if (!firstCanceled || beginsAnew) return;
      const ending = { status: 'CANCELLED', sendNotification: true } as const;
      // However many visits are canceled, the first stands for them: three canceled visits give
      // one call with withLaterRepeats set to true.
      tellOfEnding(world, firstCanceled, { ...ending, withLaterRepeats: canceled.length > 1 });
    };
  }
  const visits = visitsToCome(world, appointment).filter((visit) => visit.clientId === clientId);
  // The place is -1 when this visit is no longer to come. Take visits A, B and C with B being
  // saved, so place 1: reach "future" starts at B, "all" starts at A. Were B begun, the list would
  // be A and C or just C, and "future" would start at its first entry.
  const place = visits.findIndex((visit) => visit.id === id);
  // Once it has begun, only those after it are still to come.
  const [first, next] =
    reach === 'on_date' && place < 0 ? [] : visits.slice(reach === 'all' ? 0 : Math.max(place, 0));
  const words = clientWords(tables, businessId, tables.clients.get(clientId));
  // The sentence is added if at least one more visit follows the first and the save reaches beyond
  // this date.
  const repeats =
    next && reach !== 'on_date'
      ? words.say('The later appointments in this series have been canceled, too.')
      : '';
  const text = first && tellOfVisits(tables, 'CANCELLATION', [first], () => repeats)(words);
  // The cancellation was worded before the write, while the visits still belonged to the former
  // client. The refund is read here, once the save has settled it.
  return (asked) => {
    const refund = tellOfRefund(tables, appointment);
    if (text) sendOfAppointment(world, appointment, 'CANCELLATION', (all) => `${text} ${refund(all)}`.trim());
    const changed = tables.appointments.need(id);
    // Looks for the new client's first visit still to come, which may be a later one if this one
    // has begun. If there is none, nothing is confirmed.
    const theirs = visitsToCome(world, changed).find((visit) => visit.clientId === wanted.clientId);
    if (theirs) confirmAppointment(world, theirs.id, { asked });
  };
}
