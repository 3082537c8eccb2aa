// Tap to Pay. Only the phone that reads a card knows whether it was charged.
import { type Outcome, settleCharge } from '#sandbox/engines/payments/charges.ts';
import { refusedOrder } from '#sandbox/engines/prices/amounts.ts';
import { refuseUnlessAllGoBack } from '#sandbox/engines/payments/paymentKinds.ts';
import { refusedForm } from '#sandbox/http/jsonApi.ts';
import type { Deposit, Order, Payment } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import { compareAmounts } from '#src/localisation/money/money.ts';
import { UNCONFIRMED } from '#src/shared-ui/wire.ts';
import { appointmentIdsOf, balanceOf, depositsFor } from './balance.ts';
import { isRunning, saveOrder } from './orders.ts';
import { payerOf } from '#sandbox/engines/payments/depositOrigin.ts';
import { endPayment, givePaymentBack } from './pay.ts';
import type { Author } from '#sandbox/world/author.ts';

/** Call it before the phone reads the card. From then on, the card may have been charged. */
export function askPhone(author: Author, payment: Payment, phoneId: string) {
  const { tables } = author;
  if (!isRunning(payment)) throw refusedOrder('ORDER_CHANGED', 'This payment has ended.');
  if ((payment.unansweredPhoneId ?? phoneId) !== phoneId)
    throw refusedOrder('PAYMENT_RUNNING', 'Another phone is reading the card.');
  tables.payments.change(payment.id, { unansweredPhoneId: phoneId });
  saveOrder(author, tables.orders.need(payment.orderId));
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

/**
 * Counts however late it comes: the money of a canceled payment is in all the same. While the bank refuses to give it
 * back, the phone keeps its answer and sends it again.
 */
export function hearPhone(author: Author, payment: Payment, outcome: Outcome) {
  const { tables } = author;
  const { id } = payment;
  const order = tables.orders.need(payment.orderId);
  const isLate = payment.status === 'CANCELLED' && outcome.status === 'COMPLETED';
  const isKept = isLate && isOwed(tables, order, payment);
  if (isLate && !isKept) refuseUnlessAllGoBack(author, [payment]);
  tables.payments.change(id, { unansweredPhoneId: null });
  if (isRunning(payment)) endPayment(author, id, outcome);
  else if (!isLate) saveOrder(author, order);
  else if (isKept) {
    for (const other of tables.paymentsOfOrder(order.id).filter(isUnasked))
      tables.payments.change(other.id, { status: 'CANCELLED' });
    tables.payments.change(id, { status: 'PROCESSING' });
    // What is lined up by now was meant to take its place.
    if (order.type === 'SALES_ORDER')
      saveOrder(author, { ...order, status: 'OPEN', isUnsaved: false, intendedPayments: [] });
    endPayment(author, id, outcome);
  } else {
    givePaymentBack(author, settleCharge(author, id, outcome), order.places);
    saveOrder(author, order);
    if (order.saleId) author.publish({ table: 'sales', businessId: order.businessId, ids: [order.saleId] });
  }
}

/** A phone has yet to read the card, so this payment can be replaced by one that has been made. */
const isUnasked = (payment: Payment) =>
  payment.paymentMethodType === 'TAP_TO_PAY' && isRunning(payment) && !isUnanswered(payment);

/** Whether the order still needs this money. If not, the client has paid another way, or nothing is sold. */
function isOwed(tables: Tables, order: Order, { amount, createdAt }: Payment): boolean {
  if (tables.paymentsOfOrder(order.id).some((other) => isRunning(other) && !isUnasked(other))) return false;
  if (order.type === 'PURCHASE_ORDER') {
    const appointment = tables.appointments.get(appointmentIdsOf(order)[0]);
    if (!appointment || appointment.saleId || isFinalBookingStatus(appointment.status)) return false;
    const payer = payerOf(tables, { appointmentId: appointment.id, createdAt });
    if (payer && payer.id !== appointment.clientId) return false;
    const isLater = (deposit: Deposit) => Date.parse(deposit.createdAt) >= Date.parse(createdAt);
    return !depositsFor(tables, [appointment.id]).some(isLater);
  }
  const isOpen = order.status === 'INITIALIZED' || order.status === 'OPEN';
  return isOpen && !order.saleError && compareAmounts(amount, balanceOf(tables, order).due) <= 0;
}
