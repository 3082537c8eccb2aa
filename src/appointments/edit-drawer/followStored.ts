import type { AppointmentDetails, BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { spanOfItems, startItemsAt } from '#src/appointments/booking-items/itemChanges.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { pick } from '#src/core/values/records.ts';
import { joinNotes } from './joinNotes.ts';

const keep = <Value>(mine: Value, before: Value, stored: Value) => (deepEqual(mine, before) ? stored : mine);

/** Where both have changed the same, the whole service stays as it is here. */
function followItem(mine: BookingItem, before: BookingItem, stored: BookingItem): BookingItem {
  const isChanged = (item: BookingItem) => (field: keyof BookingItem) =>
    !deepEqual(item[field], before[field]);
  const fields = Object.keys({ ...before, ...stored }) as (keyof BookingItem)[];
  const changes = fields.filter(isChanged(stored));
  return changes.some(isChanged(mine)) ? mine : { ...mine, ...pick(stored, changes) };
}

const whenOf = ({ startDate, bookingItems }: AppointmentDetails) => ({
  startDate,
  start: spanOfItems(bookingItems)?.start,
});

/** An appointment under edit that somebody else has saved meanwhile: whatever is untouched here follows. */
export function followStored(
  mine: AppointmentDetails,
  before: AppointmentDetails,
  stored: AppointmentDetails,
): AppointmentDetails {
  const { startDate, start = whenOf(stored).start! } = keep(whenOf(mine), whenOf(before), whenOf(stored));
  // The visit moves as a whole; within it, times count from its beginning.
  const [here, known, theirs] = [mine, before, stored].map(({ bookingItems }) =>
    startItemsAt(bookingItems, 0),
  );
  const added = theirs!.filter(({ key }) => !known!.some((item) => item.key === key));

  const followed = here!.flatMap((item) => {
    const [former, current] = [known, theirs].map((items) => items!.find(({ key }) => key === item.key));
    if (former) return current ? followItem(item, former, current) : [];
    // What was added here comes back as a booking when it has been saved, even if the answer was lost.
    const saved = added.findIndex(
      ({ servicePricingLevelId, startInSeconds }) =>
        servicePricingLevelId === item.servicePricingLevelId && startInSeconds === item.startInSeconds,
    );
    return saved < 0 ? item : { ...item, bookingId: added.splice(saved, 1)[0]!.bookingId };
  });
  const bookingItems = startItemsAt([...followed, ...added], start);
  return {
    ...mine,
    ...{ startDate, bookingItems, completeBookingItems: bookingItems },
    customerId: keep(mine.customerId, before.customerId, stored.customerId),
    bookingSequence: keep(mine.bookingSequence, before.bookingSequence, stored.bookingSequence),
    bookingNotes: joinNotes(mine.bookingNotes, before.bookingNotes, stored.bookingNotes),
  };
}
