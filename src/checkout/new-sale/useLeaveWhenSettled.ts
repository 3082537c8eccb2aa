import { useEffect, useEffectEvent, useRef } from 'react';
import { orderDrawerUrl } from '#src/checkout/paths.ts';
import { runningPaymentUrl } from '#src/checkout/payment-method/paymentMethodTable.tsx';
import { orderAppointments } from '#src/checkout/shared/orderAppointments.ts';
import { orderChanges } from '#src/core/entities/orderChanges.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { leaveCheckoutFor, useRedirectAfterPayment } from './afterCheckout.ts';
import { useCheckoutOrderContext } from './CheckoutOrderContext.ts';
import { isInCheckout } from './checkoutPlace.ts';

/**
 * Orders that are sold, canceled or being paid have their own drawers. Opens the right one, whichever window changed
 * the order.
 */
export function useLeaveWhenSettled() {
  const { order } = useCheckoutOrderContext();
  const redirectToInvoiceOrOverride = useRedirectAfterPayment();
  const openHere = useRef<string>(undefined);

  const follow = useEffectEvent(() => {
    if (!order) return;
    const paymentUrl = runningPaymentUrl(order);
    if (order.saleId) {
      const wasSoldHere = openHere.current === order.id;
      if (wasSoldHere) orderChanges.emit('sold');
      redirectToInvoiceOrOverride({
        saleId: order.saleId,
        shouldOpenPrintModal: wasSoldHere,
        shouldLockTheScreen: wasSoldHere,
      });
    } else if (order.status === 'CANCELLED' || order.status === 'COMPLETED')
      leaveCheckoutFor(orderDrawerUrl(order.id));
    else if (!paymentUrl) openHere.current = order.id;
    // Keeps the query, which may say where to go after the payment.
    else if (isInCheckout()) redirectTo(paymentUrl);
  });
  useEffect(() => follow(), [order]);

  useEffect(() => {
    const stop = orderChanges.on('changed', ({ appointmentIds }) =>
      orderAppointments.catchUp(appointmentIds),
    );
    // The drawer may close a moment before the write that ended it is reported.
    return () => void setTimeout(stop);
  }, []);
}
