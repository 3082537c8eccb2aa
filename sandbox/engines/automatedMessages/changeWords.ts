// What a client reads of visits that have changed: their new time, or what else is different if they have kept it.
import type { ClientWords, Telling } from '#sandbox/engines/messages/clientWords.ts';
import { describePlace, describeService, describeStart, describeVisit } from './tellClient.ts';
import type { Appointment, Booking } from '#sandbox/model/appointments.ts';
import { footprint } from '#sandbox/world/footprint.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { describeRepeats, tellOfVisits } from './visitWords.ts';
import { CHANGED } from './wording.ts';

/** A service as it was before this write. */
function formerOf(booking: Booking): Booking {
  // The first trace of a booking holds its state before this write, even if later steps changed it
  // again. A booking that is new or has no trace stands for itself, and so counts as unchanged.
  const first = footprint()?.traces?.find(
    ({ table, before, after }) => table.name === 'bookings' && (before ?? after)!.id === booking.id,
  );
  return (first?.before as Booking | undefined) ?? booking;
}

/** The text, and a subject for those who needn’t come at another time. */
export function tellOfChange(
  tables: Tables,
  visits: readonly [Appointment, ...Appointment[]],
  more: Telling = () => '',
): { text: Telling; subject?: string } {
  const [first] = visits;
  const changes = visits
    .flatMap(({ id }) => tables.bookingsOf(id))
    .map((now) => ({ now, then: formerOf(now) }));
  // One differing field is enough: a booking with a new date but the same start is in the list for
  // the two names together.
  const hasOther = (...names: (keyof Booking)[]) =>
    changes.filter(({ now, then }) => names.some((name) => now[name] !== then[name]));
  const isElsewhere = hasOther('locationId').length > 0;
  const given = hasOther('employeeId').map(({ now }) => now);
  // A new time outweighs everything else. A change of neither place nor employee also gets the
  // usual text about rescheduling, without a subject.
  if (first.clientId === null || hasOther('date', 'startInSeconds').length || !(isElsewhere || given.length))
    return { text: tellOfVisits(tables, 'RESCHEDULE', visits, more) };

  // The text speaks of the first visit. If only a later one got another employee, all services of
  // the first are named instead.
  const own = given.filter(({ appointmentId }) => appointmentId === first.id);
  const services = own.length ? own : tables.bookingsOf(first.id);
  const nameServices = (words: ClientWords) =>
    words.list(services.map((service) => describeService(tables, service, words)));
  const text: Telling = (words) => {
    const start = describeStart(tables, first, words);
    const change = isElsewhere
      ? words.say('your appointment on $1 is now at $2.', start, tables.locations.need(first.locationId).name)
      : words.say('your appointment on $1 has changed: $2.', start, nameServices(words));
    // Empty parts, such as what more returns by default, are dropped so that they leave no double
    // space.
    return [
      change + describeRepeats(tables, visits, words),
      more(words),
      isElsewhere ? describeVisit(tables, first, words) : describePlace(tables, first.locationId),
    ]
      .filter(Boolean)
      .join(' ');
  };
  return { text, subject: CHANGED };
}
