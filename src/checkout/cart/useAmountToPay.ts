import { useIsSplitPayment } from '#src/checkout/new-sale/checkoutPlace.ts';
import { getOrderAmountDue } from '#src/checkout/payment-method/paymentAmounts.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';

/**
 * The amount that the cart shows as still to pay or as change, and the planned payments that it subtracts. Choosing one
 * method for the whole sale doesn't pay anything yet, so the amount stays. Cash has been handed over when it is entered.
 */
export function useAmountToPay(order: CheckoutOrder) {
  const { isSplitPayment } = useIsSplitPayment();
  const { intendedTransactions: planned, leftToPay } = order;
  const isWhole =
    !isSplitPayment &&
    planned.length === 1 &&
    planned[0]!.paymentMethodType !== 'CASH' &&
    Number(leftToPay) === 0;
  return {
    amount: isWhole ? getOrderAmountDue(order) : leftToPay.replace('-', ''),
    isChange: Number(leftToPay) < 0,
    subtracted: isWhole ? [] : planned,
  };
}
