/*
 * Shows the totals at the foot of an appointment. Once the priced order is there, the expandable
 * footer takes over completely; before that, the total comes from the pricing store and the amount
 * left to pay from the stored purchase order.
 */
import { useAppointmentPricing } from '#src/appointments/data/appointmentPricingStore.ts';
import {
  AppointmentExpandableFooter,
  getLeftToPay,
} from '#src/appointments/prices/AppointmentExpandableFooter.tsx';
import { LeftToPayRow, TotalRow } from '#src/appointments/prices/footerRows.tsx';
import type { PricedOrder } from '#src/appointments/prices/purchaseOrderStore.ts';
import { useAppointmentPurchaseOrder } from '#src/appointments/prices/storedOrder.ts';
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { isCancelledOrNoShow } from '#src/appointments/wire.ts';
import { PRICE_TYPE } from '#src/core/wire.ts';
import { getOrderTotalLabel } from './footerValues.ts';

interface AppointmentTotalsProps {
  appointment: AppointmentSummary;
  /**
   * Undefined until it has loaded, which selects the simpler rows.
   */
  order: PricedOrder | undefined;
}

/** The amounts are the server's; nothing is added up here. Until the order has come, there is only its total. */
export function AppointmentTotals({ appointment, order }: AppointmentTotalsProps) {
  const { appointmentId, saleId, salesOrderId } = appointment;
  const pricing = useAppointmentPricing(appointmentId);
  const { purchaseOrder } = useAppointmentPurchaseOrder({ appointmentId });
  const isOff = isCancelledOrNoShow(appointment.primaryBooking.status);
  // The hooks above have to stay ahead of this return, because React needs the same hooks to run
  // on each render, with or without an order.
  if (order) return <AppointmentExpandableFooter order={order} isOff={isOff} />;

  // While the pricing is missing too, the label is chosen as for a purchase order and the price is
  // undefined.
  const orderType = pricing?.orderType ?? 'PURCHASE_ORDER';
  // Needs at least one deposit, an appointment that is still on, and no sales order. Without a
  // purchase order this is false, so the 0 passed below goes with a hidden row.
  const showLeftToPayRow = !isOff && !salesOrderId && Boolean(purchaseOrder?.deposits.length);
  return (
    <>
      <TotalRow
        label={getOrderTotalLabel({ hasSaleIds: Boolean(saleId), orderType })}
        showLeftToPayRow={showLeftToPayRow}
        price={pricing?.total}
        priceType={PRICE_TYPE[pricing?.totalPriceType ?? 'FIXED']}
        currencyCode={pricing?.currencyCode}
      />
      <LeftToPayRow
        showLeftToPayRow={showLeftToPayRow}
        leftToPay={purchaseOrder ? getLeftToPay(purchaseOrder) : 0}
      />
    </>
  );
}
