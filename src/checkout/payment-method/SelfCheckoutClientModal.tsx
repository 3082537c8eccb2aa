/*
 * Asks who gets the link for self checkout, then plans the payment by link. Once the dialog has
 * saved a client with a number, that client is put on the sale if it has none, and only then does
 * the payment follow. Paying the whole sale this way plans the full amount at once, while a split
 * payment goes on to the amount screen.
 */
import { useCheckoutCustomer } from '#src/checkout/cart/CheckoutCustomerContext.tsx';
import {
  moveInCheckout,
  SPLIT_PAYMENT_PATH,
  useIsSplitPayment,
} from '#src/checkout/new-sale/checkoutPlace.ts';
import { alreadyShown } from '#src/checkout/new-sale/useCheckoutCartActions.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import { ClientNumberDialog } from '#src/clients/shared/ClientNumberDialog.ts';
import { clientName } from '#src/clients/shared/clientWords.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { PayByLinkPaymentModal, PAYMENTS } from './amountModals.tsx';
import { getOrderAmountDue } from './paymentAmounts.ts';
import { useCheckoutPayments } from './useCheckoutPayments.tsx';

/** To pay on their own phone, the client needs a phone number. Adds a client to the sale, or a number to the client. */
function SelfCheckoutClient({ order, closeModal }: { order: CheckoutOrder } & RoutedModalProps) {
  const { customer, changeCustomer } = useCheckoutCustomer();
  const { addCustomAmount } = useCheckoutPayments();
  const { isSplitPayment } = useIsSplitPayment();

  // Errors are left to the caller, which catches them in `onSaved`. If adding the client fails,
  // the function stops there: no payment is planned and the dialog isn't closed.
  async function goOn(clientId: string) {
    // Awaited, so that the payment isn't planned before the sale has its client. A sale that
    // already has one keeps it.
    if (!order.customerId) await changeCustomer(clientId);
    // A split payment needs an amount from the user, so nothing is planned here. Moving to the
    // amount screen changes the address, and `closeModal` isn't called on this path.
    if (isSplitPayment) return moveInCheckout(`${SPLIT_PAYMENT_PATH}/${PayByLinkPaymentModal.urlPartial}`);
    closeModal();
    // Takes the place of the whole plan: with 20 left and 30 planned, the link is for 50 and the
    // 30 is cleared.
    await addCustomAmount({
      ...PAYMENTS.payByLink(),
      amount: getOrderAmountDue(order),
      clearIntendedTransactions: true,
    });
  }
  return (
    <ClientNumberDialog
      customerId={customer?.id}
      title={__('Self checkout')}
      description={
        customer
          ? __('Where should we send the payment link for %{name}?', { name: clientName(customer) })
          : __('Who gets the payment link? They’ll be added to your clients and to this sale.')
      }
      submitLabel={__('Continue')}
      onSaved={({ id }) => goOn(id).catch(alreadyShown)}
      onClose={() => closeModal()}
    />
  );
}

export const SelfCheckoutClientModal = createModalRoute(SelfCheckoutClient, 'self-checkout-client');
