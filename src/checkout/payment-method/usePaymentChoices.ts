import { useOrderMoney } from '#src/checkout/new-sale/useOrderMoney.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import { TapToPayModal } from '#src/payment-processing/shared/TapToPayModal.ts';
import { useTapToPay } from '#src/payment-processing/shared/useTapToPay.ts';
import { getPaymentChoices } from './paymentMethodTable.tsx';

/** Whether this device takes cards at a location, or where it is set up for that. */
export function useTapToPayOffer(locationId: string) {
  const { isAvailable, isActivated } = useTapToPay();
  const canTapToPay = isAvailable && isActivated(locationId);
  return { canTapToPay, tapToPaySetupUrl: isAvailable ? TapToPayModal.getUrl([locationId]) : undefined };
}

export function usePaymentChoices({ paymentMethods, locationId }: CheckoutOrder) {
  const device = useTapToPayOffer(locationId);
  const { format } = useOrderMoney();
  return getPaymentChoices(paymentMethods, device).map((choice) =>
    choice.balances?.length
      ? {
          ...choice,
          description: __('%{amount} available', { amount: format(addAmounts(...choice.balances)) }),
        }
      : choice,
  );
}
