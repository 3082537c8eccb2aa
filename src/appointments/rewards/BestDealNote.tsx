/*
 * Shows a note about a deal on one item, either because the chosen time changes its price or
 * because a discount could still lower it. The hook sends every eligible item of the appointment
 * in one query and picks the answer for the given key. The component then decides whether that
 * answer is worth showing.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useAppointmentDrawer } from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';
import { __ } from '#src/appointments/texts.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { SealPercentIcon } from '#src/design-icons/SealPercentIcon.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { type Amount, compareAmounts } from '#src/localisation/money/money.ts';
import { useFormatAmount } from '#src/payment-processing/shared/feeValues.ts';
import { applyBestDeal } from './rewards.graphql.ts';

/** One request covers all items, since a bundle has its own price and deals depend on the time. */
export function useBestDealForItem(key: string) {
  const { appointmentDetails, locationId } = useAppointmentDrawer();
  // Items without a service level or a start time, and those from a package instance, are left
  // out. The type check matters because a start of 0, midnight, is falsy but valid.
  const items = appointmentDetails.bookingItems.flatMap(
    ({ key: uuid, servicePricingLevelId: itemId, employeeId, startInSeconds, packageInstanceId }) =>
      itemId && typeof startInSeconds === 'number' && !packageInstanceId
        ? { uuid, itemId, employeeId, startInSeconds }
        : [],
  );
  const [{ data }] = useGatewayQuery({
    query: applyBestDeal,
    variables: { input: { locationId, date: appointmentDetails.startDate, items } },
    requestPolicy: 'cache-and-network',
    pause: !items.length,
  });
  // The service must match as well as the key, because the answer at hand may still be for the
  // service that the item had before.
  const itemId = items.find(({ uuid }) => uuid === key)?.itemId;
  return {
    bestDealForItem:
      data?.applyBestDeal.discountedItems.find((item) => item.uuid === key && item.itemId === itemId) ?? null,
  };
}

/** Says how the time affects an item's price, or otherwise which deal would lower its current price most. */
export function BestDealNote({ itemKey, price }: { itemKey: string; price: Amount | undefined }) {
  const { bestDealForItem: best } = useBestDealForItem(itemKey);
  const { canDiscountAppointments } = usePermissions();
  const format = useFormatAmount();
  if (!best) return null;
  // A price of 50 against a deal of 40 is an offer, while equal prices aren't. An unknown price
  // counts as 0, so nothing is offered until it is known.
  const isOnOffer = canDiscountAppointments && compareAmounts(price ?? 0, best.dealPrice) > 0;
  // Only discounts depend on the permission and the comparison. Price changes due to the time are
  // shown to everyone.
  if (best.deal.kind === 'DISCOUNT' && !isOnOffer) return null;
  const words = { name: best.deal.name, price: format(best.dealPrice) };
  // Kinds without an entry here, discounts among them, get the text about a deal that hasn't been
  // applied.
  const descriptions: Record<string, string> = {
    SMART_INCREASE: __('%{name} raises the price to %{price} at this time.', words),
    SMART_DECREASE: __('%{name} lowers the price to %{price} at this time.', words),
  };
  return (
    <Callout
      qaType="best-deal"
      icon={SealPercentIcon}
      description={
        descriptions[best.deal.kind] ??
        __('The deal %{name} hasn’t been applied. It would lower the price to %{price}.', words)
      }
    />
  );
}
