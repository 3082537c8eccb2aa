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

/** Where the law asks for electronic invoices, and the system that takes them. */
export const E_INVOICING_COUNTRIES = { SA: 'ZATCA', ES: 'VeriFactu' } as const;

export const E_INVOICING_ISSUE = { NAME_NIF_MISMATCH: 'NAME_NIF_MISMATCH' } as const;

/** What a connected business still has to do. */
export const E_INVOICING_PENDING_ACTION = {
  /** An address on its invoices is incomplete. */
  COMPLETE_BILLING_DETAILS: 'COMPLETE_BILLING_DETAILS',
  /** The tax office has ended the connection; a new one-time password restores it. */
  RENEW_PASSWORD: 'RENEW_PASSWORD',
} as const;
export type EInvoicingPendingAction = keyof typeof E_INVOICING_PENDING_ACTION;

/** The status of a sale's invoice, or of the connection itself. */
export const E_INVOICING_ACTIVITY_STATUS = {
  PENDING: 'PENDING',
  FAILED: 'FAILED',
  GENERATED: 'GENERATED',
  ACTIVATED: 'ACTIVATED',
  EXPIRED: 'EXPIRED',
  UPDATED: 'UPDATED',
} as const;
export type EInvoicingActivityStatus = keyof typeof E_INVOICING_ACTIVITY_STATUS;

export const E_INVOICING_ACTIVITY_TYPE = {
  SALE: 'SALE',
  REFUND: 'REFUND',
  CONNECTION: 'CONNECTION',
} as const;
export type EInvoicingActivityType = keyof typeof E_INVOICING_ACTIVITY_TYPE;

export const ONE_TIME_PASSWORD_LENGTH = 6;
export const WRONG_ONE_TIME_PASSWORD = 'wrong_one_time_password';

/** Why a tax rate can't be deleted: a group contains it. */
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
/** Stands for the location's default tax. */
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

/** A bank account has an IBAN, or a number and what names the bank in that country. */
export const BANK_ACCOUNT_FIELD_KEYS = {
  ACCOUNT_NUMBER: 'bankAccount.accountIdentification.accountNumber',
  SORT_CODE: 'bankAccount.accountIdentification.sortCode',
  BANK_CODE: 'bankAccount.accountIdentification.bankCode',
  BRANCH_NUMBER: 'bankAccount.accountIdentification.branchNumber',
  ROUTING_NUMBER: 'bankAccount.accountIdentification.routingNumber',
  IBAN: 'bankAccount.accountIdentification.iban',
  /** "true" if the bank itself has named the account, which then needs no proof. */
  TRUSTED_SOURCE: 'bankAccount.trustedSource',
  PROOF: 'bankAccount.document.attachment.0.documentKey',
} as const;

/** The account number or the IBAN, without the spaces, dots and dashes that may have been typed; "" where there is none. */
export function accountNumberOf({ fields }: { fields: readonly { key: string; value: string }[] }): string {
  const { ACCOUNT_NUMBER, IBAN } = BANK_ACCOUNT_FIELD_KEYS;
  const valueOf = (wanted: string) => fields.find(({ key }) => key === wanted)?.value;
  return (valueOf(ACCOUNT_NUMBER) || valueOf(IBAN) || '').replaceAll(/[\s.-]/g, '');
}

/** The legal form of a business, as its owner chooses it. INDIVIDUAL can't be chosen: only older entities have it. */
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

/** The parts of the forms about a legal entity. A screen shows one or several. */
export type LegalEntitySection =
  // Its names, asked for together with the type of business.
  | 'BASIC_INFORMATION'
  // The business itself.
  | 'BUSINESS_DETAILS'
  | 'ADDRESS'
  | 'PRINCIPAL_ADDRESS'
  | 'ORGANIZATION_CONSTITUTIONAL_DOCUMENT_UPLOAD'
  | 'PROOF_OF_PARTNERSHIP'
  | 'PROOF_OF_TRUST'
  | 'FINANCIAL_REPORT'
  | 'LEGAL_PROCEEDINGS'
  // A person: who runs it alone, or one of its representatives.
  | 'PERSONAL_DETAILS'
  | 'CONTACT'
  | 'RESIDENTIAL_ADDRESS'
  | 'JOB_DETAILS'
  | 'IDENTITY_DOCUMENT'
  // What the platform's invoices say.
  | 'BILLING_DETAILS'
  // Where the money goes.
  | 'BANK_ACCOUNT'
  | 'BANK_ACCOUNT_DOCUMENT';

export type LegalEntityFieldType =
  | 'TEXT'
  | 'EMAIL'
  | 'PHONE'
  | 'DATE'
  | 'DATE_OF_BIRTH'
  | 'NUMBER'
  | 'AMOUNT'
  | 'BOOLEAN'
  | 'CHOICE'
  | 'CHOICES'
  | 'COUNTRY'
  | 'SORT_CODE'
  | 'FILES';

export const IDENTITY_DOCUMENTS = ['PASSPORT', 'DRIVERS_LICENSE', 'IDENTITY_CARD'] as const;

