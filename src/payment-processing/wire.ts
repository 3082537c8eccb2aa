export const PAYMENTS_PROVIDER = { ADYEN: 'ADYEN', CHECKOUT: 'CHECKOUT' } as const;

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
