// Sales to clients who aren't at the salon: the whole amount is taken from a card of theirs, to which they have agreed.
import { answerTo } from '#sandbox/engines/payments/charges.ts';
import { isPositive } from '#sandbox/engines/prices/amounts.ts';
import type { CardOnFile } from '#sandbox/model/cards.ts';
import type { Order } from '#sandbox/model/orders.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import { balanceOf } from './balance.ts';
import { isRunning, saveCart } from './orders.ts';
import { lineUp } from './lineUp.ts';
import { cancelOrder, endPayment, repeatSale, takePayments } from './pay.ts';
import type { Author } from '#sandbox/world/author.ts';

/** Returns nothing if the bank declines. Then no money has moved, and the order is canceled. */
export function payByCard(author: Author, cart: Order, card: Pick<CardOnFile, 'id'>): Sale | undefined {
  const { tables } = author;
  const order = tables.orders.need(saveCart(author, cart).orderId);
  const { due: amount } = balanceOf(tables, order);
  const wanted = {
    amount,
    paymentMethodType: 'QUORVEL_PAY',
    paymentDetails: { quorvelPay: { cardId: card.id } },
    isAgreed: true,
  } as const;
  let ended = takePayments(author, isPositive(amount) ? lineUp(author, order, wanted) : order);
  for (const payment of tables.paymentsOfOrder(order.id).filter(isRunning)) {
    const answer = answerTo(author, payment);
    if (answer) ended = endPayment(author, payment.id, answer.outcome);
  }
  if (ended.saleError?.isRepeatable) ended = repeatSale(author, ended);
  if (ended.saleId) return tables.sales.need(ended.saleId);
  cancelOrder(author, ended);
  return undefined;
}
