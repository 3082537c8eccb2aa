import { PAID_PLAN_TYPE, PAID_PLAN_VALIDITY_PERIOD } from '#src/catalog/wire.ts';

export const PAID_PLAN_CONSTANTS = {
  PAID_PLAN_VALIDITY_PERIOD,
  PAID_PLAN_TYPE,
  /** The periods on which a membership can renew, each with its number of weeks, months or years. */
  PAID_PLAN_RECURRING_PERIOD_UNITS: { days_7: 1, days_14: 2, months_1: 1, months_3: 3, years_1: 1 },
  /** The membership that an upsell offers if it doesn't name one. */
  PAID_PLAN_UPSELLING_TYPE: { CHEAPEST: 'cheapest', MOST_EXPENSIVE: 'most_expensive' },
  PAID_PLAN_EVENT_TYPE: {
    Purchased: 'paid_plan_purchased',
    RenewalSuccess: 'subscription_renewed',
    RenewalFailed: 'subscription_cancelled_due_to_payment_failure',
    Expired: 'paid_plan_expired',
    CanceledByUser: 'subscription_cancelled_by_user',
    CanceledByProvider: 'subscription_cancelled_by_provider',
    Resumed: 'subscription_resumed',
    Suspended: 'subscription_paused',
    PausedOneOff: 'paid_plan_paused',
    ResumedOneOff: 'paid_plan_resumed',
    SuspendedDueToPaymentFailure: 'subscription_paused_due_to_payment_failure',
    PaymentRetryFailed: 'subscription_payment_retry_failed',
    CancelledDueToRefund: 'subscription_cancelled_due_to_refund',
  },
  PAID_PLAN_INSTANCE_STATUS: {
    ACTIVE: 'active',
    INACTIVE: 'inactive',
    USED: 'used',
    EXPIRED: 'expired',
    REFUNDED_SALE: 'refunded_sale',
    VOIDED_SALE: 'voided_sale',
    UNAVAILABLE: 'unavailable',
    CANCELLED: 'cancelled',
    PAUSED: 'paused',
    SUSPENDED: 'suspended',
  },
} as const;
