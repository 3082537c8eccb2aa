/*
 * Maps renewal periods to translated texts for sessions and payments.
 */
import { __ } from '#src/checkout/texts.ts';

/**
 * Getters translate on each access instead of at import. Without readPayment both labels are the
 * same: days_14 gives "every 2 weeks" twice.
 */
const labels = (readSession: () => string, readPayment = readSession) => ({
  get sessionLabel() {
    return readSession();
  },
  get paymentFrequencyLabel() {
    return readPayment();
  },
});

/** For the periods on which a membership can renew. */
export const MEMBERSHIP_FREQUENCY_LABELS: Partial<Record<string, ReturnType<typeof labels>>> = {
  days_7: labels(
    () => __('every week'),
    () => __('weekly'),
  ),
  days_14: labels(() => __('every 2 weeks')),
  months_1: labels(
    () => __('every month'),
    () => __('monthly'),
  ),
  months_3: labels(() => __('every 3 months')),
  years_1: labels(
    () => __('every year'),
    () => __('yearly'),
  ),
};

/**
 * A period that isn't in the table gives an empty text.
 */
export const getPaymentFrequencyLabel = (period: string) =>
  MEMBERSHIP_FREQUENCY_LABELS[period]?.paymentFrequencyLabel ?? '';
