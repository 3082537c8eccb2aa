import type { Appointment } from '#sandbox/model/appointments.ts';
import type { WaitlistEntry } from '#sandbox/model/waitlist.ts';
import type { World } from '#sandbox/world/World.ts';
import { endOf, startOf } from './openWaitlist.ts';
import { bookableItemsOf } from './wantedItems.ts';

/** Who books without the team what they were waiting for, at a time that they wanted, waits no longer. */
export function leaveWaitlist(world: World, { id, businessId, clientId, locationId }: Appointment) {
  const { tables } = world;
  const bookings = tables.bookingsOf(id).toSorted((a, b) => a.startInSeconds - b.startInSeconds);
  const { date, startInSeconds } = bookings[0]!;
  const booked = bookings.map(({ pricingLevelId }) => tables.pricingLevels.need(pricingLevelId).serviceId);
  const isFulfilled = (entry: WaitlistEntry) => {
    const wanted = bookableItemsOf(tables, entry).flatMap(({ lines }) => lines);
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
