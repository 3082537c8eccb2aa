/*
 * Offers quick payment for an appointment with a button that opens the payment modal. It appears
 * only if checkout hasn't begun, the shared configuration has an amount left to pay and at least
 * one way to pay works now.
 */
import { PayNowModal } from '#src/appointments/actions/modalRoutes.ts';
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { __ } from '#src/appointments/texts.ts';
import { isCancelledOrNoShow } from '#src/appointments/wire.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { useQuickPayConfig } from './QuickPayConfig.tsx';
import { useQuickPayWays } from './quickPayWays.ts';

/** If the appointment's checkout has begun, payment continues there. */
export function PayNowButton({ appointment }: { appointment: AppointmentSummary }) {
  const { salesOrderId, primaryBooking } = appointment;
  const ways = useQuickPayWays(appointment);
  const { fetching, quickPayConfig } = useQuickPayConfig();
  if (salesOrderId || isCancelledOrNoShow(primaryBooking.status)) return null;
  // Reserves the space, so that "Checkout" doesn't shrink under the pointer.
  if (fetching && !quickPayConfig) return <span />;
  // An amount of 0 is falsy, so nothing is offered when nothing is owed. An empty list of ways
  // hides the button too.
  if (!quickPayConfig?.pricing.leftToPay || !ways?.length) return null;
  return (
    <Button size="l" variant="secondary" qaType="pay-now" onAction={() => PayNowModal.navigateTo()}>
      {__('Pay now')}
    </Button>
  );
}
