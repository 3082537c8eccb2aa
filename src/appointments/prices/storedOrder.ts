// The order that an appointment has been saved with.
import { useEffect, useState } from 'react';
import type { AppointmentIds } from '#src/appointments/data/appointmentQueryStore.ts';
import type { AppointmentDetails } from '#src/appointments/booking-items/BookingItem.ts';
import { type PricedOrder, purchaseOrderStore, readPurchaseOrder } from './purchaseOrderStore.ts';
import { useAppointmentSummary } from '#src/appointments/shared/useAppointmentSummary.ts';
import { __ } from '#src/appointments/texts.ts';
import { useFlag, useFlagsStatus } from '#src/core/flags/useFlag.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { toDiscountDetails } from './discountDetails.ts';
import { addOnIdOf, chosenDiscountsOf, type PricedItem } from './linePrices.ts';
import { useIsPriceModifiersFlowEnabled } from './priceFlags.ts';

/** Returns no order if the prices come with the appointment itself. */
export function useAppointmentPurchaseOrder(ids: AppointmentIds) {
  const purchaseOrderId = useAppointmentSummary(ids).appointmentSummary?.purchaseOrderId ?? undefined;
  const hasModifiers = useIsPriceModifiersFlowEnabled();
  const { flagsReady } = useFlagsStatus();
  const isOff = useFlag('MURVEX_APPOINTMENT_QUERY_FE_ENABLED');
  const held = purchaseOrderStore(({ purchaseOrder }) => purchaseOrder);
  const isLoading = purchaseOrderStore(({ isPurchaseOrderLoading }) => isPurchaseOrderLoading);
  const purchaseOrder = !isOff && held?.id === purchaseOrderId ? held : undefined;
  const missingId = flagsReady && !isOff && !purchaseOrder ? purchaseOrderId : undefined;

  useEffect(() => {
    if (!missingId) return;
    purchaseOrderStore
      .fetchPurchaseOrder(missingId, hasModifiers)
      .catch((error: unknown) => reportError(error, {}, { area: 'appointments' }));
  }, [missingId, hasModifiers]);
  return { purchaseOrder, isPurchaseOrderLoading: !isOff && isLoading, purchaseOrderId };
}

/** Loaded again for every edit, with everything that either way of pricing needs. */
export function useOrderToEdit(orderId: string | null | undefined) {
  const read = (id: string) => readPurchaseOrder(id, true);
  // The form stays open while another order is read.
  const { lastData: purchaseOrder, error, retry } = useNewestRead(orderId ?? undefined, read);
  return { purchaseOrder, isLoaded: !orderId || Boolean(purchaseOrder), error, retry };
}

function storedFieldsOf(item: PricedItem | undefined) {
  if (!item) return {};
  const [first, ...more] = chosenDiscountsOf(item);
  const discountDetails = first ? toDiscountDetails(first) : null;
  return {
    purchaseOrderItemId: item.id,
    manualPrice: item.priceAdjustment?.type === 'MANUAL' ? item.basePrice : null,
    // An item can hold only one discount. If it has several, none is sent, and the server keeps them all.
    ...(!more.length && { discountDetails }),
  };
}

/** The appointment being edited, with the prices and discounts that it was saved with. */
export function withStoredPrices(
  details: AppointmentDetails,
  order: PricedOrder | undefined,
): AppointmentDetails {
  if (!order) return details;
  const bookingItems = details.bookingItems.map((item) => {
    const fieldsOf = (addOnId?: string) =>
      storedFieldsOf(
        order.items.find((one) => one.bookingId === item.bookingId && addOnIdOf(one) === addOnId),
      );
    const serviceAddOns = item.serviceAddOns?.map((addOn) => ({ ...addOn, ...fieldsOf(addOn.id) }));
    return { ...item, ...fieldsOf(), serviceAddOns };
  });
  const whole = order.discounts.find(({ predefinedDiscountType }) => predefinedDiscountType === 'MANUAL');
  const discount = whole && { type: whole.type, value: whole.value };
  return { ...details, bookingItems, completeBookingItems: bookingItems, discount };
}

/** Warns once if the stored order has deposits that the preview without price modifiers lacks. */
export function useDepositReconciliation(isEnabled: boolean) {
  const stored = purchaseOrderStore(({ purchaseOrder }) => purchaseOrder?.deposits.length ?? 0);
  const previewed = purchaseOrderStore(
    ({ purchaseOrderPreview }) => purchaseOrderPreview?.deposits.length ?? 0,
  );
  const [reconciled, setReconciled] = useState<number>();
  return {
    needsDepositReconciliation: isEnabled && stored > 0 && previewed === 0 && stored !== reconciled,
    markReconciled: () => setReconciled(stored),
  };
}

export async function fetchAppointmentTotalAmount(purchaseOrderId: string | null | undefined) {
  try {
    if (!purchaseOrderId) throw new Error('The appointment has no purchase order.');
    return (await readPurchaseOrder(purchaseOrderId, false)).totalAmount;
  } catch (error) {
    reportAndToastError(error, __('Error fetching appointment pricing'), { area: 'appointments' });
    return null;
  }
}
