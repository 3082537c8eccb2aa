// Which amounts a payment can have, and which planned payment belongs to a method.
import { __ } from '#src/checkout/texts.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { addAmounts, compareAmounts, roundAmount } from '#src/localisation/money/money.ts';

interface LinedUp {
  amount: string;
  description?: string;
  paymentMethodType: string;
  paymentMethodId?: string | null;
  paymentDetails?: object | null;
}

interface Payable<Payment = LinedUp> {
  leftToPay: string;
  intendedTransactions: readonly Payment[];
}

/** The amount to pay before any payment is planned. */
export const getOrderAmountDue = (order: Payable<Pick<LinedUp, 'amount'>> | null) =>
  order ? addAmounts(order.leftToPay, ...order.intendedTransactions.map(({ amount }) => amount)) : '0';

export interface PaymentKeys {
  paymentMethodId?: string | null;
  giftCardId?: string;
  voucherId?: string;
  terminalId?: string;
  /** The card of a planned payment can only be recognised by its description. */
  last4?: string;
}

function fits(payment: LinedUp, { paymentMethodId, giftCardId, voucherId, terminalId, last4 }: PaymentKeys) {
  const details: { giftCardId?: string; codeId?: string; terminalId?: string } = payment.paymentDetails ?? {};
  if (paymentMethodId) return payment.paymentMethodId === paymentMethodId;
  if (giftCardId) return details.giftCardId === giftCardId;
  if (terminalId) return details.terminalId === terminalId;
  if (last4) return Boolean(payment.description?.endsWith(last4));
  return !voucherId || details.codeId === voucherId;
}

/** A method is `checked` only while it alone pays the whole order. */
export function getSelectedIntendedTransaction<Payment extends LinedUp>(
  { intendedTransactions, leftToPay }: Payable<Payment>,
  type: string,
  keys: PaymentKeys = {},
) {
  const selectedPayment = intendedTransactions.find(
    (one) => one.paymentMethodType === type && fits(one, keys),
  );
  const checked = Boolean(selectedPayment) && intendedTransactions.length === 1 && Number(leftToPay) <= 0;
  return { selectedPayment, checked };
}

/** A method's new payment replaces its earlier one, so that amount is free again. */
export const getSplitAmounts = (leftToPay: string, paymentAmount?: string) => ({
  initialValue: paymentAmount ?? (Number(leftToPay) > 0 ? leftToPay : ''),
  amountToPay: addAmounts(leftToPay, paymentAmount ?? 0),
});

/** The typed text as an amount above 0. */
export const readPaymentAmount = (text: string, places: number) =>
  Number(text) > 0 ? roundAmount(Number(text), places) : null;

export const isAbove = (amount: string, ceiling: string) => compareAmounts(amount, ceiling) > 0;

const NOTES = [5, 10, 20, 50, 100];

/** The exact amount, and what a client is likely to hand over for it. */
export function getCashSuggestions(amountToPay: string, places: number): string[] {
  const due = Number(amountToPay);
  if (due <= 0) return [];
  // In currencies without decimals, or where a haircut costs thousands, the banknotes are larger too.
  const scale = due >= 2000 || !places ? 100 : 1;
  const rounded = NOTES.map((note) => Math.ceil(due / (note * scale)) * note * scale);
  return [...new Set([due, ...rounded])].slice(0, 4).map(String);
}

/** The largest amount that may be charged to a card that is typed in. */
export function getCardEntryLimit(
  methods: readonly { type: string; metadata?: { maxPaymentAmount?: unknown } | object | null }[],
): number {
  const entry = methods.find(({ type }) => type === 'MANUAL_CARD_ENTRY')?.metadata;
  return entry && 'maxPaymentAmount' in entry ? Math.abs(Number(entry.maxPaymentAmount)) : Infinity;
}

export const manualCardEntryAmountRules = (maxAmount: number) => [
  formValidators.floatMin(__('Amount'), 0.01),
  formValidators.floatMax(__('Manual card entry max amount'), Math.abs(maxAmount)),
];
