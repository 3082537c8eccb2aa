import { PayNowModal } from '#src/appointments/actions/modalRoutes.ts';
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { __ } from '#src/appointments/texts.ts';
import { isCancelledOrNoShow } from '#src/appointments/wire.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { useQuickPayConfig } from './QuickPayConfig.tsx';
import { useQuickPayWays } from './quickPayWays.ts';

/** An appointment whose checkout has begun goes on there. */
export function PayNowButton({ appointment }: { appointment: AppointmentSummary }) {
  const { salesOrderId, primaryBooking } = appointment;
  const ways = useQuickPayWays(appointment);
  const { quickPayConfig } = useQuickPayConfig();
  const isPayable =
    Boolean(quickPayConfig?.pricing.leftToPay) &&
    !salesOrderId &&
    !isCancelledOrNoShow(primaryBooking.status);
  if (!isPayable || !ways?.length) return null;
  return (
    <Button size="l" variant="secondary" qaType="pay-now" onAction={() => PayNowModal.navigateTo()}>
      {__('Pay now')}
    </Button>
  );
}
