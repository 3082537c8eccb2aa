import { useEffect } from 'react';
import { useTapToPay } from '#src/payment-processing/shared/useTapToPay.ts';
import { useCheckoutOrderContext } from './CheckoutOrderContext.ts';

/** Gets the phone ready while the cart is being filled. */
export function TapToPayInitializer() {
  const { order, locationId } = useCheckoutOrderContext();
  const { initialize } = useTapToPay();
  const isOffered = order?.paymentMethods.some(({ type }) => type === 'TAP_TO_PAY');
  useEffect(() => {
    // A phone that isn't ready says so when it is asked to take a card.
    if (locationId && isOffered) initialize(locationId).catch(() => {});
  }, [locationId, isOffered, initialize]);
  return null;
}
