/*
 * Prices the draft in the edit drawer and passes the result, with the means to change it, to the
 * views below through a context. A changed choice changes the `question`, and an effect then asks
 * the pricing method, whose `order` becomes the prices shown. The order and the selected modifiers
 * live in stores outside the component, so nothing is filled in or asked until `isOwn` is true. A
 * save calls `getChanges`, which compares the current choices with those already known.
 */
import { type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useAppointmentDrawer } from '#src/appointments/edit-drawer/AppointmentDrawerContext.ts';
import { MANUAL_BASKET_PRICE_MODIFIER_ID } from '#src/appointments/wire.ts';
import { type AppointmentPrices, AppointmentPricesContext } from './AppointmentPrices.ts';
import { toLinePrice } from './linePrices.ts';
import { getPreviouslySelectedPriceModifiers, linesOf } from './previewInput.ts';
import { followChoices, type PriceChoices, toChangedPrices, toPriceChoices } from './priceChoices.ts';
import { useIsPriceModifiersFlowEnabled } from './priceFlags.ts';
import { buildRefToBookingItemKeyDict } from './priceModifiers.ts';
import { priceModifierStore } from './priceModifierStore.ts';
import { type PricedOrder, purchaseOrderStore } from './purchaseOrderStore.ts';
import { changeLine, useItemDiscountPricing } from './useItemDiscountPricing.ts';
import { useModifierPricing } from './useModifierPricing.ts';
import { usePriceStores } from './usePriceStores.ts';

/**
 * Milliseconds without another change before typed input is priced.
 */
const TYPING_PAUSE = 400;

/** Keeps the prices of the appointment being edited up to date. */
export function DraftPrices({
  purchaseOrder,
  children,
}: {
  purchaseOrder?: PricedOrder;
  children: ReactNode;
}) {
  const { appointmentDetails, appointmentId, changeDetails, stored } = useAppointmentDrawer();
  const { bookingItems } = appointmentDetails;
  const { canDiscountAppointments: canDiscount } = usePermissions();
  // Fixed when the drawer opens: if a refreshed flag switched the pricing method, the person's choices would be lost.
  const [hasModifiers] = useState(useIsPriceModifiersFlowEnabled());
  // Both hooks run at every render, because React needs the same hooks in the same order; the flag
  // only picks which result is used.
  const methods = { modifiers: useModifierPricing(), items: useItemDiscountPricing() };
  const pricing = hasModifiers ? methods.modifiers : methods.items;

  // The stored price choices, and all that were sent since, because a save may have worked without an answer.
  const known = useRef<readonly PriceChoices[]>([{}]);
  // Reads the store when called, not when rendered, so it sees a selection made since the last
  // render.
  const choicesNow = () =>
    toPriceChoices(appointmentDetails, priceModifierStore.getState().selectedModifiers);

  const isOwn = usePriceStores(appointmentId);
  const follow = useEffectEvent(() => {
    purchaseOrderStore.setState({ purchaseOrder });
    const { previouslySelectedPriceModifiers: modifiers = [] } = getPreviouslySelectedPriceModifiers({
      isPriceModifiersFlowEnabled: hasModifiers,
      bookingItems: stored.bookingItems,
    });
    // Has to come before `choicesNow()` below, which reads the selected modifiers from this store.
    // A new appointment has no id and nothing stored, so `known` keeps its empty first entry.
    priceModifierStore.follow(modifiers, buildRefToBookingItemKeyDict(bookingItems, purchaseOrder));
    if (appointmentId)
      known.current = followChoices(known.current, choicesNow(), toPriceChoices(stored, modifiers));
  });
  // A layout effect runs before the ordinary effect that asks for prices, so the stores are filled
  // by then.
  useLayoutEffect(() => {
    if (isOwn) follow();
  }, [isOwn, stored, purchaseOrder]);

  const [attempt, setAttempt] = useState(0);
  // Holds the question that failed instead of a flag, so the failure stops applying as soon as the
  // choices change.
  const [failedQuestion, setFailedQuestion] = useState<string>();
  const isTyping = useRef(false);
  const hasPrices = isOwn && bookingItems.length > 0;
  // Compared as text, so new objects with the same content don't cause another request. A retry
  // raises `attempt` from 0 to 1, which makes a new question out of unchanged choices.
  const question = JSON.stringify([pricing.question, attempt]);
  const ask = useEffectEvent(pricing.ask);
  useEffect(() => {
    if (!hasPrices) return undefined;
    // Belongs to one question: once the cleanup has cleared it, a late answer can't change the
    // failure state of a newer question.
    let isWanted = true;
    const send = () =>
      // The pricing method has shown the error.
      ask(() => isWanted).then(
        () => isWanted && setFailedQuestion(undefined),
        () => isWanted && setFailedQuestion(question),
      );
    // Even without a pause the request waits for a timer, which the cleanup can still cancel. The
    // mark is cleared afterwards, so that a click following some typing isn't delayed.
    const timer = setTimeout(send, isTyping.current ? TYPING_PAUSE : 0);
    isTyping.current = false;
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [hasPrices, question]);

  function typed(change: () => void) {
    isTyping.current = true;
    change();
  }

  // With no items left, the order from before is withheld rather than shown as the current price.
  const order = hasPrices ? pricing.order : undefined;
  const prices: AppointmentPrices = {
    order,
    canDiscount,
    lines: Object.fromEntries(
      order?.items.map((item) => [item.ref, toLinePrice(item, order.currencyCode)]) ?? [],
    ),
    hasFailed: failedQuestion === question,
    retry: () => setAttempt(attempt + 1),
    discountsOf(ref) {
      const { offers, setManual, ...discounts } = pricing.discountsOf(ref);
      return {
        ...discounts,
        offers: offers.filter(({ type }) => canDiscount || type !== 'PREDEFINED'),
        setManual: (discount) => typed(() => setManual(discount)),
      };
    },
    // An add-on's line answers for the add-on alone: without a manual price of its own it gives
    // null, not the price of its service.
    manualPriceOf(ref) {
      const line = linesOf(bookingItems).find((one) => one.ref === ref);
      return (line?.addOn ?? line?.item)?.manualPrice ?? null;
    },
    setManualPrice(ref, manualPrice) {
      // Null drops the manual price, so the offered price is asked for without a pause.
      isTyping.current = manualPrice !== null;
      changeLine(ref, { manualPrice });
    },
    setWholeDiscount: (discount) =>
      typed(() => {
        changeDetails({ discount });
        const modifier = { id: MANUAL_BASKET_PRICE_MODIFIER_ID, type: 'MANUAL' } as const;
        // Keeps the modifier selected exactly while there is a discount, in step with the details
        // changed above.
        if (hasModifiers) priceModifierStore.selectOnWhole(modifier, discount !== null);
      }),
    getChanges() {
      const now = choicesNow();
      const changes = toChangedPrices(appointmentDetails, now, known.current);
      // Added after the comparison, or this save would be compared with itself and find no
      // changes. Each call adds an entry, so call it only for a save.
      known.current = [...known.current, now];
      return { ...changes, ...pricing.getModifiers() };
    },
  };
  return <AppointmentPricesContext value={prices}>{children}</AppointmentPricesContext>;
}
