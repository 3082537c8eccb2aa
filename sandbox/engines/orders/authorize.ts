import { saveOrder } from './counter.ts';
import { awaitAnswer } from './pay.ts';
import type { Payment } from '#sandbox/model/orders.ts';
import { TEST_CODES } from '#sandbox/engines/payments/cards.ts';
import type { Counter } from '#sandbox/world/counter.ts';

/** With the right code the card is charged. A payment that has gone on already takes the right one again, and does nothing. */
export function authorize(counter: Counter, payment: Payment, code: string) {
  const { tables } = counter;
  if (payment.paymentMethodType !== 'QUORVEL_PAY' || ['FAILED', 'CANCELLED'].includes(payment.status))
    return 'not-found';
  if (code !== TEST_CODES.right) return code === TEST_CODES.expired ? 'expired' : 'invalid';
  if (payment.status === 'PENDING_AUTHORIZATION') {
    awaitAnswer(counter, tables.payments.change(payment.id, { status: 'PROCESSING' }));
    saveOrder(counter, tables.orders.need(payment.orderId));
  }
  return 'accepted';
}
