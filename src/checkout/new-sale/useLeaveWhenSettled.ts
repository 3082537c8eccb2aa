import { useEffect, useEffectEvent, useRef } from 'react';
import { orderDrawerUrl } from '#src/checkout/paths.ts';
import { runningPaymentUrl } from '#src/checkout/payment-method/paymentMethodTable.tsx';
import { orderAppointments } from '#src/checkout/shared/orderAppointments.ts';
import { orderChanges } from '#src/core/entities/orderChanges.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { leaveCheckoutFor, useRedirectAfterPayment } from './afterCheckout.ts';
import { useCheckoutOrderContext } from './CheckoutOrderContext.ts';
import { isInCheckout } from './checkoutPlace.ts';

/** An order that is sold, canceled or being paid has a drawer of its own, whichever window made it so. */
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
    } else if (order.status === 'CANCELLED') leaveCheckoutFor(orderDrawerUrl(order.id));
    else if (!paymentUrl) openHere.current = order.id;
    // The query goes along: the payment may lead back here, or on to where the checkout was told to end.
    else if (isInCheckout()) redirectTo(paymentUrl);
  });
  useEffect(() => follow(), [order]);

  useEffect(() => {
    const stop = orderChanges.on('changed', ({ appointmentIds }) =>
      orderAppointments.catchUp(appointmentIds),
    );
    // The drawer may be gone a moment before the write that ended it is told.
    return () => void setTimeout(stop);
  }, []);
}
