/*
 * Holds the fixed choices of the refund forms: reasons with their labels, field names and kinds of
 * refund.
 */
import { __ } from '#src/checkout/texts.ts';
import { REFUND_REASON_VALUES, type RefundReason } from '#src/checkout/wire.ts';

/**
 * The `Record` type makes a reason without a label a compile error.
 */
const REASON_LABELS: Record<RefundReason, () => string> = {
  wrong_payment_method: () => __('Wrong payment method'),
  accidental_charge: () => __('Accidental charge'),
  incorrect_amount: () => __('Incorrect amount'),
  duplicate_transaction: () => __('Duplicate transaction'),
  item_not_available: () => __('Item not available'),
  client_request: () => __('Client’s request'),
  potential_fraud: () => __('Potential fraud'),
  other: () => __('Other'),
};

export const REFUND_REASONS = REFUND_REASON_VALUES.map((value) => ({
  value,
  // A getter, so the text is looked up whenever it is read and not once while the module loads.
  get label() {
    return REASON_LABELS[value]();
  },
}));

export const REFUND_FORM_FIELDS = {
  REFUND_AMOUNT: 'refund-amount',
  REFUND_GIVEN_BY: 'refund-given-by',
  REASON_FOR_REFUND: 'reason-for-refund',
  REFUND_METHOD: 'refund-method',
  MERCHANT_ACCOUNT: 'merchant-account',
} as const;

export type RefundField = (typeof REFUND_FORM_FIELDS)[keyof typeof REFUND_FORM_FIELDS];
/**
 * A field that hasn't been set is absent, so readers need a fallback, as `SaleRefundForm` has for
 * the amount.
 */
export type RefundValues = Partial<Record<RefundField, string>>;

export const REFUND_METHODS = { ITEM: 'item', AMOUNT: 'amount', PAYMENT: 'payment' } as const;
export type RefundKind = (typeof REFUND_METHODS)[keyof typeof REFUND_METHODS];
