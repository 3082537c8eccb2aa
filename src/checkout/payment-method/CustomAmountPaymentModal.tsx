import {
  goOnAsSplitPayment,
  moveInCheckout,
  SPLIT_PAYMENT_PATH,
  useIsSplitPayment,
} from '#src/checkout/new-sale/checkoutPlace.ts';
import { alreadyShown } from '#src/checkout/new-sale/useCheckoutCartActions.ts';
import { CHECKOUT_PATHS } from '#src/checkout/paths.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import { confirm } from '#src/shared-ui/confirm/confirm.ts';
import { AmountEntryModal, type AmountEntryProps } from './AmountEntryModal.tsx';
import {
  getOrderAmountDue,
  getSelectedIntendedTransaction,
  getSplitAmounts,
  isAbove,
} from './paymentAmounts.ts';
import { useCheckoutPayments, type WantedPayment } from './useCheckoutPayments.tsx';

export const openAmountLowerThanTipDialog = () =>
  void confirm({
    variant: 'acknowledge',
    hideCancelButton: true,
    title: __('Unable to add payment'),
    content: __(
      'The amount you entered is lower than a tip amount added to the sale. Please adjust the amount or remove the tip to proceed.',
    ),
    ctaLabel: __('Go back'),
  });

interface PaymentModalProps extends Pick<AmountEntryProps, 'title' | 'inputLabel' | 'validateMaxAmount'> {
  order: CheckoutOrder;
  /** The payment without its amount. If it is null, submitting does nothing. */
  payment: Omit<WantedPayment, 'amount'> | null;
  /** True for cards, which also pay the tip. */
  coversTip?: boolean;
  closeModal: () => void;
  onAdded?: () => void;
  children?: AmountEntryProps['children'];
}

/**
 * Asks for the amount of one payment: its share of a split payment, or otherwise one that replaces all planned
 * payments.
 */
export function CustomAmountPaymentModal({
  order,
  payment,
  coversTip,
  closeModal,
  onAdded,
  ...entry
}: PaymentModalProps) {
  const { isSplitPayment } = useIsSplitPayment();
  const { addCustomAmount } = useCheckoutPayments();
  const { selectedPayment } = getSelectedIntendedTransaction(order, payment?.paymentMethodType ?? '', {
    paymentMethodId: payment?.paymentMethodId == null ? null : String(payment.paymentMethodId),
  });
  const due = getOrderAmountDue(order);
  const amounts = isSplitPayment
    ? getSplitAmounts(order.leftToPay, selectedPayment?.amount)
    : { initialValue: due, amountToPay: due };

  function submit({ amount }: { amount: string }) {
    if (coversTip && isAbove(order.totalTipAmount, amount)) return openAmountLowerThanTipDialog();
    if (payment && !isSplitPayment && isAbove(due, amount)) goOnAsSplitPayment();
    closeModal();
    if (payment)
      addCustomAmount({ ...payment, amount, clearIntendedTransactions: !isSplitPayment }).then(
        onAdded,
        alreadyShown,
      );
    // Stays busy until the browser has gone back, so that a second Enter adds nothing.
    return new Promise((done) => setTimeout(done, 1000));
  }

  return (
    <AmountEntryModal
      {...entry}
      {...amounts}
      onSubmit={submit}
      onClose={closeModal}
      onBack={isSplitPayment ? () => moveInCheckout(SPLIT_PAYMENT_PATH + CHECKOUT_PATHS.SELECT) : undefined}
    />
  );
}
