/*
 * Prices the open form by sending its items, each with its own discount, and offering the
 * discounts that the answer lists for each line. A choice is written into the booking items
 * through `changeLine`, which alters the form's details and with them the next request. The
 * details distinguish three states: an undefined discount leaves the choice to the server, null
 * means none, and a value is the one chosen here. The answer is read from `purchaseOrderStore`,
 * and a discount that it refuses is taken out of the form again.
 */
import { useState } from 'react';
import type { BookingItem } from '#src/appointments/booking-items/BookingItem.ts';
import { getBookingItemAddOnRef } from '#src/appointments/booking-items/serviceAddOns.ts';
import { appointmentChangeLogStore } from '#src/appointments/edit-drawer/appointmentChangeLogStore.ts';
import { useAppointmentDrawer } from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';
import { isPartOfPrice } from '#src/appointments/wire.ts';
import type { LineDiscounts, PricingMethod } from './AppointmentPrices.ts';
import { toDiscountChoice, toDiscountDetails, toManualDiscountDetails } from './discountDetails.ts';
import { chosenDiscountsOf, describeDiscount } from './linePrices.ts';
import { linesOf, toPreviewInput } from './previewInput.ts';
import { applyPurchaseOrderPreview } from './previews.ts';
import { purchaseOrderStore } from './purchaseOrderStore.ts';
import { useDepositReconciliation } from './storedOrder.ts';

/** Reasons that apply only while the item has its current discount. Choosing another one replaces that. */
const PASSING_REASONS = /FullDiscountAlreadyApplied|NoApplicableWithOtherDiscounts/;

/** Changes an item or an add-on. */
export const changeLine = (ref: string, changes: Pick<BookingItem, 'manualPrice' | 'discountDetails'>) =>
  appointmentChangeLogStore.changeBookingItems(
    { operationType: 'updateSingle:priceWasChanged', triggerComponent: 'PriceFields:changeLine', key: ref },
    (items) =>
      items.map((item) => ({
        ...item,
        ...(item.key === ref && changes),
        serviceAddOns: item.serviceAddOns?.map((addOn) =>
          getBookingItemAddOnRef(item.key, addOn.id) === ref ? { ...addOn, ...changes } : addOn,
        ),
      })),
  );

/** For pricing without price modifiers: each item has at most one discount. */
export function useItemDiscountPricing(): PricingMethod {
  const { appointmentDetails: details, locationId, appointmentId } = useAppointmentDrawer();
  const order = purchaseOrderStore(({ purchaseOrderPreview }) => purchaseOrderPreview);
  const asked = toPreviewInput(details, { locationId, appointmentId });
  const lines = linesOf(details.bookingItems);

  const { needsDepositReconciliation, markReconciled } = useDepositReconciliation(Boolean(order));
  const [reconciliations, setReconciliations] = useState(0);
  // Setting state during rendering makes React render again at once. `markReconciled` has to be
  // called, as it makes the condition false and so ends the repetition. The raised counter is part
  // of `question`, which therefore differs although the form hasn't changed.
  if (needsDepositReconciliation) {
    markReconciled();
    setReconciliations(reconciliations + 1);
  }

  async function ask(isStillWanted: () => boolean) {
    const answer = await applyPurchaseOrderPreview(asked, isStillWanted);
    // A discount counts as refused if the line was sent with one and came back with none chosen.
    // It is set to undefined, not null, so that the line can take what the server selects. Without
    // an answer nothing is touched.
    for (const item of answer?.items ?? []) {
      // For example, the membership of the previously chosen client.
      const isRefused =
        asked.items.find(({ ref }) => ref === item.ref)?.discounts?.length && !chosenDiscountsOf(item).length;
      if (isRefused) changeLine(item.ref, { discountDetails: undefined });
    }
  }

  function discountsOf(ref: string): LineDiscounts {
    const line = lines.find((one) => one.ref === ref);
    // A line for an add-on uses the add-on's discount, not that of the item it belongs to.
    const { discountDetails } = line?.addOn ?? line?.item ?? {};
    const options = order?.items.find((item) => item.ref === ref)?.discounts ?? [];
    const own = discountDetails ? [toDiscountChoice(discountDetails)] : [];
    // Only undefined lets the server's selection show. After null, `own` is empty and nothing
    // appears as chosen, even if the last answer still has a selected discount.
    const chosen = discountDetails === undefined ? options.filter(({ selected }) => selected) : own;
    // Manual discounts are shown in their own field, and those that are part of the price can't be
    // chosen.
    const offered = options.filter(({ type }) => type !== 'MANUAL' && !isPartOfPrice(type));
    // The type is included because an id need not be unique across types.
    const idOf = ({ type, id }: (typeof chosen)[number]) => `${type}-${id}`;
    return {
      offers: offered.map((option) => ({
        id: idOf(option),
        type: option.type,
        name: option.shortName,
        label: describeDiscount(option.value, order!.currencyCode),
        isSelected: chosen.some((one) => idOf(one) === idOf(option)),
        unselectableReason: PASSING_REASONS.test(option.unselectableReason?.__typename ?? '')
          ? null
          : option.unselectableReason?.explanation,
      })),
      manual: chosen.find(({ type }) => type === 'MANUAL')?.value ?? null,
      select({ id }, isSelected) {
        // Deselecting stores null, since with undefined the discount selected by the server would
        // appear again. An id that is not among the offers has the same effect.
        const option = offered.find((one) => idOf(one) === id);
        changeLine(ref, { discountDetails: isSelected && option ? toDiscountDetails(option) : null });
      },
      setManual: (discount) =>
        changeLine(ref, { discountDetails: discount && toManualDiscountDetails(discount) }),
    };
  }

  // The discounts already travel with the items in `asked`, so there are no separate modifiers to
  // add.
  return { order, question: [asked, reconciliations], ask, discountsOf, getModifiers: () => ({}) };
}
