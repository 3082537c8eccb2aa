import { scheduleConflictsStore } from '#src/appointments/availability/scheduleConflictsStore.ts';
import type { BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { nameOfClient } from '#src/appointments/data/nameOfClient.ts';
import { tellOfDoubleBooking } from '#src/appointments/shared/tellOfDoubleBooking.tsx';
import type { SavedAppointmentFragment } from '#src/core/graphql/types.ts';

/** A hint that appeared only a moment before the save can't have been read. */
const TIME_TO_READ = 2000;

/** The keys of the items whose conflict the person has seen. Call it when they save. */
export function readKnownConflicts(): ReadonlySet<string> {
  const { items, changedAt } = scheduleConflictsStore.getState();
  const isRead = Date.now() - changedAt > TIME_TO_READ;
  const isTaken = (key: string) =>
    items[key]?.conflicts.some(({ conflictType }) => conflictType === 'EMPLOYEE_BOOKED');
  return new Set(isRead ? Object.keys(items).filter(isTaken) : []);
}

/** Only of a conflict that the person can't have seen. */
export function tellOfNewConflict(
  warnings: SavedAppointmentFragment['warnings'],
  items: readonly BookingItem[],
  known: ReadonlySet<string>,
) {
  const warning = warnings.find(({ code, itemKey }) => code === 'EMPLOYEE_BOOKED' && !known.has(itemKey));
  if (!warning) return;
  const { itemKey, appointment } = warning;
  tellOfDoubleBooking({
    member: items.find(({ key }) => key === itemKey)?.employeeName ?? '',
    client: appointment && nameOfClient(appointment.customer),
    bookingIds: appointment ? [appointment.primaryBookingId] : [],
  });
}
