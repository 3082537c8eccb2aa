/*
 * Gives a saved appointment its current prices by asking for a preview of its order and reading
 * the answer from `purchaseOrderStore`. Until an answer arrives there are no lines; if the request
 * fails, the prices stored with the bookings are shown instead. Bookings and order items are
 * brought to the same references, which is how an order's line replaces the stored one. The stores
 * serve one appointment at a time, so nothing is asked or read until they belong to this one.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { getBookingItemAddOnRef } from '#src/appointments/booking-items/serviceAddOns.ts';
import { appointmentPricingStore } from '#src/appointments/data/appointmentPricingStore.ts';
import { keyOfBooking } from '#src/appointments/paths.ts';
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { businessClock } from '#src/appointments/view-drawer/businessClock.ts';
import { OrderSummary } from '#src/checkout/shared/OrderSummary.tsx';
import { PRICE_TYPE } from '#src/core/wire.ts';
import type { LinePrice, LinePrices } from './AppointmentPrices.ts';
import { addOnIdOf, toLinePrice } from './linePrices.ts';
import { applyOrderPreviewV2, applyPurchaseOrderPreview, handlePreviewV2Error } from './previews.ts';
import { useIsPriceModifiersFlowEnabled } from './priceFlags.ts';
import { type PricedOrder, purchaseOrderStore } from './purchaseOrderStore.ts';
import { usePriceStores } from './usePriceStores.ts';

/**
 * Both sources of prices must build their references here, or a line from the order would stand
 * beside the stored one rather than replace it.
 */
function refOf(bookingId: string, addOnId?: string) {
  const key = keyOfBooking(bookingId);
  return addOnId ? getBookingItemAddOnRef(key, addOnId) : key;
}

/** The prices stored with the bookings, which include discounts without naming them. */
const plainLinesOf = ({ bookings }: AppointmentSummary) =>
  bookings.flatMap(({ id, price, priceType, serviceAddOns }): [string, LinePrice][] => [
    [refOf(id), { price, priceType: PRICE_TYPE[priceType] }],
    ...serviceAddOns.map((addOn): [string, LinePrice] => [
      refOf(id, addOn.id),
      { price: addOn.totalPrice, priceType: PRICE_TYPE.FIXED },
    ]),
  ]);

/**
 * Items of the order without a booking have no line in the appointment and are left out.
 */
const linesOfOrder = ({ items, currencyCode }: PricedOrder) =>
  items.flatMap((item) =>
    item.bookingId
      ? [[refOf(item.bookingId, addOnIdOf(item)), toLinePrice(item, currencyCode)] as const]
      : [],
  );

interface BookedPrices {
  /**
   * Missing while no answer is there, and also when the appointment has a sale but the answer is
   * not a sales order.
   */
  order?: PricedOrder;
  lines: LinePrices;
  retry: () => Promise<unknown>;
}

/** The current prices of an appointment, requested again whenever it has been reloaded. */
export function useBookedPrices(appointment: AppointmentSummary): BookedPrices {
  const { appointmentId, location, customer, purchaseOrderId, salesOrderId, summary } = appointment;
  const hasModifiers = useIsPriceModifiersFlowEnabled();
  const isOwn = usePriceStores(appointmentId);
  const answer = purchaseOrderStore((state) =>
    hasModifiers ? state.purchaseOrderPreviewV2 : state.purchaseOrderPreview,
  );
  // Holds the id rather than a flag, so that a failure doesn't count for another appointment shown
  // later.
  const [failedId, setFailedId] = useState<string>();

  function ask(isStillWanted: () => boolean) {
    // The day is taken on the business's clock, since the same moment can fall on another date in
    // the browser's time zone.
    const date = businessClock(appointment).at(appointment.appointmentStart).toPlainDate().toString();
    const input = { appointmentId, locationId: location.id, customerId: customer?.id ?? null, date };
    const asking = hasModifiers
      ? applyOrderPreviewV2(input, 0, { shouldApplyResponse: isStillWanted })
      : applyPurchaseOrderPreview(input, isStillWanted);
    return asking.catch((error: unknown) => {
      // A failure of a request that is no longer wanted must not end the waiting for a newer one.
      if (!isStillWanted()) return;
      setFailedId(appointmentId);
      if (hasModifiers)
        handlePreviewV2Error({
          ...input,
          error,
          startDate: date,
          bookingItems: [],
          selectedModifiers: [],
          shouldLog: true,
        });
    });
  }
  // Reads the latest appointment and flags when it is called, so the effect needn't list them and
  // ask again for each change.
  const askFirst = useEffectEvent(ask);
  // Depends on `summary`, which changes only when the appointment is reloaded, not when its forms or status change.
  useEffect(() => {
    // Each run of the effect has its own flag. The cleanup clears it, so a late answer to the
    // previous request is not applied.
    let isWanted = true;
    if (isOwn) void askFirst(() => isWanted);
    return () => void (isWanted = false);
  }, [isOwn, appointmentId, summary, hasModifiers]);

  function retry() {
    // A retry is not bound to the effect's flag. It stays wanted until the store is reset, which
    // changes the generation.
    const generation = purchaseOrderStore.getGeneration();
    return ask(() => generation === purchaseOrderStore.getGeneration());
  }

  const own = isOwn ? answer : undefined;
  // People who can't see the sale get the appointment's own prices. Their total isn't that of the sale, so it isn't
  // used.
  const order = salesOrderId && own?.type !== 'SALES_ORDER' ? undefined : own;
  // The total is passed on only from an order that may be used, so a withheld one leaves the
  // pricing store as it was.
  useEffect(() => {
    if (!order) return;
    const { type: orderType, currencyCode, totalPriceType } = order;
    const total = String(OrderSummary.getTotal(order).amount);
    appointmentPricingStore.setPricing(appointmentId, { orderType, currencyCode, total, totalPriceType });
  }, [order, appointmentId]);

  // While an answer is due, no lines are given, so that stored prices don't appear first and then
  // change. An appointment with neither a purchase order nor a sale doesn't wait.
  const isAwaited = !own && failedId !== appointmentId && Boolean(purchaseOrderId ?? salesOrderId);
  // For equal references the later entry wins in `Object.fromEntries`, so the order's lines have
  // to come last. Bookings that the order lacks keep their stored price.
  const lines = isAwaited ? [] : [...plainLinesOf(appointment), ...(own ? linesOfOrder(own) : [])];
  return { order, lines: Object.fromEntries(lines), retry };
}
