/*
 * Texts for failures of the payment form, kept as functions so that each is translated when
 * needed.
 */
import { __ } from '#src/payment-processing/texts.ts';

export const PAYMENT_FORM_ERRORS = {
  BANK_MISSING: () => __('Please add a bank with iDeal'),
  VALIDATION: () => __('Payment method validation failed'),
  FORM_UNAVAILABLE: () => __('Payment form is not available'),
  SUBMISSION: () => __('Payment form submission failed'),
};
