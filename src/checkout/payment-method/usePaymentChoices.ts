import { useOrderMoney } from '#src/checkout/new-sale/useOrderMoney.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import { useTapToPay } from '#src/payment-processing/shared/useTapToPay.ts';
import { getPaymentChoices } from './paymentMethodTable.tsx';

export function usePaymentChoices({ paymentMethods, locationId }: CheckoutOrder) {
  const { isAvailable, isActivated } = useTapToPay();
  const { format } = useOrderMoney();
  return getPaymentChoices(paymentMethods, { canTapToPay: isAvailable && isActivated(locationId) }).map(
    (choice) =>
      choice.balances?.length
        ? {
            ...choice,
            description: __('%{amount} available', { amount: format(addAmounts(...choice.balances)) }),
          }
        : choice,
  );
}
