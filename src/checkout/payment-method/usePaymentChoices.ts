import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { useTapToPay } from '#src/payment-processing/shared/useTapToPay.ts';
import { getPaymentChoices } from './paymentMethodTable.tsx';

export function usePaymentChoices({ paymentMethods, locationId }: CheckoutOrder) {
  const { isAvailable, isActivated } = useTapToPay();
  return getPaymentChoices(paymentMethods, { canTapToPay: isAvailable && isActivated(locationId) });
}
