export const PAYMENTS_PROVIDER = { ADYEN: 'ADYEN', CHECKOUT: 'CHECKOUT' } as const;

/** Where Checkout.com sends a business's money. */
export interface BankAccount {
  accountHolderName: string;
  accountHolderAddress: string;
  accountHolderCity: string;
  bankAccountNumber: string;
  /** One of the list of banks. */
  bankCode: string;
}

export const TERMINAL_STAGE = { READY_FOR_ACTIVATION: 'ready_for_activation', ACTIVE: 'active' } as const;
export const TERMINAL_STATUS = { ONLINE: 'online', OFFLINE: 'offline' } as const;

export interface TerminalFields {
  id: string;
  /** What the business calls it. */
  label: string;
  serialNumber: string;
  model: string;
  stage: (typeof TERMINAL_STAGE)[keyof typeof TERMINAL_STAGE];
  status: (typeof TERMINAL_STATUS)[keyof typeof TERMINAL_STATUS];
}

/** How the business itself pays the platform. */
export const PLATFORM_PAYMENT_METHOD = {
  CREDITS: 'credits',
  QUORVEL_WALLET: 'quorvel_wallet',
  SEPA_BANK_ACCOUNT: 'sepa_bank_account',
  CURRENT_CARD: 'current_card',
  NEW_CARD: 'new_card',
  IDEAL: 'ideal',
  BANK_CARD: 'bank_card',
} as const;

export const PAYMENT_PREFERENCE_TYPE = { ON_FILE: 'onFile', CREDITS: 'credits', BALANCE: 'balance' } as const;

export const TERMINAL_MODEL = { E285: 'e285', V400m: 'V400m', S1F2: 'S1F2', AMS1: 'AMS1' } as const;

/** What the platform issues for a month. */
export type BillingDocumentType = 'invoice' | 'credit-note';

/** How far a business is with our own card payments. */
export const QUORVEL_SETTING = {
  DISABLED: 0,
  NO_PAYMENTS: 1,
  PAYMENTS_COMING_SOON: 2,
  PAYMENTS_ENABLED: 3,
} as const;

/** A reminder to look over the billing details. */
export const BILLING_NOTIFICATION_ID = { REVIEW_BILLING_DETAILS: 'reviewBillingDetails' } as const;
/** A callout that some of them are missing. */
export const MISSING_BILLING_NOTIFICATION_ID = {
  REVIEW_BILLING_DETAILS: 'reviewMissingBillingDetails',
} as const;

export const LEGAL_ENTITY_KIND = { BUSINESS: 'business', INDIVIDUAL: 'individual' } as const;
export const FINANCE_ACCOUNT_OWNER_TYPE = { PROVIDER: 'provider', USER_ACCOUNT: 'user_account' } as const;

/** The largest file that proves who somebody is, or whose an account is. */
export const DOCUMENT_LIMIT = 10 * 2 ** 20;

/** The refusal to activate card payments that support has switched off. */
export const QUORVEL_PAY_MANUALLY_DISABLED = 'quorvel-pay-manually-disabled';
/** The refusal of answers to a verification that another window or person has sent in. */
export const VERIFICATION_SENT_ALREADY = 'verification-sent-already';
