import { refusedOrder } from '#sandbox/engines/prices/amounts.ts';
import type { Words } from '#sandbox/engines/messages/words.ts';
import type { Deposit, Payment } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { OrderPaymentMethodType } from '#src/checkout/wire.ts';
import type { Author } from '#sandbox/world/author.ts';

/** The ways to pay in which a bank has moved the money. */
export const ELECTRONIC: Partial<Record<OrderPaymentMethodType, string>> = {
  QUORVEL_PAY: 'CARD_ON_FILE',
  TERMINAL: 'TERMINAL',
  TAP_TO_PAY: 'TAP_TO_PAY',
  IDEAL: 'IDEAL',
  PAY_BY_QR: 'CREDIT_CARD',
  PAY_BY_LINK: 'CREDIT_CARD',
  MANUAL_CARD_ENTRY: 'CREDIT_CARD',
};

const METHODS: Record<OrderPaymentMethodType, string> = {
  CASH: 'Cash',
  OTHER: 'Other',
  PAY_BY_QR: 'QR code',
  PAY_BY_LINK: 'Payment link',
  TAP_TO_PAY: 'Tap to Pay',
  GIFT_CARD: 'Gift card',
  VOUCHER: 'Voucher',
  TERMINAL: 'Card terminal',
  MANUAL_CARD_ENTRY: 'Card entered manually',
  QUORVEL_PAY: 'Card on file',
  QUORVEL_CREDIT: 'Quorvel gift card',
  DEPOSIT: 'Deposit',
  IDEAL: 'iDEAL',
};

/** How money was paid, in the reader's words. Payment types that the business has added have names of their own. */
export const nameOfWay = (
  words: Words,
  { paymentMethodType, description }: Pick<Payment, 'paymentMethodType' | 'description'>,
) => (paymentMethodType === 'OTHER' ? words.payment(description) : words.say(METHODS[paymentMethodType]));

type Way = Pick<Payment, 'paymentMethodType'>;

/** How a deposit was paid, as a payment says it. */
export const wayOfDeposit = ({
  paymentMethodType,
  paymentMethodId = '',
  methodName,
  description,
}: Pick<Deposit, 'paymentMethodType' | 'paymentMethodId' | 'methodName' | 'description'>) => ({
  paymentMethodType,
  paymentMethodId,
  description: methodName ?? description,
});

/** How a deposit has gone back, or will. */
export const wayBackOfDeposit = (deposit: Deposit) => wayOfDeposit({ ...deposit, ...deposit.returnedTo });

/** How money has moved. A refunded deposit goes back the way it was paid. */
export const wayOf = (
  tables: Tables,
  {
    paymentMethodType,
    paymentMethodId,
    description,
    amount,
  }: Pick<Payment, 'paymentMethodType' | 'paymentMethodId' | 'description' | 'amount'>,
) =>
  paymentMethodType === 'DEPOSIT' && Number(amount) < 0
    ? wayBackOfDeposit(tables.deposits.need(paymentMethodId))
    : { paymentMethodType, paymentMethodId, description };

/**
 * A payment, as receipts and refunds name it: "Deposit: Card machine" for what a deposit had paid, and "Card machine"
 * once it has gone back.
 */
export function namePayment(
  tables: Tables,
  words: Words,
  payment: Pick<Payment, 'paymentMethodType' | 'paymentMethodId' | 'description' | 'amount'>,
) {
  const { paymentMethodType, paymentMethodId, description, amount } = payment;
  if (paymentMethodType === 'DEPOSIT' && Number(amount) < 0) return nameOfWay(words, wayOf(tables, payment));
  const deposit = paymentMethodType === 'DEPOSIT' && tables.deposits.get(paymentMethodId);
  const name = words.payment(description);
  const way = deposit && nameOfWay(words, wayOfDeposit(deposit));
  // Of a deposit taken earlier, only "Deposit" may be known.
  return way && way !== name ? words.say('$1: $2', name, way) : name;
}

/** Whether the bank accepts a refund. For demo data it always does. */
export const canGoBack = ({ world }: Pick<Author, 'world'>, { paymentMethodType }: Way) =>
  !(world?.outside.cardRefundsFail && ELECTRONIC[paymentMethodType]);

/**
 * Call it before anything is written, so that either everything is refunded or nothing is, and it can be tried again.
 */
export function refuseUnlessAllGoBack(author: Pick<Author, 'world'>, paid: readonly Way[]) {
  if (!paid.every((way) => canGoBack(author, way)))
    throw refusedOrder('REFUND_REFUSED', 'The bank declined the refund.');
}

/** Payment types, cards and deposits have separate ids, which may be the same. */
export const methodIdOf = ({
  paymentMethodType,
  paymentMethodId,
}: Pick<Payment, 'paymentMethodType' | 'paymentMethodId'>) => `${paymentMethodType}-${paymentMethodId}`;
