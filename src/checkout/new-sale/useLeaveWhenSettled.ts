import { useEffect, useEffectEvent, useRef } from 'react';
import { useAfterAppointmentChange } from '#src/appointments/shared/appointmentChanges.ts';
import { runningPaymentUrl } from '#src/checkout/payment-method/paymentMethodTable.tsx';
import { orderChanges } from '#src/checkout/shared/orderChanges.ts';
import { orderDrawerUrl } from '#src/checkout/shared/pointOfSalePaths.ts';
import { leaveCheckoutFor, useRedirectAfterPayment } from './afterCheckout.ts';
import { useCheckoutOrderContext } from './CheckoutOrderContext.ts';

/** An order that is sold, canceled or being paid has a drawer of its own, whichever window made it so. */
export function useLeaveWhenSettled() {
  const { order } = useCheckoutOrderContext();
  const redirectToInvoiceOrOverride = useRedirectAfterPayment();
  const afterAppointmentChange = useAfterAppointmentChange();
  const wasOpenHere = useRef(false);

  const follow = useEffectEvent(() => {
    if (!order) return;
    const elsewhere = order.status === 'CANCELLED' ? orderDrawerUrl(order.id) : runningPaymentUrl(order);
    if (order.saleId)
      redirectToInvoiceOrOverride({ saleId: order.saleId, shouldLockTheScreen: wasOpenHere.current });
    else if (elsewhere) leaveCheckoutFor(elsewhere);
    else wasOpenHere.current = true;
  });
  useEffect(() => follow(), [order]);

  useEffect(() => {
    const stop = orderChanges.on('changed', ({ appointmentIds }) => {
      for (const id of appointmentIds) void afterAppointmentChange(id);
    });
    // The drawer may be gone a moment before the write that ended it is told.
    return () => void setTimeout(stop);
  }, [afterAppointmentChange]);
}
