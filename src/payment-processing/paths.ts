import { QUORVEL_ROOT } from '#src/core/paths/generalPaths.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';

const ROOT = `${QUORVEL_ROOT}/card-processing`;
const PAYMENT_PROCESSING = `${ROOT}/payment-processing`;
const TERMINAL = `${PAYMENT_PROCESSING}/:terminalId`;
const DEPOSITS = `${ROOT}/deposits-and-cancellation-fees`;
const BILLING_DETAILS = `${ROOT}/billing-details`;

export const CARD_PROCESSING_PATHS = {
  ROOT,
  PAYMENT_PROCESSING,
  TERMINAL_ACTIVATION: `${TERMINAL}/activate`,
  TERMINAL_ACTIVATION_FLOW: `${TERMINAL}/activation-flow`,
  TERMINAL_ACTIVATION_COMPLETED: `${TERMINAL}/activation-completed`,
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
/** What the steps of its activation begin with. */
export const terminalPath = (terminalId: string) => fillPattern(TERMINAL, { terminalId });
export const terminalActivationPath = (terminalId: string) =>
  fillPattern(CARD_PROCESSING_PATHS.TERMINAL_ACTIVATION, { terminalId });
export const getSetupWizardBasePath = (mode: string) => fillPattern(CARD_PROCESSING_PATHS.SETUP, { mode });
/** Leads to the step at which it was left. */
export const getVerificationPath = (rootLegalEntityId: string) =>
  fillPattern(CARD_PROCESSING_PATHS.VERIFICATION, { rootLegalEntityId });
export const billingDetailsPath = (mode: string) =>
  fillPattern(CARD_PROCESSING_PATHS.BILLING_DETAILS_MODE, { mode });

/** Begins the address of a modal that opens over any page. */
export const TAP_TO_PAY_WORD = 'tap-to-pay';

export const CREDITS_CAMPAIGNS_PATH = 'credits-campaigns';

export const BUSINESS_LOANS_PATHS = {
  SEGMENT: 'business-loans',
  WIZARD: '/business-loans/wizard',
  WIZARD_OVERVIEW: '/business-loans/wizard/overview',
} as const;
