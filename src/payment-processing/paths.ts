import { QUORVEL_ROOT } from '#src/core/paths/generalPaths.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';

const ROOT = `${QUORVEL_ROOT}/card-processing`;
const PAYMENT_PROCESSING = `${ROOT}/payment-processing`;
const DEPOSITS = `${ROOT}/deposits-and-cancellation-fees`;
const BILLING_DETAILS = `${ROOT}/billing-details`;

export const CARD_PROCESSING_PATHS = {
  ROOT,
  PAYMENT_PROCESSING,
  TERMINAL_ACTIVATION: `${PAYMENT_PROCESSING}/:terminalId/activate`,
  TERMINAL_ACTIVATION_FLOW: `${PAYMENT_PROCESSING}/:terminalId/activation-flow`,
  TERMINAL_ACTIVATION_COMPLETED: `${PAYMENT_PROCESSING}/:terminalId/activation-completed`,
  DISABLE_PAYMENTS: `${PAYMENT_PROCESSING}/disable-payments`,
  VERIFICATION_MIGRATION_MODAL: `${PAYMENT_PROCESSING}/kyc-migration-modal`,
  BANK_ACCOUNT_EDIT: `${ROOT}/enable-payment-processing/edit-account/bank-account`,
  SETUP: `${ROOT}/enable-payment-processing/:mode/:step?`,
  VERIFICATION: `${ROOT}/verification/:rootLegalEntityId/:step?`,
  DEPOSITS_AND_CANCELLATION_FEES: DEPOSITS,
  DEPOSITS_WIZARD: `${DEPOSITS}/wizard`,
  DEPOSITS_SUMMARY: `${DEPOSITS}/summary`,
  BILLING_DETAILS,
  BILLING_DETAILS_MODE: `${BILLING_DETAILS}/:mode`,
} as const;

export const PAYMENT_PROCESSING_TABS = {
  STORE: 'store',
  VOUCHERS: 'vouchers',
  GIFT_CARDS: 'gift-cards',
  CLIENTS_MEMBERSHIP: 'clients-membership',
} as const;

export const paymentProcessingPath = () => PAYMENT_PROCESSING;
export const getSetupWizardBasePath = (mode: string) => fillPattern(CARD_PROCESSING_PATHS.SETUP, { mode });
/** Leads to the step at which it was left. */
export const getVerificationPath = (rootLegalEntityId: string) =>
  fillPattern(CARD_PROCESSING_PATHS.VERIFICATION, { rootLegalEntityId });
export const billingDetailsPath = (mode: string) =>
  fillPattern(CARD_PROCESSING_PATHS.BILLING_DETAILS_MODE, { mode });

export const BUSINESS_LOANS_PATHS = {
  SEGMENT: 'business-loans',
  WIZARD: '/business-loans/wizard',
  WIZARD_OVERVIEW: '/business-loans/wizard/overview',
} as const;
