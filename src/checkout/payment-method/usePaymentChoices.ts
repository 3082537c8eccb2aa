/*
 * Builds the payment tiles for an order, adding to the table what only hooks can tell. The
 * device's state goes into `getPaymentChoices`, then the self checkout tile is adapted to the
 * client, and finally balances become a description.
 */
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useCheckoutCustomer } from '#src/checkout/cart/CheckoutCustomerContext.tsx';
import { useOrderMoney } from '#src/checkout/new-sale/useOrderMoney.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import { shownContact } from '#src/clients/shared/clientWords.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import { TapToPayModal } from '#src/payment-processing/shared/TapToPayModal.ts';
import { useTapToPay } from '#src/payment-processing/shared/useTapToPay.ts';
import { getPaymentChoices, type PaymentChoice } from './paymentMethodTable.tsx';
import { SelfCheckoutClientModal } from './SelfCheckoutClientModal.tsx';

/** Whether this device takes cards at a location, or where it is set up for that. */
export function useTapToPayOffer(locationId: string) {
  const { isAvailable, isActivated } = useTapToPay();
  // Activation counts for one location, so a phone that is set up elsewhere isn't ready here.
  const canTapToPay = isAvailable && isActivated(locationId);
  return { canTapToPay, tapToPaySetupUrl: isAvailable ? TapToPayModal.getUrl([locationId]) : undefined };
}

/** Self checkout sends a link. Without a client's phone number, the tile asks for one first. */
function useNumberFirst({ customerId }: CheckoutOrder) {
  const { customer } = useCheckoutCustomer();
  const { customers: canChangeClients } = usePermissions();
  // If the order names a client whose details aren't there, a number is assumed, so that the tile
  // doesn't ask for one needlessly.
  const hasNumber = customer ? Boolean(shownContact(customer).contactNumber) : Boolean(customerId);
  return (choice: PaymentChoice): PaymentChoice => {
    if (choice.type !== 'PAY_BY_LINK' || hasNumber) return choice;
    // Without a client this is skipped, and the tile leads to the client screen.
    if (customer && !canChangeClients)
      return { ...choice, isDisabled: true, description: __('No mobile number') };
    // `payment` is cleared, since otherwise pressing the tile would pay at once.
    return { ...choice, payment: undefined, amountUrl: SelfCheckoutClientModal.getUrl };
  };
}

export function usePaymentChoices(order: CheckoutOrder) {
  const device = useTapToPayOffer(order.locationId);
  const { format } = useOrderMoney();
  const withNumberFirst = useNumberFirst(order);
  // Balances of 10.00 and 5.50 are shown as 15.50. Without balances the description stays as it
  // is.
  return getPaymentChoices(order.paymentMethods, device)
    .map(withNumberFirst)
    .map((choice) =>
      choice.balances?.length
        ? {
            ...choice,
            description: __('%{amount} available', { amount: format(addAmounts(...choice.balances)) }),
          }
        : choice,
    );
}
