import { QUORVEL_ROOT } from '#src/core/paths/generalPaths.ts';
import { drawerUrl } from '#src/core/routing/drawerPath.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';

const ROOT = `${QUORVEL_ROOT}/card-processing`;
const PAYMENT_PROCESSING = `${ROOT}/payment-processing`;
const TERMINAL = `${PAYMENT_PROCESSING}/:terminalId`;
const BILLING_DETAILS = `${ROOT}/billing-details`;

export const CARD_PROCESSING_PATHS = {
  ROOT,
  PAYMENT_PROCESSING,
  TERMINAL_ACTIVATION: `${TERMINAL}/activate`,
  DISABLE_PAYMENTS: `${PAYMENT_PROCESSING}/disable-payments`,
  BANK_ACCOUNT_EDIT: `${ROOT}/enable-payment-processing/edit-account/bank-account`,
  SETUP: `${ROOT}/enable-payment-processing/:mode/:step?`,
  VERIFICATION: `${ROOT}/verification/:rootLegalEntityId/:step?`,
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
/** The beginning of its activation steps' addresses. */
export const terminalPath = (terminalId: string) => fillPattern(TERMINAL, { terminalId });
export const terminalActivationPath = (terminalId: string) =>
  fillPattern(CARD_PROCESSING_PATHS.TERMINAL_ACTIVATION, { terminalId });
export const getSetupWizardBasePath = (mode: string) => fillPattern(CARD_PROCESSING_PATHS.SETUP, { mode });
/** Leads to the step where the verification was left. */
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

/** Instead of a wallet's id: all wallets of the business, or the person's own. */
export const WALLET_WORDS = { ALL: 'all', MERCHANT: 'merchant', PERSONAL: 'personal' } as const;

export const WALLET_DRAWER_PATH = '/wallet/:walletId/:section?/:step?';
/** Opens the drawer over a page, by default the current one. */
export const walletDrawerUrl = (
  walletId: string = WALLET_WORDS.ALL,
  section?: string,
  location?: Parameters<typeof drawerUrl>[2],
) => drawerUrl(WALLET_DRAWER_PATH, { walletId, section }, location);
