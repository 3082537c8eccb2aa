// The payment service: it opens a charge, writes to the client, and says when the bank or the terminal will answer.
import type { Charge } from '#sandbox/model/cards.ts';
import type { IntendedPayment, Order, Payment } from '#sandbox/model/orders.ts';
import { roundAmount } from '#src/localisation/money/money.ts';
import { behaviourOf, TEST_CARDS, TEST_CODES } from './cards.ts';
import { takeCardToken } from './cardTokens.ts';
import type { Author } from '#sandbox/world/author.ts';

const BANK_TAKES = 1200;

export const TERMINAL_TAKES = 2500;

/** How a payment ends. */
export type Outcome =
  | { status: 'COMPLETED'; card?: Payment['card'] }
  | { status: 'FAILED'; errorCode: 'CARD_DECLINED' | 'DECLINED_BY_CLIENT' }
  | { status: 'CANCELLED' };

const DECLINED: Outcome = { status: 'FAILED', errorCode: 'CARD_DECLINED' };

/** What a client pays with at a terminal or on their phone. */
export const PAID_IN_PERSON: Outcome = {
  status: 'COMPLETED',
  card: { brand: TEST_CARDS.succeeds.brand, last4: TEST_CARDS.succeeds.last4 },
};

export const isPaidOnPage = ({ paymentMethodType }: IntendedPayment) =>
  paymentMethodType === 'PAY_BY_QR' || paymentMethodType === 'PAY_BY_LINK';

export const pagePathOf = ({ token }: Charge) => `/pay/${token}`;

export function openCharge(author: Author, order: Order, intended: IntendedPayment): Payment {
  const { tables, now } = author;
  const isTyped = intended.paymentMethodType === 'MANUAL_CARD_ENTRY';
  if (isTyped) takeCardToken(author, intended.instrumentId);
  // A client who reads out the card number can't confirm the payment with the bank.
  const needsCode = behaviourOf(intended.card).asksForCode && !intended.isAgreed && !isTyped;
  const payment = tables.payments.add({
    ...intended,
    id: tables.payments.newId(order.businessId),
    intendedId: intended.id,
    businessId: order.businessId,
    orderId: order.id,
    saleId: null,
    status: needsCode || isPaidOnPage(intended) ? 'PENDING_AUTHORIZATION' : 'PROCESSING',
    change: roundAmount(0, order.places),
    createdAt: now,
  });
  // Whoever buys online has the page open already.
  const isTexted = needsCode || (intended.paymentMethodType === 'PAY_BY_LINK' && !order.purchase);
  tables.charges.add({
    id: payment.id,
    token: crypto.randomUUID(),
    phoneNumber: (isTexted && tables.clients.get(order.clientId)?.mobileNumber) || null,
  });
  textClient(author, payment);
  return payment;
}

/** A payment that succeeds counts from now on, however long ago the client was asked for it. */
export const settleCharge = ({ tables, now }: Author, paymentId: string, outcome: Outcome): Payment =>
  tables.payments.change(
    paymentId,
    outcome.status === 'COMPLETED' ? { ...outcome, createdAt: now } : outcome,
  );

/** Sends the code or the link, if this payment has one. The client's number may have been corrected since the last time. */
export function textClient({ tables, world }: Author, payment: Payment) {
  const charge = tables.charges.need(payment.id);
  if (!world || !charge.phoneNumber) return;
  const client = tables.clients.get(tables.orders.need(payment.orderId).clientId);
  const to = client?.mobileNumber;
  if (!to) return;
  const { name } = tables.businesses.need(payment.businessId);
  const address = world.addressOf(pagePathOf(charge));
  world.send(client, ({ say, price }) =>
    isPaidOnPage(payment)
      ? { kind: 'link', to, text: say('Pay $1 to $2: $3', price(payment.amount), name, address) }
      : {
          kind: 'code',
          to,
          text: say('$1 is your code to pay $2 to $3.', TEST_CODES.right, price(payment.amount), name),
        },
  );
}

/** For a payment that is processing. A silent terminal never answers; the answer of a phone is sent by the application. */
export function answerTo({ world }: Author, payment: Payment): { after: number; outcome: Outcome } | null {
  if (payment.paymentMethodType === 'TERMINAL') {
    const answer = world?.outside.terminal;
    if (answer === 'silent') return null;
    return { after: TERMINAL_TAKES, outcome: answer === 'decline' ? DECLINED : PAID_IN_PERSON };
  }
  if (payment.paymentMethodType === 'TAP_TO_PAY') return null;
  const { takes = BANK_TAKES, isDeclined } = behaviourOf(payment.card);
  return { after: takes, outcome: isDeclined ? DECLINED : { status: 'COMPLETED' } };
}
