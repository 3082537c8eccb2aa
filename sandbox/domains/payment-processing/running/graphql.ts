/*
 * Answers the GraphQL operations on payments at the checkout: authorizing one with a code,
 * repeating a sale, following an order and showing a payment's token. Both mutations first fetch
 * the order through orderAtCheckout and return it through written. The tables at the top translate
 * the model's results and states into the words of the wire.
 */
import { orderOnWire } from '#sandbox/engines/onWire/orderOnWire.ts';
import { orderAtCheckout, visibleOrder, written } from '#sandbox/engines/orders/orders.ts';
import { repeatSale } from '#sandbox/engines/orders/pay.ts';
import { authorize } from '#sandbox/engines/orders/authorize.ts';
import { isPaidOnPage, pagePathOf } from '#sandbox/engines/payments/charges.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Payment } from '#sandbox/model/orders.ts';
import { changesOf } from '#sandbox/socket/changesOf.ts';
import { PAYMENT_TOKEN_STATES } from '#src/checkout/wire.ts';
import { authorOf } from '#sandbox/world/author.ts';

type Sent<Input = unknown> = { input: Input & { orderId: string } };

/**
 * The keys are the results of authorize other than "accepted", together with the "not-found" that
 * the mutation sets itself.
 */
const CODE_REFUSALS = {
  invalid: 'INVALID_AUTHORIZATION_CODE',
  expired: 'EXPIRED_AUTHORIZATION_CODE',
  'not-found': 'TRANSACTION_NOT_FOUND',
};

/**
 * The Record type demands an entry for every payment status, so a new status doesn't compile until
 * it has a state here. FAILED and CANCELLED share one.
 */
const TOKEN_STATES: Record<Payment['status'], string> = {
  PENDING_AUTHORIZATION: PAYMENT_TOKEN_STATES.INITIALIZED,
  PROCESSING: PAYMENT_TOKEN_STATES.USED,
  COMPLETED: PAYMENT_TOKEN_STATES.COMPLETED,
  FAILED: PAYMENT_TOKEN_STATES.EXPIRED,
  CANCELLED: PAYMENT_TOKEN_STATES.EXPIRED,
};

export default {
  Mutation: {
    Checkout_authorizePayment: (
      _,
      { input }: Sent<{ transactionId: string; authorizationCode: string }>,
      visit,
    ) => {
      const order = orderAtCheckout(visit, input.orderId);
      // Only this order's payments are searched: the id of another order's payment gives
      // "not-found" and never reaches authorize.
      const payment = visit.tables.paymentsOfOrder(order.id).find(({ id }) => id === input.transactionId);
      const result = payment ? authorize(authorOf(visit), payment, input.authorizationCode) : 'not-found';
      if (result !== 'accepted')
        throw new Refusal(422, 'This code isn’t valid.', { code: CODE_REFUSALS[result] });
      return written(order);
    },

    Checkout_repeatSale: (_, { input }: Sent, visit) =>
      written(repeatSale(authorOf(visit), orderAtCheckout(visit, input.orderId))),
  },

  Subscription: {
    Checkout_orderChanged: (_, { id }: { id: string }, visit) => {
      // The result is dropped: this call checks the order when the subscription starts. The
      // callback fetches it again, so each message carries the order as it is then.
      visibleOrder(visit, id);
      return changesOf(visit, 'orders', () => orderOnWire(visit, visibleOrder(visit, id)), id);
    },
  },

  Partners_Payment: {
    marketplacePaymentToken: (payment: Payment, _args, { tables, addressOf }) => {
      // A charge has the same id as its payment. Payments without one, and those at a terminal,
      // have no token to show.
      const charge = tables.charges.get(payment.id);
      if (!charge || payment.paymentMethodType === 'TERMINAL') return null;
      const link = isPaidOnPage(payment) ? addressOf(pagePathOf(charge)) : null;
      // The state comes last so that it holds over any field of that name in the charge, and it
      // follows the payment's status.
      return { ...charge, link, state: TOKEN_STATES[payment.status] };
    },
  },
} satisfies Resolvers;
