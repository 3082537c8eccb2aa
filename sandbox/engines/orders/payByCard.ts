// Sales to clients who aren't at the salon: the whole amount is taken from a card of theirs, to which they have agreed.
import { answerTo } from '#sandbox/engines/payments/charges.ts';
import { isPositive } from '#sandbox/engines/prices/amounts.ts';
import type { CardOnFile } from '#sandbox/model/cards.ts';
import type { Order } from '#sandbox/model/orders.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import { balanceOf } from './balance.ts';
import { isRunning, saveCart } from './counter.ts';
import { lineUp } from './lineUp.ts';
import { cancelOrder, endPayment, repeatSale, takePayments } from './pay.ts';
import type { Counter } from '#sandbox/world/counter.ts';

/** Returns nothing if the bank declines. Then no money has moved, and the order is canceled. */
export function payByCard(counter: Counter, cart: Order, card: Pick<CardOnFile, 'id'>): Sale | undefined {
  const { tables } = counter;
  const order = tables.orders.need(saveCart(counter, cart).orderId);
  const { due: amount } = balanceOf(tables, order);
  const wanted = {
    amount,
    paymentMethodType: 'QUORVEL_PAY',
    paymentDetails: { quorvelPay: { cardId: card.id } },
    isAgreed: true,
  } as const;
  let ended = takePayments(counter, isPositive(amount) ? lineUp(counter, order, wanted) : order);
  for (const payment of tables.paymentsOfOrder(order.id).filter(isRunning)) {
    const answer = answerTo(counter, payment);
    if (answer) ended = endPayment(counter, payment.id, answer.outcome);
  }
  if (ended.saleError?.isRepeatable) ended = repeatSale(counter, ended);
  if (ended.saleId) return tables.sales.need(ended.saleId);
  cancelOrder(counter, ended);
  return undefined;
}
