/*
 * Connects the form for typed cards with the checkout's payments. It works out the amount to
 * offer, checks it against the tip, and then either captures the payment at once or adds it to the
 * planned ones. `mayPay` runs before the card is read, and `pay` only after a token exists.
 */
import {
  goOnAsSplitPayment,
  moveInCheckout,
  SPLIT_PAYMENT_PATH,
  useIsSplitPayment,
} from '#src/checkout/new-sale/checkoutPlace.ts';
import { alreadyShown } from '#src/checkout/new-sale/useCheckoutCartActions.ts';
import { CHECKOUT_PATHS } from '#src/checkout/paths.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { openAmountLowerThanTipDialog } from './CustomAmountPaymentModal.tsx';
import { ManualCardEntryModal } from './manualCardEntryModal.tsx';
import {
  getCardEntryLimit,
  getOrderAmountDue,
  getSelectedIntendedTransaction,
  getSplitAmounts,
  isAbove,
} from './paymentAmounts.ts';
import { useCheckoutPayments, type WantedPayment } from './useCheckoutPayments.tsx';

const TYPE = 'MANUAL_CARD_ENTRY';

/** A typed card pays the whole sale at once, or its share of a split. */
export function CheckoutCardEntryRoute({ order }: { order: CheckoutOrder }) {
  const { isSplitPayment } = useIsSplitPayment();
  const { addCustomAmount, capturePayments } = useCheckoutPayments();
  const due = getOrderAmountDue(order);
  const earlier = getSelectedIntendedTransaction(order, TYPE).selectedPayment;
  const amounts = isSplitPayment
    ? getSplitAmounts(order.leftToPay, earlier?.amount)
    : { initialValue: due, amountToPay: due };
  // Outside a split, an amount that reaches the due sum is charged at once. With 80 due, 80 is
  // captured, while 50 is only added.
  const paysAll = (amount: string) => !isSplitPayment && !isAbove(due, amount);

  function pay({ amount, paymentDetails }: Pick<WantedPayment, 'amount' | 'paymentDetails'>) {
    // Outside a split, the typed card replaces the payments planned before. In a split it joins
    // them.
    const payment: WantedPayment = {
      amount,
      paymentDetails,
      paymentMethodType: TYPE,
      clearIntendedTransactions: !isSplitPayment,
    };
    if (paysAll(amount)) return capturePayments(payment);
    // `payment` was built before this switch, so a first part payment still clears the earlier
    // plans.
    if (!isSplitPayment) goOnAsSplitPayment();
    // The form doesn't wait for `onPay`, so a rejection has to end here.
    return addCustomAmount(payment).catch(alreadyShown);
  }
  function mayPay(amount: string) {
    // An amount equal to the tip passes: with a tip of 10, 10 is accepted and 9 opens the dialog.
    const coversTip = !isAbove(order.totalTipAmount, amount);
    if (!coversTip) openAmountLowerThanTipDialog();
    return coversTip;
  }
  return (
    <ManualCardEntryModal.Route
      {...amounts}
      maxAmount={getCardEntryLimit(order.paymentMethods)}
      isChargedNow={paysAll}
      mayPay={mayPay}
      onPay={pay}
      onBack={isSplitPayment ? () => moveInCheckout(SPLIT_PAYMENT_PATH + CHECKOUT_PATHS.SELECT) : undefined}
    />
  );
}
