/*
 * Puts tips on an order that is still open, either as one amount to be shared out or as an amount
 * for each employee, or has a terminal ask for one. Each mutation begins with toTip, which finds
 * the order and checks the right to add tips. The first two make shares, add them with withTips
 * and store the result with saveCart; the third leaves that path and ends in askOnTerminal.
 */
import { orderWithOpenCart, saveCart, written } from '#sandbox/engines/orders/orders.ts';
import { methodFor } from '#sandbox/engines/orders/lineUp.ts';
import { instrumentFor } from '#sandbox/engines/payments/methods.ts';
import { readAmount, refusedOrder } from '#sandbox/engines/prices/amounts.ts';
import { shareTip, withTips } from '#sandbox/engines/tips/giveTips.ts';
import { tipSettingsAt } from '#sandbox/engines/tips/tipSettings.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { askOnTerminal } from '#sandbox/engines/orders/askTip.ts';
import { authorOf } from '#sandbox/world/author.ts';

type Sent<Input> = { input: Input & { orderId: string } };

function toTip(visit: Visit, orderId: string) {
  const order = orderWithOpenCart(visit, orderId);
  visit.demand('CAN_ADD_TIPS_AT_CHECKOUT');
  return { order, author: authorOf(visit) };
}

export default {
  Mutation: {
    Checkout_setTipAmount: (
      _,
      { input }: Sent<{ amount: unknown; dropIntendedTransactions: boolean | null }>,
      visit,
    ) => {
      const { order, author } = toTip(visit, input.orderId);
      const shares = shareTip(author, order, readAmount(input.amount, order.places));
      // Payments are kept just for an explicit false. Null or a missing value counts as a wish to
      // drop them.
      const keepsPayments = input.dropIntendedTransactions === false;
      return saveCart(author, withTips(author, order, shares), { keepsPayments });
    },

    Checkout_setTipAmounts: (
      _,
      { input }: Sent<{ tips: { amount: unknown; employeeId: string }[] }>,
      visit,
    ) => {
      const { order, author } = toTip(visit, input.orderId);
      // These amounts don't pass through shareTip: each goes whole to the employee who is named
      // with it.
      const shares = input.tips.map(({ amount, employeeId }) => ({
        amount: readAmount(amount, order.places),
        employeeId: visit.own(visit.tables.employees, employeeId).id,
        isChosen: true,
      }));
      return saveCart(author, withTips(author, order, shares));
    },

    Checkout_requestTerminalTip: (
      _,
      { input }: Sent<{ terminalId: string; paymentMethodId: string }>,
      visit,
    ) => {
      const { order, author } = toTip(visit, input.orderId);
      if (!tipSettingsAt(visit.tables, order).enabledDuringCheckout)
        throw refusedOrder('PAYMENT_METHOD_UNAVAILABLE', 'Tips at checkout are turned off at this location.');
      // The results of these two calls aren't used. They run before the terminal is asked, so that
      // whatever they refuse ends the request first.
      methodFor(author, order, { paymentMethodType: 'TERMINAL', paymentMethodId: input.paymentMethodId });
      instrumentFor(author, order, 'TERMINAL', input.terminalId);
      return written(askOnTerminal(author, order, input.terminalId), order.intendedPayments.length > 0);
    },
  },
} satisfies Resolvers;
