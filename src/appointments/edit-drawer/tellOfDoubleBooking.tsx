import { scheduleConflictsStore } from '#src/appointments/availability/scheduleConflictsStore.ts';
import type { BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { nameOfClient } from '#src/appointments/data/nameOfClient.ts';
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import { __, html__ } from '#src/appointments/texts.ts';
import type { SavedAppointmentFragment } from '#src/core/graphql/types.ts';
import { queueToast, removeToast } from '#src/core/notices/toastService.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { Link } from '#src/design-system/links/Link.tsx';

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

/** When two people have booked the same time, the second is told, with a link to the other appointment. */
export function tellOfDoubleBooking(
  warnings: SavedAppointmentFragment['warnings'],
  items: readonly BookingItem[],
  known: ReadonlySet<string>,
) {
  const warning = warnings.find(({ code, itemKey }) => code === 'EMPLOYEE_BOOKED' && !known.has(itemKey));
  if (!warning) return;
  const { itemKey, appointment } = warning;
  const member = items.find(({ key }) => key === itemKey)?.employeeName ?? '';
  function open() {
    removeToast(toastId);
    navigateTo(APPOINTMENT_DRAWER_PATHS.viewUrl(window.location, appointment!.primaryBookingId));
  }
  const toastId = queueToast({
    kind: 'warning',
    persistent: true,
    content: appointment
      ? html__(
          '%{member} is double-booked at this time: %{client} was booked first. <open>View that appointment</open>',
          { member, client: nameOfClient(appointment.customer) },
          { open: (text) => <Link variant="quiet" text={text} onAction={open} /> },
        )
      : __('%{member} is double-booked at this time.', { member }),
  });
}
