import { useEffect } from 'react';
import { useTapToPay } from '#src/payment-processing/shared/useTapToPay.ts';
import { useCheckoutOrderContext } from './CheckoutOrderContext.ts';

/** Gets the phone ready while the cart is being filled. */
export function TapToPayInitializer() {
  const { order, locationId } = useCheckoutOrderContext();
  const { initialize } = useTapToPay();
  const isOffered = order?.paymentMethods.some(({ type }) => type === 'TAP_TO_PAY');
  useEffect(() => {
    // If this fails, the phone shows the error when a card is to be taken.
    if (locationId && isOffered) initialize(locationId).catch(() => {});
  }, [locationId, isOffered, initialize]);
  return null;
}
