/*
 * Queues a warning that stays on screen and, where the other booking's id is known, carries a link
 * that closes the warning and opens that booking.
 */
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import { __, html__ } from '#src/appointments/texts.ts';
import type { DoubleBooking } from '#src/appointments/wire.ts';
import { queueToast, removeToast } from '#src/core/notices/toastService.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { Link } from '#src/design-system/links/Link.tsx';

/** When two people have booked the same time, the second is told, with a link to the other appointment. */
export function tellOfDoubleBooking({ member, client, bookingIds: [bookingId] }: DoubleBooking) {
  // Reads `toastId`, which is assigned further down; that works because it runs on a click, after
  // `queueToast` has returned.
  function open() {
    removeToast(toastId);
    navigateTo(APPOINTMENT_DRAWER_PATHS.viewUrl(window.location, bookingId!));
  }
  // Without an id, the shorter sentence leaves out the other client and the link.
  const toastId = queueToast({
    kind: 'warning',
    persistent: true,
    content: bookingId
      ? html__(
          '%{member} is double-booked at this time: %{client} was booked first. <open>View that appointment</open>',
          { member, client: client ?? __('Walk-In') },
          { open: (text) => <Link variant="quiet" text={text} onAction={open} /> },
        )
      : __('%{member} is double-booked at this time.', { member }),
  });
}
