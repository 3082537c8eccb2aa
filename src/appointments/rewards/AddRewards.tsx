/*
 * Shows a button for adding or editing the client's rewards and holds the modal route that it
 * opens. The button depends on feature flags, the booking's status, the client and the priced
 * order. The route needs only a client, so an open rewards view isn't unmounted when the button
 * goes away.
 */
import type { ViewDrawerMenuItem } from '#src/appointments/actions/menuItems.ts';
import { useAppointmentDrawer } from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';
import { useAppointmentPrices } from '#src/appointments/prices/AppointmentPrices.ts';
import { useIsPriceModifiersFlowEnabled } from '#src/appointments/prices/priceFlags.ts';
import { __ } from '#src/appointments/texts.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import type { BookingStatus } from '#src/core/wire.ts';
import { GiftIcon } from '#src/design-icons/GiftIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

/**
 * The view's code is loaded on demand, not together with the button.
 */
const RewardsView = createModalRoute<{ customerId: string }>(
  loadableWithRetry(() => import('./RewardsView.tsx')),
  'rewards',
);

function useAddRewardsAction({
  bookingStatus,
  customerId,
}: {
  bookingStatus?: BookingStatus;
  customerId: string | null;
}): ViewDrawerMenuItem | null {
  const hasModifiers = useIsPriceModifiersFlowEnabled();
  const isOn = useFlag('MURVEX_APPLY_REWARDS_IN_APPOINTMENT_DRAWER');
  const { order } = useAppointmentPrices();
  // Without an order there are no prices yet, and so nothing to tell which rewards apply.
  if (!hasModifiers || !isOn || isFinalBookingStatus(bookingStatus) || !customerId || !order) return null;
  // Rewards already among the order's modifiers count whether selected or not. They keep the
  // button in place even when nothing further can be redeemed, so a selected reward can still be
  // edited.
  const rewards = order.priceModifiers?.filter(({ type }) => type === 'REWARD') ?? [];
  if (!rewards.length && !order.rewardsAvailableToRedeem?.length) return null;
  // One selected reward is enough for the title to say "Edit".
  return {
    key: 'add-rewards',
    title: rewards.some(({ selected }) => selected) ? __('Edit rewards') : __('Add rewards'),
    prefixIcon: GiftIcon,
    onAction: () => RewardsView.navigateTo(),
  };
}

/** Shown if the client has a reward, or enough points for one. */
export function AddRewards() {
  const { appointmentDetails, bookingStatus } = useAppointmentDrawer();
  const { customerId } = appointmentDetails;
  const action = useAddRewardsAction({ bookingStatus, customerId });
  return (
    <>
      {action && (
        <Button
          variant="secondary"
          shape="pill"
          qaType={action.key}
          icon={action.prefixIcon}
          iconPosition="left"
          css={{ alignSelf: 'flex-start' }}
          onAction={action.onAction}
        >
          {action.title}
        </Button>
      )}
      {customerId && <RewardsView.Route customerId={customerId} />}
    </>
  );
}
