/*
 * Renders the button that leads from an appointment to its checkout, or nothing if the person
 * lacks the permission, the appointment is off, or a sale stands.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { checkoutUrlOf } from '#src/appointments/shared/checkoutUrlOf.ts';
import { __ } from '#src/appointments/texts.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { BOOKING_STATUS } from '#src/core/wire.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { OnboardingGuideAnchor } from '#src/shared-ui/onboarding/OnboardingGuideAnchor.tsx';

/** Opens the checkout until the appointment has been sold, and again once that sale has been refunded. */
export function CheckoutButton({ appointment }: { appointment: AppointmentSummary }) {
  const { canCheckoutSales } = usePermissions();
  const { appointmentId, saleId, isRefunded, salesOrderId, primaryBooking } = appointment;
  // Judged by the primary booking alone; the status of other bookings isn't looked at.
  const isOff =
    primaryBooking.status === BOOKING_STATUS.CANCELLED || primaryBooking.status === BOOKING_STATUS.NO_SHOW;
  // A `saleId` by itself doesn't hide the button: with `isRefunded` set, the appointment can be
  // checked out again.
  if (!canCheckoutSales || (saleId && !isRefunded) || isOff) return null;

  // After a refund, null is passed instead of the earlier sales order's id, so the new checkout
  // isn't pointed at that order.
  const open = () => navigateTo(checkoutUrlOf(appointmentId, isRefunded ? null : salesOrderId));
  return (
    <OnboardingGuideAnchor
      id="checkoutAppointment"
      triggerComponent={({ ref }) => (
        <Button ref={ref} size="l" onAction={open}>
          {__('Checkout')}
        </Button>
      )}
    />
  );
}
