/*
 * Answers the payment side of the checkout: lining payments up on an order, taking them, keeping
 * the order for later, and canceling a payment or the whole order. Each mutation first finds the
 * order for the visit, then checks its state and the rights needed, and only then hands over to
 * the order engine. Taking payments also compares what the caller saw with the order as it is now,
 * so that nobody is charged for a cart that has changed. The field resolvers at the end add
 * payment methods and transactions to an order.
 */
import type { OrderOnWire } from '#sandbox/engines/onWire/orderOnWire.ts';
import { balanceOf } from '#sandbox/engines/orders/balance.ts';
import {
  isRunning,
  openOrder,
  orderAtCheckout,
  refuseIfClosed,
  saveOrder,
  visibleOrder,
  visibleSale,
  written,
} from '#sandbox/engines/orders/orders.ts';
import { lineUp, paymentMethodsOf, type WantedPayment } from '#sandbox/engines/orders/lineUp.ts';
import { refuseIfUnanswered, unansweredDepositsOf } from '#sandbox/engines/orders/phoneAnswers.ts';
import { cancelOrder, endPayment, keepOrder, takePayments, wayBackOf } from '#sandbox/engines/orders/pay.ts';
import { refusedOrder } from '#sandbox/engines/prices/amounts.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { IntendedPayment, Order, Payment } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { authorOf } from '#sandbox/world/author.ts';

type Sent<Input = unknown> = { input: Input & { orderId: string } };

/**
 * What the caller had on screen when asking to pay. The amounts are unknown because they are
 * turned into numbers before comparing.
 */
interface Seen {
  totalAmount: unknown;
  leftToPay: unknown;
  intendedTransactionIds: string[];
}

/**
 * Amounts are compared as numbers, so "57.20" equals 57.2. The ids are sorted on both sides, so
 * the order in which payments were lined up doesn't matter.
 */
function isAsSeen({ tables }: Visit, order: Order, seen: Seen): boolean {
  const { total, leftToPay } = balanceOf(tables, order);
  const ids = order.intendedPayments.map(({ id }) => id);
  return (
    Number(seen.totalAmount) === Number(total) &&
    Number(seen.leftToPay) === Number(leftToPay) &&
    ids.toSorted().join() === seen.intendedTransactionIds.toSorted().join()
  );
}

function demandFor({ demand }: Visit, { paymentMethodType }: Pick<Payment, 'paymentMethodType'>) {
  if (paymentMethodType === 'CASH') demand('CAN_COLLECT_CASH');
  if (paymentMethodType === 'TAP_TO_PAY') demand('CAN_USE_TAP_TO_PAY');
}

/** Canceling a draft gives back what it has taken, so it needs the right to refund, for cash as well. */
function demandRefundOf({ tables, demand }: Visit, { id }: Order) {
  // Payments that failed or were cancelled took nothing, so an order with just those can be
  // canceled without this right.
  if (tables.paymentsOfOrder(id).some(({ status }) => status === 'COMPLETED')) demand('CAN_REFUND_SALES');
}

/**
 * The order of the fields matters. The nulls are defaults that the payment's own values replace,
 * while the two worded descriptions come after the spread to replace the raw ones.
 */
const transactionOnWire = (visit: Visit, payment: Payment) => ({
  paymentsTransactionId: payment.id,
  electronicPaymentMethodId: visit.tables.charges.get(payment.id)?.id ?? null,
  errorCode: null,
  unansweredPhoneId: null,
  ...payment,
  description: visit.words.payment(payment.description),
  refundedTo: visit.words.payment(wayBackOf(authorOf(visit), payment).description),
});

/**
 * The type name has to fit the payment method, as the schema tells the details apart by it.
 * Methods without details of their own give null.
 */
function detailsOf(
  tables: Tables,
  { paymentMethodType, paymentMethodId: id, instrumentId }: IntendedPayment,
) {
  const named = (kind: string) => ({ __typename: `Checkout_IntendedTransaction${kind}PaymentDetails` });
  if (paymentMethodType === 'TERMINAL') return { ...named('Terminal'), terminalId: instrumentId };
  if (paymentMethodType === 'GIFT_CARD') return { ...named('GiftCard'), giftCardId: id };
  if (paymentMethodType !== 'VOUCHER') return null;
  return { ...named('Voucher'), codeId: id, voucherCode: tables.soldVouchers.need(id).code };
}

