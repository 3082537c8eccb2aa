export const PAYMENT_CHANNEL = {
  TERMINAL: 'TERMINAL',
  DEPOSIT: 'DEPOSIT',
  ONLINE_CARD: 'ONLINE_CARD',
  QUORVEL_CREDIT: 'QUORVEL_CREDIT',
  CASH: 'CASH',
  /** The business's own methods. */
  OTHER: 'OTHER',
} as const;

export const QUICK_PAY_KINDS = ['TERMINAL', 'QUORVEL_PAY', 'TAP_TO_PAY', 'QUORVEL_CREDIT'] as const;
export type QuickPayKind = (typeof QUICK_PAY_KINDS)[number];

export const E_INVOICING_STATUS = {
  DISABLED: 'DISABLED',
  ENABLED: 'ENABLED',
  FAILED: 'FAILED',
  PENDING: 'PENDING',
  REVOKED: 'REVOKED',
} as const;
export type EInvoicingStatus = keyof typeof E_INVOICING_STATUS;

/** The refusal to delete a tax rate that a group holds. */
export const TAX_RATE_IN_GROUP = 'tax-rate-in-group';

export const INVOICE_NOTE_LIMIT = 100;
export const RECEIPT_PREFIX_LIMIT = 20;
export const HIGHEST_RECEIPT_NUMBER = 999_999_999;

/** What the business's receipts say besides the sale. */
export interface ReceiptDetailsValues {
  title: string;
  customLine1: string;
  customLine2: string;
  footer: string;
  showClientContact: boolean;
  showClientAddress: boolean;
}

/** The kinds of items that a service charge can be limited to, by their flags. */
export const CHARGED_KINDS = {
  applyToServices: 'services',
  applyToServiceAddOns: 'serviceAddOns',
  applyToProducts: 'products',
  applyToMemberships: 'memberships',
  applyToPackages: 'packages',
  applyToVouchers: 'vouchers',
  applyToGiftCards: 'giftCards',
} as const;
export type ItemKindFlag = keyof typeof CHARGED_KINDS;
export const ITEM_KIND_FLAGS = Object.keys(CHARGED_KINDS) as ItemKindFlag[];

export const toItemKindFlags = (isSet: (flag: ItemKindFlag) => boolean) =>
  Object.fromEntries(ITEM_KIND_FLAGS.map((flag) => [flag, isSet(flag)])) as Record<ItemKindFlag, boolean>;

export const MARKETPLACE_LISTING_STATUS = {
  BLOCKED: 'blocked',
  PUBLISHED: 'published',
  UNLISTED: 'unlisted',
} as const;

export const TAX_TYPE = { SINGLE: 'single', GROUP: 'group' } as const;
export const TAXABLE_ITEM_TYPE = { PRODUCT: 'Product', SERVICE: 'Service', PAID_PLAN: 'PaidPlan' } as const;
/** In place of a tax: the location's default one. */
export const DEFAULT_TAX_MARKER = 'useDefault';

/** How far the payments provider is with a legal entity or a bank account. */
export const VERIFICATION_STATUS = {
  NOT_STARTED: 'NOT_STARTED',
  /** The business is still answering. */
  IN_PROGRESS: 'IN_PROGRESS',
  /** The provider is looking at the answers. */
  PENDING: 'PENDING',
  /** Something must be answered anew. */
  INVALID: 'INVALID',
  REJECTED: 'REJECTED',
  VALID: 'VALID',
} as const;

/** A bank account has a number, mostly with a sort code, or an IBAN. */
export const BANK_ACCOUNT_FIELD_KEYS = {
  ACCOUNT_NUMBER: 'bankAccount.accountIdentification.accountNumber',
  SORT_CODE: 'bankAccount.accountIdentification.sortCode',
  IBAN: 'bankAccount.accountIdentification.iban',
} as const;

/** How a business is built, as its owner chooses it. INDIVIDUAL is nobody's choice: it stands for older entities. */
export const LEGAL_ENTITY_TYPE = {
  SOLE_PROPRIETORSHIP: 'SOLE_PROPRIETORSHIP',
  ORGANIZATION: 'ORGANIZATION',
  INDIVIDUAL_TRUST: 'INDIVIDUAL_TRUST',
  ORGANIZATION_TRUST: 'ORGANIZATION_TRUST',
  PARTNERSHIP_INCORPORATED: 'PARTNERSHIP_INCORPORATED',
  UNINCORPORATED_PARTNERSHIP: 'UNINCORPORATED_PARTNERSHIP',
  ASSOCIATION_INCORPORATED: 'ASSOCIATION_INCORPORATED',
  NON_PROFIT: 'NON_PROFIT',
  INDIVIDUAL: 'INDIVIDUAL',
} as const;
export type LegalEntityType = keyof typeof LEGAL_ENTITY_TYPE;
