/*
 * Prices the open form with modifiers that are kept apart from the booking items, in
 * `priceModifierStore`. Choosing one replaces the list for that reference in the store, and `ask`
 * sends the whole selection together with the limits for what the server may apply by itself. The
 * answer supplies the offers, but whether one is selected is read from the store.
 * `userActionVersion` goes with each request, so that an answer to an older choice can be told
 * from one to the latest.
 */
import { useState } from 'react';
import type { ManualDiscount } from '#src/appointments/booking-items/BookingItem.ts';
import { useAppointmentDrawer } from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';
import { isPartOfPrice, MANUAL_ITEM_PRICE_MODIFIER_ID } from '#src/appointments/wire.ts';
import type { LineDiscounts, PricingMethod } from './AppointmentPrices.ts';
import { getPriceModifierLabel } from './linePrices.ts';
import {
  buildAutoApplyInput,
  getBundleAutoApplyScope,
  getPaidPlanAutoApplyScope,
  getPreviouslySelectedPriceModifiers,
  toPreviewInput,
} from './previewInput.ts';
import { applyOrderPreviewV2, handlePreviewV2Error } from './previews.ts';
import { useAllowsSeveralDiscounts } from './priceFlags.ts';
import type { SelectedPriceModifier } from './priceModifiers.ts';
import { priceModifierStore } from './priceModifierStore.ts';
import { purchaseOrderStore } from './purchaseOrderStore.ts';

const MANUAL = { id: MANUAL_ITEM_PRICE_MODIFIER_ID, type: 'MANUAL' } as const;

const toModifier = ({ type, value }: ManualDiscount): SelectedPriceModifier => ({
  ...MANUAL,
  [type === 'FIXED' ? 'fixed' : 'percent']: Number(value),
});

/**
 * Compared with undefined rather than tested for truth, so a fixed amount of 0 stays a fixed
 * amount and doesn't turn into a percentage.
 */
const toManualDiscount = ({ fixed, percent }: SelectedPriceModifier): ManualDiscount => ({
  type: fixed === undefined ? 'PERCENTAGE' : 'FIXED',
  value: String(fixed ?? percent),
});

/** Only a manual discount can be combined with one of the business's. Memberships and rewards make a service free. */
const goTogether = (a: SelectedPriceModifier, b: SelectedPriceModifier) =>
  [a.type, b.type].toSorted().join() === 'MANUAL,PREDEFINED';

/** The server lists every modifier with the items that it may touch; the drawer says which are selected. */
export function useModifierPricing(): PricingMethod {
  const { appointmentDetails: details, locationId, appointmentId } = useAppointmentDrawer();
  const { bookingItems } = details;
  const allowsSeveral = useAllowsSeveralDiscounts();
  const order = purchaseOrderStore(({ purchaseOrderPreviewV2 }) => purchaseOrderPreviewV2);
  const { selectedModifiers, storedModifiers, userActionVersion } = priceModifierStore();
  const asked = toPreviewInput(details, { locationId, appointmentId });
  // The input of the first render, kept unchanged for an existing appointment. It stands in for
  // the previous request until one has been made, and a new appointment has nothing to compare
  // with.
  const [opened] = useState(appointmentId ? asked : undefined);

  function getModifiers() {
    // Read from the stores at the time of the call, not from the last render, so that the
    // selection and the previous request are current when something is sent.
    const { lastV2Input: previousQueryInput, purchaseOrderPreviewV2: answer } = purchaseOrderStore.getState();
    const selected = priceModifierStore.getState().selectedModifiers;
    return {
      selectedPriceModifiers: [...selected],
      autoApplyPriceModifiers: buildAutoApplyInput({
        paidPlan: getPaidPlanAutoApplyScope(details, previousQueryInput ?? opened, answer?.priceModifiers),
        bundle: getBundleAutoApplyScope({ bookingItems, selectedModifiers: selected, previousQueryInput }),
      }),
    };
  }

  async function ask(shouldApplyResponse: () => boolean) {
    // Spread last into the request below, so its values win over fields of the same name.
    const previously = getPreviouslySelectedPriceModifiers({
      isPriceModifiersFlowEnabled: true,
      bookingItems,
    });
    try {
      await applyOrderPreviewV2({ ...asked, ...getModifiers(), ...previously }, userActionVersion, {
        shouldApplyResponse,
      });
    } catch (error) {
      // A failure of an outdated request is not reported, but it is thrown on like any other, so
      // the caller still learns that the request didn't succeed.
      if (shouldApplyResponse())
        handlePreviewV2Error({
          ...details,
          error,
          locationId,
          selectedModifiers,
          appointmentId: appointmentId ?? null,
          shouldLog: true,
        });
      throw error;
    }
  }

  function discountsOf(ref: string): LineDiscounts {
    // A modifier on the whole appointment has no `itemRefs` and so never shows up on a line.
    const own = selectedModifiers.filter(({ itemRefs }) => itemRefs?.includes(ref));
    const manual = own.find(({ id }) => id === MANUAL.id);
    // `choose` takes the complete list for the reference, so removing one means passing the
    // others.
    const drop = (id: string) =>
      priceModifierStore.choose(
        ref,
        own.filter((one) => one.id !== id),
      );
    // What is part of the price always stays. Any other modifier gives way, unless several are
    // allowed and the pair is one manual and one predefined: adding 10% by hand to a predefined
    // discount then keeps both, while a second predefined one replaces the first. A new manual
    // amount replaces the old one in the same way.
    const add = (added: SelectedPriceModifier) =>
      priceModifierStore.choose(ref, [
        ...own.filter((one) => isPartOfPrice(one.type) || (allowsSeveral && goTogether(one, added))),
        added,
      ]);
    const offers = (order?.priceModifiers ?? []).flatMap((modifier) => {
      const { id, type, name, items } = modifier;
      const item = items.find((one) => one.ref === ref);
      // A modifier that doesn't list this reference can't apply to the line, so it is not offered.
      if (!item || type === 'MANUAL' || isPartOfPrice(type)) return [];
      const label = getPriceModifierLabel(modifier, order!.currencyCode);
      // Taken from the drawer's selection rather than the item's flag in the answer, so a click
      // shows before the new prices arrive.
      const isSelected = own.some((one) => one.id === id);
      return { id, type, name, label, isSelected, unselectableReason: item.unselectableReason };
    });
    return {
      offers,
      manual: manual ? toManualDiscount(manual) : null,
      // An added offer carries no amount, only its id and type. Clearing the manual discount
      // removes it by its fixed id and leaves the others.
      select: ({ id, type }, isSelected) => (isSelected ? add({ id, type }) : drop(id)),
      setManual: (discount) => (discount ? add(toModifier(discount)) : drop(MANUAL.id)),
    };
  }

  // The selection that comes back with an answer doesn't count as a new request.
  return { order, question: [asked, storedModifiers, userActionVersion], ask, discountsOf, getModifiers };
}
