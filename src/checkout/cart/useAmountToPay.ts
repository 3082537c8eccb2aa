import { useIsSplitPayment } from '#src/checkout/new-sale/checkoutPlace.ts';
import { getOrderAmountDue } from '#src/checkout/payment-method/paymentAmounts.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';

/** What the client has already handed over when it is entered. */
const GIVEN: readonly string[] = ['CASH', 'GIFT_CARD', 'VOUCHER', 'QUORVEL_CREDIT'];

/**
 * The amount that the cart shows as still to pay or as change, and the planned payments that it subtracts. Any
 * other method that is chosen for the whole sale hasn't paid anything yet, so the amount stays.
 */
export function useAmountToPay(order: CheckoutOrder) {
  const { isSplitPayment } = useIsSplitPayment();
  const { intendedTransactions: planned, leftToPay } = order;
  const isWhole =
    !isSplitPayment &&
    planned.length === 1 &&
    !GIVEN.includes(planned[0]!.paymentMethodType) &&
    Number(leftToPay) === 0;
  return {
    amount: isWhole ? getOrderAmountDue(order) : leftToPay.replace('-', ''),
    isChange: Number(leftToPay) < 0,
    subtracted: isWhole ? [] : planned,
  };
}
