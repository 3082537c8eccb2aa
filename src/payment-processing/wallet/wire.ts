// Kept apart from the area's `wire.ts`, which every page loads.

/** Payments with the platform's own gift cards, as wallets name them. */
export const QUORVEL_CREDIT_ENTRY_TYPES = [
  'quorvel_credit_deposit_collection',
  'quorvel_credit_redemption_successful',
  'quorvel_credit_refund_successful',
  'quorvel_credit_deposit_refund',
] as const;

/** What moves money into a wallet or out of it, by the categories that its activity is filtered by. */
export const WALLET_ENTRY_TYPES = {
  payments: ['card_payment', 'deposit'],
  refunds: ['refund', 'deposit_refund'],
  quorvel_credits: QUORVEL_CREDIT_ENTRY_TYPES,
  transfers: ['transfer_sent', 'transfer_received'],
  payouts: ['payout'],
  top_ups: ['top_up'],
  purchases: ['purchase', 'purchase_refund'],
  loans: ['loan', 'loan_repayment'],
  rewards: ['referral_reward'],
} as const;

export type WalletEntryCategory = keyof typeof WALLET_ENTRY_TYPES;
export type WalletEntryType = (typeof WALLET_ENTRY_TYPES)[WalletEntryCategory][number];

export const WALLET_EXPORT_FORMATS = { PDF: 'pdf', XLSX: 'xlsx', CSV: 'csv' } as const;
export type WalletExportFormat = (typeof WALLET_EXPORT_FORMATS)[keyof typeof WALLET_EXPORT_FORMATS];

/** What a wallet may do. */
export const WALLET_CAPABILITIES = {
  PAY_OUT: 'PAY_OUT',
  SEND_TRANSFER: 'SEND_TRANSFER',
  RECEIVE_TRANSFER: 'RECEIVE_TRANSFER',
  ACCEPT_ONLINE_PAYMENT: 'ACCEPT_ONLINE_PAYMENT',
} as const;
export type WalletCapability = keyof typeof WALLET_CAPABILITIES;

export const PAYOUT_FREQUENCIES = {
  daily: 'daily',
  weekly: 'weekly',
  monthly: 'monthly',
  never: 'never',
} as const;
export type PayoutFrequency = keyof typeof PAYOUT_FREQUENCIES;

export const LOAN_STATUSES = {
  REQUESTED: 'REQUESTED',
  ACTIVE: 'ACTIVE',
  FAILED: 'FAILED',
  REPAID: 'REPAID',
  REVOKED: 'REVOKED',
  WRITTEN_OFF: 'WRITTEN_OFF',
} as const;
export type LoanStatus = keyof typeof LOAN_STATUSES;

/** What a loan may be used for. */
export const LOAN_PURPOSES = [
  'equipment',
  'renovation',
  'stock',
  'marketing',
  'team',
  'new-location',
  'cash-flow',
  'other',
] as const;
export type LoanPurpose = (typeof LOAN_PURPOSES)[number];

/** The contents of a loan's terms: the JSON in their `content`. */
export interface TermsOfServiceDocument {
  title: string;
  sections: readonly { heading: string; text: string }[];
}

/** The setting of a finance account that says whether a transfer takes the person's password. */
export const REQUIRE_PASSWORD = 'REQUIRE_PASSWORD';

/** The order for a transfer. The server checks accounts, amount and fee again. */
export interface WalletTransferFields {
  id: string;
  fromWalletId: string;
  toWalletId: string;
  amount: string;
  fee: string;
}

/** Somebody to whom a wallet can send money. */
export interface TransferRecipient {
  id: string;
  /** A value of `TRANSFER_ACCOUNT_TYPES`. */
  type: string;
  name: string;
}

/** The state of a card charge for a top-up. */
export type TopUpStatus = 'initiated' | 'pending' | 'completed' | 'failed';

export interface WalletTopUpFields {
  id: string;
  walletId: string;
  amount: string;
  status: TopUpStatus;
  /** The payment's id in the payments service. */
  paymentId: string;
  paymentToken: string;
}

/** What can be paid out of a wallet now, and where it goes. */
export interface PayoutDetails {
  id: string;
  maximumPayoutAmount: string;
  minimumPayoutAmount: string;
  /** The last digits of the bank account, if there is one. */
  accountLabel: string | null;
  /** A value of `VERIFICATION_STATUS`. */
  accountStatus: string | null;
  frequency: PayoutFrequency;
}

/** The `code` of the refusal when money can't leave a wallet. */
export const WALLET_REFUSALS = {
  INSUFFICIENT_FUNDS: 'insufficient-funds',
  ACCOUNT_NOT_VERIFIED: 'account-not-verified',
} as const;

/** Moving one's own money costs nothing. Each order says so, and the server checks it like the rest. */
export const NO_FEE = '0';
