/*
 * Decides which order the checkout works on and turns it into the one value that the rest of the
 * checkout reads. An ID in the address wins; without one, an order is begun once from the opening
 * parameters and its ID is held in state. The loaded order then passes through `useGoOnElsewhere`,
 * which may put another order in its place, and the flags are derived from that result. Effects
 * write the order ID and the cart mark back to the address, so address and state feed each other
 * across renders.
 */
import { useEffect, useMemo, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { checkoutMutations, readOrderInTurn } from '#src/checkout/data/checkoutMutations.ts';
import { useCheckoutOrder } from '#src/checkout/data/useCheckoutOrder.ts';
import { useFollowOrder } from '#src/checkout/data/useFollowOrder.ts';
import { CHECKOUT_PATHS, type CheckoutOpening, readCheckoutOpening } from '#src/checkout/paths.ts';
import { TIP_TYPES } from '#src/checkout/wire.ts';
import { getLocationsFromSession, locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { getLastCalendarLocationId } from '#src/core/entities/savedCalendarParams.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { getSafeRedirectPath } from '#src/core/routing/appUrl.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';
import { Session } from '#src/core/store/Session.ts';
import { store } from '#src/core/store/store.ts';
import type { CheckoutOrderValue } from './CheckoutOrderContext.ts';
import { getCheckoutStep, setCheckoutParams } from './checkoutPlace.ts';
import { runningPaymentOf } from './paymentOutcome.ts';
import { useGoOnElsewhere } from './useGoOnElsewhere.ts';

/** The preferred location if it is in the list, otherwise the one with the highest `sortingId`. */
function getDefaultLocationId<Place extends { id: string; sortingId?: number | null }>(
  locations: readonly Place[],
  preferredLocationId?: string | null,
): Place {
  // The `reduce` below has no initial value and would fail on an empty list with a less telling
  // error. `beginOrder` checks the length before it calls this.
  if (!locations.length)
    throw new Error('[getDefaultLocationId] locations param should have at least one element');
  // A missing `sortingId` counts as 0, and on a tie the earlier place stays: for 3, null, 7, 7 the
  // first 7 is chosen.
  return (
    locations.find(({ id }) => id === preferredLocationId) ??
    locations.reduce((best, one) => ((one.sortingId ?? 0) > (best.sortingId ?? 0) ? one : best))
  );
}

/**
 * The first match decides: appointments, then a product, then a plain order that may get a client
 * and a membership.
 */
async function beginOrder(opening: CheckoutOpening) {
  const { appointmentIds, customerId, locationId, productId, membershipId } = opening;
  if (appointmentIds) return checkoutMutations.initializeOrder({ appointmentIds: [...appointmentIds] });
  const state = store.getState();
  const own = locationSelectors.getEmployeeLocationList(state, { filterWithoutEmployees: true });
  const places = own.length ? own : getLocationsFromSession(new Session(state.orm));
  // A sale that names no location is made where the person's calendar is, or would open.
  const preferredId = [locationId, getLastCalendarLocationId(), places[0]?.id].find((id) =>
    places.some((place) => place.id === id),
  );
  // Without any place the order is begun with a null location instead of throwing.
  const place = { locationId: places.length ? getDefaultLocationId(places, preferredId).id : null };
  if (productId)
    return checkoutMutations.addItemToOrder({ ...place, itemType: 'PRODUCT', itemId: productId });
  // A membership needs the ID of an existing order, so this takes two writes in sequence. If the
  // first returns no order, its result goes back as it is, so that the caller sees the error.
  const begun = await checkoutMutations.initializeOrder({ ...place, customerId });
  return begun.order && membershipId
    ? checkoutMutations.addItemToOrder({
        orderId: begun.order.id,
        itemType: 'MEMBERSHIP',
        itemId: membershipId,
      })
    : begun;
}

/** The order from the address, or a new one with the items and client from the address. */
export function useOpenedOrder(): CheckoutOrderValue {
  // Frozen at the first render. The effects below change the address, and the opening parameters
  // and the step it was opened at must not change with it.
  const [opened] = useState(() => currentHistory().location);
  const initializationData = useMemo(() => readCheckoutOpening(opened.search), [opened]);
  const addressedId = useAddressParam(CHECKOUT_PATHS.ORDER_ID_PARAM);
  const [begun, setBegun] = useState<{ id?: string; error?: unknown }>({});
  // `begun.id` bridges the time until the address carries the ID, which for an empty cart without
  // a client may be long.
  const orderId = addressedId ?? begun.id;
  const { order: own, orderError, orderFetching } = useCheckoutOrder({ orderId });
  const order = useGoOnElsewhere(own);
  const business = useSelector(providerSelectors.getProvider);
  useFollowOrder(orderId, own);

  // Also serves as the retry when no order could be begun. Clearing the state first removes the
  // old error, so `isFetching` is true again during the new attempt.
  const begin = useStableCallback(async () => {
    setBegun({});
    const result = await beginOrder(initializationData);
    setBegun({ id: result.order?.id, error: result.error });
  });
  // While the first request runs there is still no `orderId`, so a second run of the effect, as in
  // React's Strict Mode, would begin a second order. After a failure the ref stays set, and only
  // `refetch` tries again.
  const hasBegun = useRef(false);
  useEffect(() => {
    if (orderId || hasBegun.current) return;
    hasBegun.current = true;
    void begin();
  }, [orderId, begin]);

  // From the first item or client on, a reload or a second window finds this order.
  const idToKeep = order && (order.items.length > 0 || order.customerId) ? order.id : null;
  // Fills in a missing ID but never replaces one. Moving the address on to another order is left
  // to `useGoOnElsewhere`.
  useEffect(() => {
    if (idToKeep && !addressedId) setCheckoutParams({ [CHECKOUT_PATHS.ORDER_ID_PARAM]: idToKeep });
  }, [idToKeep, addressedId]);

  // Read anew on each render, unlike `opened`, and any value of the parameter counts.
  const wasCartOpen = useAddressParam(CHECKOUT_PATHS.CART_PARAM) !== null;
  const isOpenedToPay = getCheckoutStep(opened.pathname) === 'paymentMethods' && !wasCartOpen;
  // Someone who opens an open order directly at the payment step, without the cart mark, is paying
  // for an unpaid order. If the mark is there, as after a reload during a sale, the same address
  // gives false unless a payment has already been completed.
  const isPayForUnpaid =
    order?.status === 'OPEN' && (order.completedTransactions.length > 0 || isOpenedToPay);
  // Marks in the address that the cart was open, so that after a reload the steps before the payment are still there.
  const isCartOpen = order?.status === 'OPEN' && !isPayForUnpaid;
  useEffect(() => {
    if (isCartOpen) setCheckoutParams({ [CHECKOUT_PATHS.CART_PARAM]: 'open' });
  }, [isCartOpen]);

  // Only an ID from the address can be gone, and only once loading has ended. Before that, a
  // missing order just means that it is still being fetched.
  const isGone = Boolean(addressedId) && !order && !orderFetching;
  // With an ID, only errors from loading count; an error from beginning matters only as long as
  // there is no order to load.
  const error = (orderId ? orderError : begun.error) ?? (isGone ? GONE : null);
  return useMemo(
    () => ({
      order,
      // Without an ID there is nothing to read again, so a retry begins the order anew.
      refetch: () => (orderId ? readOrderInTurn(orderId) : begin()),
      isFetching: !order && !error,
      error,
      initializationData,
      locationId: order?.locationId ?? '',
      orderCompleted: order?.status === 'COMPLETED',
      orderContainsAppointmentProtectionFees: Boolean(
        order?.items.some(
          ({ type }) => type === 'APPOINTMENT_CANCELLATION' || type === 'APPOINTMENT_NO_SHOW',
        ),
      ),
      orderHasPendingTransactions: Boolean(order && runningPaymentOf(order)),
      isPayForUnpaid,
      hasExternalTips: Boolean(order?.tips.some(({ channel }) => channel !== TIP_TYPES.SALE)),
      onSuccessfulPaymentRedirectUrlOverride: getSafeRedirectPath(
        initializationData.onSuccessfulPaymentRedirectUrlOverride,
        '',
      ),
      provider: { id: business?.id ?? '', name: business?.name ?? '' },
    }),
    [order, orderId, error, business, isPayForUnpaid, initializationData, begin],
  );
}