export const REPRESENTATIVE_ROLE = {
  UBO_THROUGH_OWNERSHIP: 'UBO_THROUGH_OWNERSHIP',
  UBO_THROUGH_CONTROL: 'UBO_THROUGH_CONTROL',
  DIRECTOR: 'DIRECTOR',
  DEFINED_BENEFICIARY: 'DEFINED_BENEFICIARY',
  PROTECTOR: 'PROTECTOR',
  SECONDARY_TRUSTEE: 'SECONDARY_TRUSTEE',
  SETTLOR: 'SETTLOR',
} as const;

/** The business behind a person, by its type. The second word is the beginning of its fields' keys. */
export const CHILD_BUSINESSES = {
  SOLE_PROPRIETORSHIP: { kind: 'SOLE_PROPRIETORSHIP', prefix: 'soleProprietorship' },
  UNINCORPORATED_PARTNERSHIP: { kind: 'UNINCORPORATED_PARTNERSHIP', prefix: 'unincorporatedPartnership' },
  INDIVIDUAL_TRUST: { kind: 'TRUST', prefix: 'trust' },
  ORGANIZATION_TRUST: { kind: 'TRUST', prefix: 'trust' },
} as const satisfies Partial<Record<LegalEntityType, { kind: string; prefix: string }>>;

/** The possible names of a legal entity's business: the platform's invoices use the first that is known. */
export const BUSINESS_NAME_KEYS = [
  'organization.legalName',
  'organization.doingBusinessAs',
  'soleProprietorship.name',
  'soleProprietorship.doingBusinessAs',
  'unincorporatedPartnership.name',
  'trust.name',
] as const;

/** Where a location is, in its parts. One that it lacks is empty. */
export interface LocationAddress {
  street: string;
  apartment: string;
  district: string;
  city: string;
  region1: string;
  region2: string;
  postalCode: string;
  /** How clients find the door. */
  directions: string;
  latitude: number | null;
  longitude: number | null;
}

/** The details of a location on its receipts and invoices. */
export interface LocationBillingDetails {
  /** If set, everything below is copied from the business and follows it. */
  useProviderDetailsForBilling: boolean;
  /** If set, the address below follows the location's. */
  useLocationAddressForBilling: boolean;
  companyName: string;
  street: string;
  apartment: string;
  district: string;
  city: string;
  state: string;
  postalCode: string;
  vatNumber: string;
  /** In France: the SIREN or SIRET number, and the NAF/APE code. */
  branchNumber: string;
  activityCode: string;
}

export const NO_BILLING_DETAILS: LocationBillingDetails = {
  useProviderDetailsForBilling: false,
  useLocationAddressForBilling: true,
  companyName: '',
  street: '',
  apartment: '',
  district: '',
  city: '',
  state: '',
  postalCode: '',
  vatNumber: '',
  branchNumber: '',
  activityCode: '',
};

/** Whom the platform bills, if no legal entity says so. */
export interface BillingInformation {
  firstName: string;
  lastName: string;
  /** Appears on the invoices instead of the person's name. */
  companyName: string;
  address: string;
  city: string;
  stateProvince: string;
  postalCode: string;
  countryCode: string;
  vatNumber: string;
  /** These two only in Saudi Arabia, where an invoice needs them. */
  district: string;
  buildingNumber: string;
  /** These two only in France: the SIREN or SIRET number, and the NAF/APE code. */
  companyNumber: string;
  activityCode: string;
}

/** How the platform's charges are taxed at an address. */
export interface BillingTaxInformation {
  taxRates: { name: string }[];
  /** 0.2 for 20%. */
  totalRate: string;
  /** The business itself accounts for the tax. */
  isReverseChargeApplicable: boolean;
}

/** What a business has moved to its legal entities. */
export interface BillingMigrationStatus {
  migration_type: 'billing_only' | 'adyen_quorvel_pay';
  /** Done when "confirmed" or "migrated". */
  status: string;
}

/** Why a location can't be deleted: people who work only there need another location first. */
export const EMPLOYEES_ASSIGNED_ONLY_TO_LOCATION = 'employees-assigned-only-to-this-location';

/** A day on which a location is open; in seconds after midnight. */
export interface OpeningHoursRange {
  /** "monday" */
  dayOfWeek: string;
  startTime: number;
  endTime: number;
}

/** What the checkout does once a sale is fully paid. */
export const FULLY_PAID_ACTIONS = ['SHOW_SALE', 'NEW_SALE'] as const;
export type FullyPaidAction = (typeof FULLY_PAID_ACTIONS)[number];

/** A primary business type and the related ones. */
export const MOST_BUSINESS_TYPES = 4;

/** What the French tax office may ask of a location. */
export const FISCAL_EXPORT_TYPES = [
  'jet-logs',
  'fiscal-entries',
  'periodic-closures',
  'print-entries',
] as const;
export type FiscalExportType = (typeof FISCAL_EXPORT_TYPES)[number];

declare module '#src/core/wire.ts' {
  interface WireTables {
    settings:
      | 'accountingExports'
      | 'accountingIntegrations'
      | 'billingInformation'
      | 'eInvoicingConnections'
      | 'marketingIntegrations'
      | 'sellingSettings'
      | 'serviceChargeTemplates'
      | 'taxRates'
      | 'trackingCodes';
  }
}
