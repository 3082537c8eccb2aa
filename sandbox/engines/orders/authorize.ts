import { saveOrder } from './orders.ts';
import { awaitAnswer } from './pay.ts';
import type { Payment } from '#sandbox/model/orders.ts';
import { TEST_CODES } from '#sandbox/engines/payments/cards.ts';
import type { Author } from '#sandbox/world/author.ts';

/** With the right code the card is charged. A payment that has gone on already takes the right one again, and does nothing. */
export function authorize(author: Author, payment: Payment, code: string) {
  const { tables } = author;
  if (payment.paymentMethodType !== 'QUORVEL_PAY' || ['FAILED', 'CANCELLED'].includes(payment.status))
    return 'not-found';
  if (code !== TEST_CODES.right) return code === TEST_CODES.expired ? 'expired' : 'invalid';
  if (payment.status === 'PENDING_AUTHORIZATION') {
    awaitAnswer(author, tables.payments.change(payment.id, { status: 'PROCESSING' }));
    saveOrder(author, tables.orders.need(payment.orderId));
  }
  return 'accepted';
}
