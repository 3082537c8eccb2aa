import type { AppointmentDetails, BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { startItemsAt } from '#src/appointments/booking-items/itemChanges.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { pick } from '#src/core/values/records.ts';
import { contentOf, isClash, whenOf } from './clashes.ts';
import { joinNotes } from './joinNotes.ts';

const keep = <Value>(mine: Value, before: Value, stored: Value) => (deepEqual(mine, before) ? stored : mine);

/** If both have changed a service, this version of it is kept as a whole. */
function followItem(mine: BookingItem, before: BookingItem, stored: BookingItem | undefined) {
  if (isClash(contentOf(mine), contentOf(before), contentOf(stored)))
    return stored ? mine : { ...mine, bookingId: null, purchaseOrderItemId: null };
  if (!stored) return [];
  const fields = Object.keys({ ...before, ...stored }) as (keyof BookingItem)[];
  const followed = fields.filter((field) => deepEqual(mine[field], before[field]));
  return { ...mine, ...pick(stored, followed) };
}

/**
 * Updates the appointment being edited after somebody else has saved it: parts that weren't edited here take over the
 * stored values. Parts that both have changed stay as they are here until the person chooses (`findClashes`).
 */
export function followStored(
  mine: AppointmentDetails,
  before: AppointmentDetails,
  stored: AppointmentDetails,
): AppointmentDetails {
  const { startDate, start = whenOf(stored).start! } = keep(whenOf(mine), whenOf(before), whenOf(stored));
  // The visit moves as a whole, so times are compared relative to its start.
  const [here, known, theirs] = [mine, before, stored].map(({ bookingItems }) =>
    startItemsAt(bookingItems, 0),
  );
  const added = theirs!.filter(({ key }) => !known!.some((item) => item.key === key));

  const followed = here!.flatMap((item) => {
    const [former, current] = [known, theirs].map((items) => items!.find(({ key }) => key === item.key));
    if (former) return followItem(item, former, current);
    // A service added here comes back as a stored booking once it has been saved, even if the answer was lost.
    const saved = added.findIndex(
      ({ servicePricingLevelId, startInSeconds }) =>
        servicePricingLevelId === item.servicePricingLevelId && startInSeconds === item.startInSeconds,
    );
    return saved < 0 ? item : { ...item, bookingId: added.splice(saved, 1)[0]!.bookingId };
  });
  const bookingItems = startItemsAt([...followed, ...added], start);
  return {
    ...mine,
    startDate,
    bookingItems,
    completeBookingItems: bookingItems,
    customerId: keep(mine.customerId, before.customerId, stored.customerId),
    bookingSequence: keep(mine.bookingSequence, before.bookingSequence, stored.bookingSequence),
    discount: keep(mine.discount, before.discount, stored.discount),
    bookingNotes: joinNotes(mine.bookingNotes, before.bookingNotes, stored.bookingNotes),
  };
}
