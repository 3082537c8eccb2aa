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
  /** The terminal's location; known once it is activated. */
  locationId: string | null;
  /** Whether an amount can be typed on the terminal itself, without a sale of the checkout. */
  takesManualCharges: boolean;
}

/** Why a terminal can't be activated. */
export const TERMINAL_UNREACHABLE = 'terminal-unreachable';
/** The refusal of a request while another one is being looked at. */
export const TERMINAL_ALREADY_REQUESTED = 'terminal-already-requested';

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

export type PlatformPaymentMethod = (typeof PLATFORM_PAYMENT_METHOD)[keyof typeof PLATFORM_PAYMENT_METHOD];

export const PAYMENT_PREFERENCE_TYPE = { ON_FILE: 'onFile', CREDITS: 'credits', BALANCE: 'balance' } as const;
export type PaymentPreferenceType = (typeof PAYMENT_PREFERENCE_TYPE)[keyof typeof PAYMENT_PREFERENCE_TYPE];

/** What the platform can keep on file. */
export type TokenizablePaymentMethod = 'BANK_CARD' | 'IDEAL';

/** Why the platform took no money, as the `code` of a 402. */
export const PLATFORM_PAYMENT_REFUSAL = {
  DECLINED: 'PAYMENT_DECLINED',
  METHOD_UNAVAILABLE: 'PAYMENT_METHOD_UNAVAILABLE',
} as const;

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

/** Reminds people to check the billing details. */
export const BILLING_NOTIFICATION_ID = { REVIEW_BILLING_DETAILS: 'reviewBillingDetails' } as const;
/** Warns that some billing details are missing. */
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

/** What a business tells when it asks for a terminal. */
export interface TerminalInquiryFields {
  email: string;
  firstName: string;
  lastName: string;
  phoneNumber: string;
  minExpectedTransactionVolume: number;
  maxExpectedTransactionVolume: number;
  description?: string;
  currentlyUsedPaymentSolution?: string;
}

/** What came in by card in a month, "2026-03". */
export interface WalletPaymentsSummary {
  month: string;
  cardTerminalPayments: string;
  onlinePayments: string;
}

/** The export of what a merchant was charged in a month, day by day. */
export const FEE_ACTIVITY_REPORT = 'online-sales-activity';

/** Credits that the platform gives for card payments. */
export interface CreditsCampaignFields {
  id: string;
  /** In the business's currency. */
  credits: string;
  /** The card payments that are needed by the last day. */
  cardPayments: string;
  /** "2026-04-30" */
  lastDay: string;
}

/** What the platform sells to a business. */
export const PROVIDER_OFFER_TYPE = { TERMINAL: 'terminal-offer' } as const;
export type ProviderOfferType = (typeof PROVIDER_OFFER_TYPE)[keyof typeof PROVIDER_OFFER_TYPE];
/** The query parameter that names the offer. */
export const PROVIDER_OFFER_PARAM: Record<ProviderOfferType, string> = {
  'terminal-offer': 'terminalOfferId',
};

export interface TerminalOfferFields {
  id: string;
  /** A value of TERMINAL_MODEL. */
  model: string;
  name: string;
  description: string;
  price: string;
  tax: string;
  total: string;
}

/** Where a purchase is sent. */
export interface ShippingDetails {
  name: string;
  phoneNumber: string;
  address: string;
  postcode: string;
  city: string;
}

export interface ProviderPurchaseFields {
  id: string;
  name: string;
  model: string;
  total: string;
  /** "2026-03-24" */
  arrivesOn: string;
  hasArrived: boolean;
}

declare module '#src/core/wire.ts' {
  interface WireTables {
    'payment-processing':
      | 'legalEntities'
      | 'loans'
      | 'paymentTypes'
      | 'protectionSettings'
      | 'serviceFees'
      | 'terminals'
      | 'wallets';
  }

  interface WireRecords {
    /** The platform's fee for a payment. The id is the kind of payment, and amounts are in cents. */
    'wallet-pricings': {
      onlineTransactionFeePercentageRate: string;
      onlineTransactionFeeFixedRate: number;
      commissionBase?: number;
      /** Whether the platform's credits may pay for messages to clients. */
      creditsAllowedForMessageAccounting?: boolean;
    };
  }
}
