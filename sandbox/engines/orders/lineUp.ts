// The ways to pay that an order offers, and lining payments up for it.
import {
  CARD_ENTRY_LIMIT,
  electronicMethodsOf,
  instrumentFor,
  type Sold,
} from '#sandbox/engines/payments/methods.ts';
import {
  isPrepaid,
  prepaidMethodFor,
  prepaidMethodsOf,
  refuseUnlessRedeemable,
  type PrepaidDetails,
} from '#sandbox/engines/prepaid/paying.ts';
import { isPositive, readAmount, refusedOrder, sumOf } from '#sandbox/engines/prices/amounts.ts';
import type { IntendedPayment, Order, PaymentMethod } from '#sandbox/model/orders.ts';
import type { OrderPaymentMethodType } from '#src/checkout/wire.ts';
import { compareAmounts, subtractAmounts } from '#src/localisation/money/money.ts';
import { balanceOf } from './balance.ts';
import type { Author } from '#sandbox/world/author.ts';

type Day = Pick<Author, 'tables' | 'today'>;

/**
 * The order of this list matters: when no method id is sent, methodFor takes the first entry of
 * the wanted type. Every kind except cash is offered as OTHER.
 */
const moneyMethodsOf = (day: Day, order: Sold): PaymentMethod[] => [
  ...day.tables
    .paymentTypesOf(order.businessId)
    .filter(({ deletedAt }) => !deletedAt)
    .toSorted((a, b) => a.sortingId - b.sortingId)
    .map(({ id, name, kind }): PaymentMethod => ({
      id,
      name,
      type: kind === 'cash' ? 'CASH' : 'OTHER',
      metadata: null,
    })),
  ...electronicMethodsOf(day, order),
];

/** All payment methods for the order. Others can't be used. */
export const paymentMethodsOf = (day: Day, order: Sold): PaymentMethod[] => [
  ...moneyMethodsOf(day, order),
  ...prepaidMethodsOf(day, order),
];

export interface WantedPayment {
  amount: unknown;
  paymentMethodType: OrderPaymentMethodType;
  paymentMethodId?: string | null;
  employeeId?: string | null;
  /**
   * Drops all payments lined up so far, of whatever method, so the new one stands alone.
   */
  clearIntendedTransactions?: boolean | null;
  /** Without it, the first card or terminal that works is used. */
  paymentDetails?:
    | (PrepaidDetails & {
        quorvelPay?: { cardId?: string | null } | null;
        terminal?: { id: string } | null;
        manualCardEntry?: { token: string } | null;
      })
    | null;
  /**
   * Skips the redeemability check in lineUp, and is kept on the payment.
   */
  isAgreed?: boolean;
}

/**
 * Prepaid methods branch off first because the money methods searched below don't include them.
 */
export function methodFor(day: Day, order: Order, wanted: Omit<WantedPayment, 'amount'>): PaymentMethod {
  if (isPrepaid(wanted))
    return prepaidMethodFor(day.tables, order, wanted.paymentMethodType, wanted.paymentDetails ?? {});
  const method = moneyMethodsOf(day, order).find(
    ({ id, type }) => type === wanted.paymentMethodType && id === (wanted.paymentMethodId ?? id),
  );
  if (!method) throw refusedOrder('PAYMENT_METHOD_UNAVAILABLE', 'This payment method isn’t available.');
  return method;
}

/** A method's new payment takes the place of its earlier one. Only cash may be more than is left: it gets change. */
export function lineUp(author: Author, order: Order, wanted: WantedPayment): Order {
  const { tables } = author;
  const { id: paymentMethodId, type: paymentMethodType, name } = methodFor(author, order, wanted);
  const { quorvelPay, terminal, manualCardEntry } = wanted.paymentDetails ?? {};
  // If several are sent, the card wins over the terminal, and the terminal over the card entry
  // token.
  const instrumentId = quorvelPay?.cardId ?? terminal?.id ?? manualCardEntry?.token;
  const instrument = instrumentFor(author, order, paymentMethodType, instrumentId);
  const amount = readAmount(wanted.amount, order.places);
  // Payments with two different terminals stand side by side. For manual card entry the instrument
  // is ignored, so a new token replaces the earlier entry.
  const isOther = (payment: IntendedPayment) =>
    payment.paymentMethodType !== paymentMethodType ||
    payment.paymentMethodId !== paymentMethodId ||
    (paymentMethodType !== 'MANUAL_CARD_ENTRY' && payment.instrumentId !== instrument.instrumentId);
  const others = wanted.clearIntendedTransactions ? [] : order.intendedPayments.filter(isOther);
  // The replaced payment isn't subtracted, so its amount is free again. With 100 due, 40 in cash
  // and 60 on a card, typing the card payment anew leaves 60: 50 is accepted, 70 refused.
  const left = subtractAmounts(
    balanceOf(tables, order).due,
    sumOf(
      others.map((one) => one.amount),
      order.places,
    ),
  );

  if (!isPositive(amount)) throw refusedOrder('INVALID_AMOUNT', 'Enter an amount above zero.');
  if (paymentMethodType === 'MANUAL_CARD_ENTRY' && compareAmounts(amount, CARD_ENTRY_LIMIT) > 0)
    throw refusedOrder('INVALID_AMOUNT', 'This is more than you can charge to a manually entered card.');
  // Cash may exceed what is left, but it too is refused once the other payments cover everything.
  // With 40 left, 50 in cash passes.
  if (!isPositive(left) || (paymentMethodType !== 'CASH' && compareAmounts(amount, left) > 0))
    throw refusedOrder('INVALID_AMOUNT', 'This is more than what’s left to pay.');
  const payment = {
    id: tables.orderParts.newId(order.businessId),
    amount,
    description: name,
    employeeId: wanted.employeeId ?? author.employeeId,
    paymentMethodType,
    paymentMethodId,
    isAgreed: wanted.isAgreed,
    ...instrument,
  };
  // The check below gets the order with the new payment already in it, and if it throws, the
  // caller's order still has its earlier payments.
  const ready = { ...order, intendedPayments: [...others, payment] };
  // The payment for a fee is planned again while its amount is typed, so only the final charge is checked.
  if (isPrepaid(payment) && !wanted.isAgreed) refuseUnlessRedeemable(author, ready, payment);
  return ready;
}