export default {
  Query: {
    Partners_payment: (_, { id }: { id: string }, visit) => {
      const payment = visit.own(visit.tables.payments, id);
      // Having the payment isn't enough: the order or sale it belongs to must be visible as well.
      if (payment.orderId) visibleOrder(visit, payment.orderId);
      else visibleSale(visit, payment.saleId ?? '');
      return payment;
    },
  },

  Mutation: {
    Checkout_addOrderIntendedTransaction: (
      _,
      { input }: Sent<{ intendedTransaction: WantedPayment }>,
      visit,
    ) => {
      const { intendedTransaction: wanted } = input;
      const order = openOrder(visit, input.orderId);
      demandFor(visit, wanted);
      // Looked up just for the check: an employee the visit has no claim to must not end up on a
      // payment.
      if (wanted.employeeId) visit.own(visit.tables.employees, wanted.employeeId);
      const author = authorOf(visit);
      return written(saveOrder(author, lineUp(author, order, wanted)));
    },

    Checkout_removeOrderIntendedTransaction: (
      _,
      { input }: Sent<{ intendedTransactionId: string }>,
      visit,
    ) => {
      const order = openOrder(visit, input.orderId);
      // An id that isn't lined up, for instance one removed a moment ago, leaves the list as it is
      // and isn't an error.
      const intendedPayments = order.intendedPayments.filter(({ id }) => id !== input.intendedTransactionId);
      return written(saveOrder(authorOf(visit), { ...order, intendedPayments }));
    },

    Checkout_initializePayment: (
      _,
      { input }: Sent<{ seen: Seen; intendedTransaction?: WantedPayment | null }>,
      visit,
    ) => {
      const order = orderAtCheckout(visit, input.orderId);
      // One order makes one sale and is charged once, no matter who asks and with which key.
      const payments = visit.tables.paymentsOfOrder(order.id);
      // This comes before the check for closed orders, because a repeated request for an order
      // that is already completed should get that order and not a refusal.
      if (order.status === 'COMPLETED' || order.saleError || payments.some(isRunning)) {
        const taken = [
          ...payments.map(({ intendedId }) => intendedId),
          ...order.intendedPayments.map(({ id }) => id),
        ];
        // If payments A and B were taken, a caller who saw A and B gets the order back. One who
        // saw C was paying something else and is refused. An empty list passes.
        if (input.seen.intendedTransactionIds.every((id) => taken.includes(id))) return written(order);
        throw refusedOrder('ORDER_CHANGED', 'This payment was taken on another device.');
      }
      refuseIfClosed(order);
      if (!isAsSeen(visit, order, input.seen)) throw refusedOrder('ORDER_CHANGED', 'This order has changed.');
      const author = authorOf(visit);
      const { intendedTransaction: wanted } = input;
      if (wanted?.employeeId) visit.own(visit.tables.employees, wanted.employeeId);
      // The payment sent along is lined up in memory, and the result goes straight on to be taken.
      const ready = wanted ? lineUp(author, order, { ...wanted, clearIntendedTransactions: true }) : order;
      // Rights are checked for everything that is about to be taken, including payments lined up
      // earlier, and before the first of them is.
      for (const payment of ready.intendedPayments) demandFor(visit, payment);
      return written(takePayments(author, ready));
    },

    Checkout_keepOrder: (_, { input }: Sent<{ isOwed?: boolean | null }>, visit) => {
      const order = refuseIfClosed(orderAtCheckout(visit, input.orderId));
      // Leaving out `isOwed` keeps what the order already says, so saving a draft again doesn't
      // clear a debt.
      return written(keepOrder(authorOf(visit), order, { isOwed: input.isOwed ?? order.isOwed }));
    },

    Checkout_cancelPayment: (_, { input }: Sent<{ transactionId: string; isConfirmed?: boolean }>, visit) => {
      const order = orderAtCheckout(visit, input.orderId);
      const payment = visit.tables.paymentsOfOrder(order.id).find(({ id }) => id === input.transactionId);
      if (!payment) throw new Refusal(404, `Payment ${input.transactionId} isn’t part of this order.`);
      // Money that has arrived can't be canceled here, so the caller is told that the order has
      // moved on.
      if (payment.status === 'COMPLETED')
        throw refusedOrder('ORDER_CHANGED', 'This payment has already been made.');
      // Only a running payment can need the confirmation. One that isn't running is ended without
      // asking.
      if (isRunning(payment)) refuseIfUnanswered([payment], input.isConfirmed);
      return written(endPayment(authorOf(visit), payment.id, { status: 'CANCELLED' }));
    },

    Checkout_cancelOrder: (_, { input }: Sent<{ isConfirmed?: boolean }>, visit) => {
      const order = orderAtCheckout(visit, input.orderId);
      // Canceling twice gives the same answer and needs no right to refund the second time.
      if (order.status === 'CANCELLED') return written(order);
      // The inner check runs first, so a closed order is refused before rights come into it.
      demandRefundOf(visit, refuseIfClosed(order));
      refuseIfUnanswered(visit.tables.paymentsOfOrder(order.id), input.isConfirmed);
      return written(cancelOrder(authorOf(visit), order));
    },
  },

  Checkout_Order: {
    // The two rights work differently here: without the one, tap to pay disappears from the list,
    // while cash stays visible but disabled.
    paymentMethods: ({ record }: OrderOnWire, _args, visit) =>
      paymentMethodsOf(authorOf(visit), record)
        .filter(({ type }) => type !== 'TAP_TO_PAY' || visit.may('CAN_USE_TAP_TO_PAY'))
        .map((method) => ({
          ...method,
          name: visit.words.payment(method.name),
          disabled: method.type === 'CASH' && !visit.may('CAN_COLLECT_CASH'),
        })),
    intendedTransactions: ({ intendedPayments }: OrderOnWire, _args, { tables, words }) =>
      intendedPayments.map((payment) => ({
        ...payment,
        description: words.payment(payment.description),
        paymentDetails: detailsOf(tables, payment),
      })),
    transactions: ({ id }: OrderOnWire, _args, visit) =>
      visit.tables.paymentsOfOrder(id).map((payment) => transactionOnWire(visit, payment)),
    // These are found through the appointments of the order, not through its own payments.
    unansweredDeposits: ({ appointmentIds }: OrderOnWire, _args, visit) =>
      unansweredDepositsOf(visit.tables, appointmentIds).map((payment) => transactionOnWire(visit, payment)),
  },
} satisfies Resolvers;
