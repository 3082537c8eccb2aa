import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { __ } from '#src/appointments/texts.ts';
import { isCancelledOrNoShow, isFinalBookingStatus } from '#src/appointments/wire.ts';

/**
 * Why an appointment can no longer be changed or paid here, because somebody else has ended it; nothing while it can.
 */
export function describeEnd({
  primaryBooking: { status },
}: Pick<AppointmentSummary, 'primaryBooking'>): string | undefined {
  if (isCancelledOrNoShow(status)) return __('This appointment was canceled or marked as a no-show.');
  return isFinalBookingStatus(status) ? __('This appointment has already been paid for.') : undefined;
}
