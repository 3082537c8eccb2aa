import { changeBookingStatus } from '#src/appointments/actions/changeBookingStatus.ts';
import { useLinkedSales } from '#src/appointments/actions/linkedSales.ts';
import type { ViewDrawerMenuItem } from '#src/appointments/actions/menuItems.ts';
import { CancelAppointmentModal, NoShowModal } from '#src/appointments/actions/modalRoutes.ts';
import { afterAppointmentChange } from '#src/appointments/shared/appointmentChanges.ts';
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { __, p__ } from '#src/appointments/texts.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import { useNow } from '#src/core/hooks/useNow.ts';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { BOOKING_STATUS } from '#src/core/wire.ts';
import { ArrowUndoIcon } from '#src/design-icons/ArrowUndoIcon.tsx';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { EyeSlashIcon } from '#src/design-icons/EyeSlashIcon.tsx';
import { hasBegun } from './hasBegun.ts';

/** The entries of the status menu that open a dialog. */
export function useEndingActions({
  appointmentId,
  appointmentStart,
  primaryBooking,
  saleId,
}: AppointmentSummary): ViewDrawerMenuItem[] {
  const { isRefunded, isVoided } = useLinkedSales({ saleId });
  const now = useNow(60_000);

  function undoNoShow() {
    if (saleId && !isRefunded && !isVoided)
      return toastService.addErrorToast(__('Refund the no-show fee before you undo the no-show.'));
    return withOutcome(
      changeBookingStatus(primaryBooking.id, BOOKING_STATUS.CONFIRMED).finally(() =>
        afterAppointmentChange(appointmentId),
      ),
      { done: __('No-show undone'), failed: __('The status couldn’t be changed.') },
    );
  }

  if (primaryBooking.status === BOOKING_STATUS.NO_SHOW)
    return [
      { key: 'undo-no-show', title: __('Undo no-show'), prefixIcon: ArrowUndoIcon, onAction: undoNoShow },
    ];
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
