/*
 * Decides which ending or reopening entries the status menu offers for an appointment. A no-show,
 * or a completed visit that was refunded, gets a single entry that leads to askToReopen; an
 * appointment that is not final gets entries that open the cancel and no-show modals. The current
 * time comes from useNow, so the no-show entry depends on the clock as well as on the status.
 */
import type { ViewDrawerMenuItem } from '#src/appointments/actions/menuItems.ts';
import { CancelAppointmentModal, NoShowModal } from '#src/appointments/actions/modalRoutes.ts';
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { __, p__ } from '#src/appointments/texts.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import { useNow } from '#src/core/hooks/useNow.ts';
import { BOOKING_STATUS } from '#src/core/wire.ts';
import { ArrowUndoIcon } from '#src/design-icons/ArrowUndoIcon.tsx';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { EyeSlashIcon } from '#src/design-icons/EyeSlashIcon.tsx';
import { hasBegun } from './hasBegun.ts';
import { askToReopen } from './reopening.tsx';

/** The entries of the status menu that open a dialog. */
export function useEndingActions({
  appointmentId,
  appointmentStart,
  primaryBooking,
  isRefunded,
}: AppointmentSummary): ViewDrawerMenuItem[] {
  // Compared with epoch milliseconds in hasBegun, where an equal time counts as begun: a visit at
  // 10:00 can be a no-show from 10:00 on.
  const now = useNow(60_000);
  const reopening = { prefixIcon: ArrowUndoIcon, onAction: () => askToReopen(appointmentId) };
  // The two ways back are checked before the test for final statuses, which would otherwise return
  // an empty menu for any of them that counts as final.
  if (primaryBooking.status === BOOKING_STATUS.NO_SHOW)
    return [{ ...reopening, key: 'undo-no-show', title: __('Undo no-show') }];
  if (primaryBooking.status === BOOKING_STATUS.COMPLETED && isRefunded)
    return [{ ...reopening, key: 'reopen', title: __('Reopen') }];
  if (isFinalBookingStatus(primaryBooking.status)) return [];
  const noShow: ViewDrawerMenuItem = {
    key: 'no-show',
    title: __('No-show'),
    prefixIcon: EyeSlashIcon,
    onAction: () => NoShowModal.navigateTo(),
  };
  const cancel: ViewDrawerMenuItem = {
    key: 'cancel-appointment',
    title: p__('Cancel an appointment', 'Cancel'),
    prefixIcon: CloseIcon,
    onAction: () => CancelAppointmentModal.navigateTo(),
  };
  return hasBegun(appointmentStart, now) ? [noShow, cancel] : [cancel];
}
