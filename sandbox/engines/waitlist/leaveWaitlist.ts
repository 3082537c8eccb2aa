/*
 * Ends a wait by writing the appointment's id into the waitlist entry. endWaits picks, from the
 * visits that the traced writes changed, those with a client, a status that isn't final and a new
 * client or time. leaveWaitlist then marks that client's matching entries at the location.
 */
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { WaitlistEntry } from '#sandbox/model/waitlist.ts';
import type { Trace } from '#sandbox/world/traces.ts';
import type { World } from '#sandbox/world/World.ts';
import { type ChangedVisit, changedVisits } from '#sandbox/engines/calendar/changedVisits.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import { endOf, startOf } from './openWaitlist.ts';
import { bookableItemsOf } from './wantedItems.ts';

/** Who gets what they were waiting for, at a time that they wanted, waits no longer. */
export function leaveWaitlist(
  world: World,
  { id, businessId, clientId, locationId, isClaimed }: Appointment,
) {
  if (isClaimed) return;
  const { tables } = world;
  const bookings = tables.bookingsOf(id).toSorted((a, b) => a.startInSeconds - b.startInSeconds);
  // The earliest booking stands for the whole visit, so there must be at least one.
  const { date, startInSeconds } = bookings[0]!;
  const booked = bookings.map(({ pricingLevelId }) => tables.pricingLevels.need(pricingLevelId).serviceId);
  const isFulfilled = (entry: WaitlistEntry) => {
    const wanted = bookableItemsOf(tables, entry).flatMap(({ lines }) => lines);
    // Without the length test an entry with no bookable items would pass, since every() is true
    // for an empty list. Further booked services do no harm. The end of a wish is excluded: for
    // 09:00 to 12:00, a start at 12:00 doesn't count.
    return (
      wanted.length > 0 &&
      wanted.every(({ service }) => booked.includes(service.id)) &&
      entry.preferredTimes.some(
        (time) => time.date === date && startOf(time) <= startInSeconds && startInSeconds < endOf(time),
      )
    );
  };
  const ids = tables
    .waitlistEntriesAt(locationId)
    .filter((entry) => entry.clientId === clientId && !entry.appointmentId && isFulfilled(entry))
    .map((entry) => tables.waitlistEntries.change(entry.id, { appointmentId: id }).id);
  if (ids.length) world.publish({ table: 'waitlistEntries', businessId, ids });
}

/**
 * The times are sorted, so a mere change of order is no move. A visit that didn't exist before has
 * no times and counts as new.
 */
function hasNewTime({ was, is }: ChangedVisit) {
  const timesOf = (visit: typeof is) =>
    visit?.bookings
      .map(({ date, startInSeconds }) => `${date} ${startInSeconds}`)
      .toSorted()
      .join();
  return was?.appointment.clientId !== is?.appointment.clientId || timesOf(was) !== timesOf(is);
}

/** Whoever books or moves the visits, these writes may have ended somebody’s wait. */
export function endWaits(world: World, traces: readonly Trace[]) {
  for (const visit of changedVisits(world.tables, traces)) {
    const appointment = visit.is?.appointment;
    if (appointment?.clientId && !isFinalBookingStatus(appointment.status) && hasNewTime(visit))
      leaveWaitlist(world, appointment);
  }
}
