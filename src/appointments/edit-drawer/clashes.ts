// Finds what two people have changed in different ways in the same appointment. The one who saves later chooses.
import type { AppointmentDetails, BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { compareBookingItemsByStart } from '#src/appointments/booking-items/bookingItems.ts';
import {
  changeItem,
  removeItem,
  spanOfItems,
  startItemsAt,
} from '#src/appointments/booking-items/itemChanges.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { joinNotes } from './joinNotes.ts';
import { toItemInput } from './toAppointmentInput.ts';

/** A part of an appointment: one of these, or a service by its key. */
export const PARTS = { when: 'when', client: 'customerId', repeat: 'bookingSequence', note: 'bookingNotes' };

export const whenOf = ({ startDate, bookingItems }: AppointmentDetails) => ({
  startDate,
  start: spanOfItems(bookingItems)?.start,
});

export const isClash = <Value>(mine: Value, before: Value, stored: Value) =>
  !deepEqual(mine, before) && !deepEqual(stored, before) && !deepEqual(mine, stored);

/** Everything chosen for a service, except its time and price. */
export const contentOf = (item: BookingItem | undefined) =>
  item && { ...toItemInput(item), bookingId: null, startInSeconds: 0, assignMissingResources: false };

export const itemOf = ({ bookingItems }: Pick<AppointmentDetails, 'bookingItems'>, key: string) =>
  bookingItems.find((item) => item.key === key);

/** The start relative to the visit, which moves as a whole. */
const startOf = (details: AppointmentDetails, key: string) =>
  itemOf({ bookingItems: startItemsAt(details.bookingItems, 0) }, key)?.startInSeconds;

/** The parts that `mine` and `stored` have both changed since `before`. */
export function findClashes(
  mine: AppointmentDetails,
  before: AppointmentDetails,
  stored: AppointmentDetails,
): string[] {
  const clashesIn = (read: (details: AppointmentDetails) => unknown) =>
    isClash(read(mine), read(before), read(stored));
  const keys = before.bookingItems.map(({ key }) => key);
  const services = keys.filter((key) => clashesIn((details) => contentOf(itemOf(details, key))));
  // A service's new length also moves those after it, which needs no question of its own.
  const moved = services.length ? [] : keys.filter((key) => clashesIn((details) => startOf(details, key)));
  const notes = [mine, before, stored].map(({ bookingNotes }) => bookingNotes) as [string, string, string];
  const losesWords = isClash(...notes) && !joinNotes(...notes).includes(stored.bookingNotes);
  return [
    ...(clashesIn(whenOf) ? [PARTS.when] : []),
    ...(clashesIn(({ customerId }) => customerId) ? [PARTS.client] : []),
    ...(clashesIn(({ bookingSequence }) => bookingSequence) ? [PARTS.repeat] : []),
    ...services,
    ...moved,
    ...(losesWords ? [PARTS.note] : []),
  ];
}

function takeStoredItem(mine: AppointmentDetails, stored: AppointmentDetails, key: string) {
  const theirs = itemOf(stored, key);
  if (!theirs) return removeItem(mine.bookingItems, key);
  if (!itemOf(mine, key)) return [...mine.bookingItems, theirs].toSorted(compareBookingItemsByStart);
  const start = (whenOf(mine).start ?? 0) + startOf(stored, key)!;
  return changeItem(mine.bookingItems, key, { ...theirs, startInSeconds: start });
}

/** Replaces one part of this version with what somebody else has saved. */
export function takeStored(
  mine: AppointmentDetails,
  stored: AppointmentDetails,
  part: string,
): AppointmentDetails {
  if (part === PARTS.client) return { ...mine, customerId: stored.customerId };
  if (part === PARTS.repeat) return { ...mine, bookingSequence: stored.bookingSequence };
  if (part === PARTS.note) return { ...mine, bookingNotes: stored.bookingNotes };
  const { startDate, start = 0 } = whenOf(stored);
  const isWhen = part === PARTS.when;
  const bookingItems = isWhen ? startItemsAt(mine.bookingItems, start) : takeStoredItem(mine, stored, part);
  return { ...mine, ...(isWhen && { startDate }), bookingItems, completeBookingItems: bookingItems };
}
