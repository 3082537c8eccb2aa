/*
 * Asks how much of a balance to redeem and adds that amount to the order as a payment. The
 * suggested amount and the sum left to pay depend on the order, on a payment already selected with
 * the same method and keys, and on whether the sale is split. On submit, a partial amount first
 * moves the sale on to split payment, then the dialog is closed, and the payment is added last.
 */
import { type ReactNode, useRef } from 'react';
import { SumRow } from '#src/checkout/cart/TotalsRow.tsx';
import { goOnAsSplitPayment, useIsSplitPayment } from '#src/checkout/new-sale/checkoutPlace.ts';
import { alreadyShown } from '#src/checkout/new-sale/useCheckoutCartActions.ts';
import { AmountEntryModal } from '#src/checkout/payment-method/AmountEntryModal.tsx';
import {
  getOrderAmountDue,
  getSelectedIntendedTransaction,
  getSplitAmounts,
  isAbove,
  type PaymentKeys,
} from '#src/checkout/payment-method/paymentAmounts.ts';
import {
  useCheckoutPayments,
  type WantedPayment,
} from '#src/checkout/payment-method/useCheckoutPayments.tsx';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import { subtractAmounts } from '#src/localisation/money/money.ts';
import { AMOUNT_TO_REDEEM_FIELD, getDefaultGiftCardAmount } from './redemptionRules.ts';

interface RedeemAmountProps {
  title: string;
  order: CheckoutOrder;
  payment: Omit<WantedPayment, 'amount'>;
  keys?: PaymentKeys;
  /** The highest amount that it can pay here; always above 0. */
  balance: string;
  onBack?: () => void;
  closeModal: () => void;
  /** What is being redeemed. */
  children: ReactNode;
}

/** How much a gift card, voucher or credit pays. If that isn't all, the sale goes on as a split payment. */
export function RedeemAmountDialog(props: RedeemAmountProps) {
  const { title, order, payment, keys, balance, onBack, closeModal, children } = props;
  const { isSplitPayment } = useIsSplitPayment();
  const { addCustomAmount } = useCheckoutPayments();
  // A ref and not state, because it must block a second submit at once, before another render.
  const isSent = useRef(false);
  // The amount already lined up for this method, if there is one; the keys name the card or
  // voucher that is meant.
  const previous = getSelectedIntendedTransaction(order, payment.paymentMethodType, keys).selectedPayment
    ?.amount;
  const leftToPay = isSplitPayment
    ? getSplitAmounts(order.leftToPay, previous).amountToPay
    : getOrderAmountDue(order);
  const amounts = { remainingGiftCardValue: balance, leftToPay };

  function redeem({ amount }: { amount: string }) {
    // The dialog stays until the browser has gone back.
    if (isSent.current) return;
    isSent.current = true;
    // With 80.00 due, redeeming 50.00 goes on as a split payment, while redeeming 80.00 doesn't.
    if (!isSplitPayment && isAbove(leftToPay, amount)) goOnAsSplitPayment();
    closeModal();
    // isSplitPayment is still the value from this render, so the first partial payment asks for
    // the intended transactions to be cleared even though the sale has just gone on as a split. A
    // payment added to an existing split doesn't.
    addCustomAmount({ ...payment, amount, clearIntendedTransactions: !isSplitPayment }).catch(alreadyShown);
  }

  // With a balance of 50.00, 80.00 left and 20.00 lined up before, the field starts at 20.00 but
  // amountToPay is 50.00. The last row then shows 60.00, and 0 instead of a negative sum once the
  // amount exceeds what is left.
  return (
    <AmountEntryModal
      title={title}
      name={AMOUNT_TO_REDEEM_FIELD}
      inputLabel={__('Amount to redeem')}
      initialValue={getDefaultGiftCardAmount({ ...amounts, previousGiftCardPaymentAmount: previous })}
      amountToPay={getDefaultGiftCardAmount(amounts)}
      validateMaxAmount
      onSubmit={redeem}
      onBack={onBack}
      onClose={closeModal}
    >
      {({ amount }) => (
        <>
          {children}
          <output>
            <SumRow
              label={__('Left to pay')}
              amount={amount && isAbove(amount, leftToPay) ? 0 : subtractAmounts(leftToPay, amount ?? 0)}
            />
          </output>
        </>
      )}
    </AmountEntryModal>
  );
}
