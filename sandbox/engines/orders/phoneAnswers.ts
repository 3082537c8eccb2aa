// Tap to Pay. Only the phone that reads a card knows whether it was charged.
import type { Outcome } from '#sandbox/engines/payments/charges.ts';
import { refusedOrder } from '#sandbox/engines/prices/amounts.ts';
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { Order, Payment } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import { compareAmounts } from '#src/localisation/money/money.ts';
import { UNCONFIRMED } from '#src/shared-ui/wire.ts';
import { appointmentIdsOf, balanceOf } from './balance.ts';
import { type Counter, isRunning, saveOrder } from './counter.ts';
import { endPayment, givePaymentBack } from './pay.ts';

/** Call it before the phone reads the card. From then on, the card may have been charged. */
export function askPhone(counter: Counter, payment: Payment, phoneId: string) {
  const { tables } = counter;
  if (!isRunning(payment)) throw refusedOrder('ORDER_CHANGED', 'This payment has ended.');
  if ((payment.unansweredPhoneId ?? phoneId) !== phoneId)
    throw refusedOrder('PAYMENT_RUNNING', 'Another phone is reading the card.');
  tables.payments.change(payment.id, { unansweredPhoneId: phoneId });
  saveOrder(counter, tables.orders.need(payment.orderId));
}

export const isUnanswered = ({ unansweredPhoneId }: Payment) => Boolean(unansweredPhoneId);

/** A payment or an order that is canceled before the phone has answered may leave a charged card behind. */
export function refuseIfUnanswered(payments: readonly Payment[], isConfirmed: unknown) {
  if (!isConfirmed && payments.some(isUnanswered))
    throw refusedForm([{ code: UNCONFIRMED, detail: 'We don’t know yet whether the card was charged.' }]);
}

/** The checkout takes no deposit off its total that a phone may have charged, so it has to warn of them. */
export const unansweredDepositsOf = (tables: Tables, appointmentIds: readonly string[]): Payment[] =>
  appointmentIds
    .flatMap((id) => tables.paymentsOfOrder(tables.appointments.get(id)?.purchaseOrderId ?? ''))
    .filter(isUnanswered);

/** Counts however late it comes: the money of a canceled payment is in all the same. */
export function hearPhone(counter: Counter, { id }: Payment, outcome: Outcome) {
  const { tables } = counter;
  const payment = tables.payments.change(id, { unansweredPhoneId: null });
  const order = tables.orders.need(payment.orderId);
  if (isRunning(payment)) endPayment(counter, id, outcome);
  else if (payment.status !== 'CANCELLED' || outcome.status !== 'COMPLETED') saveOrder(counter, order);
  else if (isOwed(tables, order, payment)) {
    tables.payments.change(id, { status: 'PROCESSING' });
    // What is lined up by now was meant to take its place.
    if (order.type === 'SALES_ORDER')
      saveOrder(counter, { ...order, status: 'OPEN', isUnsaved: false, intendedPayments: [] });
    endPayment(counter, id, outcome);
  } else {
    givePaymentBack(counter, tables.payments.change(id, outcome), order.places);
    saveOrder(counter, order);
    if (order.saleId) counter.publish({ table: 'sales', businessId: order.businessId, ids: [order.saleId] });
  }
}

/** Whether the order still needs this money. If not, the client has paid another way, or nothing is sold. */
function isOwed(tables: Tables, order: Order, { amount }: Payment): boolean {
  if (order.type === 'PURCHASE_ORDER') {
    const appointment = tables.appointments.get(appointmentIdsOf(order)[0]);
    return Boolean(appointment && !appointment.saleId && !isFinalBookingStatus(appointment.status));
  }
  const isOpen = order.status === 'INITIALIZED' || order.status === 'OPEN';
  return (
    isOpen &&
    !order.saleError &&
    !tables.paymentsOfOrder(order.id).some(isRunning) &&
    compareAmounts(amount, balanceOf(tables, order).due) <= 0
  );
}
