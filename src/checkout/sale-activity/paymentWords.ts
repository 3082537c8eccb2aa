/*
 * Puts a payment into a sentence, such as "£20.00 refunded by gift card". The payment's type is
 * traced back to a key, the key to a translated label, and the sign and status pick the sentence
 * around it.
 */
import { __ } from '#src/checkout/texts.ts';

export const SALE_ACTIVITY_PAYMENT_METHODS = {
  CASH: 'CASH',
  ONLINE_CARD: 'QUORVEL_PAY',
  VOUCHER: 'VOUCHER',
  GIFT_CARD: 'GIFT_CARD',
  CUSTOM: 'OTHER',
  DEPOSIT: 'DEPOSIT',
  TERMINAL: 'TERMINAL',
  QUORVEL_CREDIT: 'QUORVEL_CREDIT',
  IDEAL: 'IDEAL',
} as const;

/** The names of payment methods inside a sentence. The business's own methods and terminals keep their names. */
export const SALE_ACTIVITY_PAYMENT_METHOD_LABELS: Partial<Record<string, () => string>> = {
  // Labels are functions so that the translation is looked up when the sentence is built, not when
  // the module loads.
  CASH: () => __('cash'),
  ONLINE_CARD: () => __('card'),
  VOUCHER: () => __('voucher'),
  GIFT_CARD: () => __('gift card'),
  DEPOSIT: () => __('card'),
  QUORVEL_CREDIT: () => __('Quorvel gift card'),
  IDEAL: () => __('iDEAL'),
};

export const SALE_ACTIVITY_WORDS = {
  paid: () => __('paid'),
  payment: () => __('payment'),
  refund: () => __('refund'),
  refunded: () => __('refunded'),
};

type Payment = Record<'status' | 'amount' | 'description' | 'paymentMethodType', string>;

/** "£20.00 paid by cash" */
export function describePayment(
  { status, amount: signed, description, paymentMethodType }: Payment,
  formatAmount: (amount: number) => string,
) {
  // Searches by value, as the payment carries `OTHER` while the labels use `CUSTOM`. Unknown types
  // give an empty key, which has no label, so the description is used.
  const [key = ''] =
    Object.entries(SALE_ACTIVITY_PAYMENT_METHODS).find(([, type]) => type === paymentMethodType) ?? [];
  // A deposit may have been left in cash.
  const method = (key !== 'DEPOSIT' && SALE_ACTIVITY_PAYMENT_METHOD_LABELS[key]?.()) || description;
  // The sign is dropped because the wording carries it: -20 becomes "£20.00 refunded", or "£20.00
  // refund … failed".
  const amount = formatAmount(Math.abs(Number(signed)));
  const { paid, payment, refund, refunded } = SALE_ACTIVITY_WORDS;
  const isRefund = Number(signed) < 0;
  if (status === 'FAILED')
    return __('%{amount} %{transaction} by %{method} failed', {
      amount,
      method,
      transaction: (isRefund ? refund : payment)(),
    });
  return __('%{amount} %{moved} by %{method}', { amount, method, moved: (isRefund ? refunded : paid)() });
}
