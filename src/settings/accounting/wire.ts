// Kept apart from the area's `wire.ts`, which every page loads.

/** The services that take a business's sales into its accounts. */
export const ACCOUNTING_SERVICES = ['quickbooks', 'xero'] as const;
export type AccountingServiceKey = (typeof ACCOUNTING_SERVICES)[number];

export const ACCOUNTING_STATUS = {
  /** Authorised, but its set-up hasn't ended. */
  SETUP: 'SETUP',
  ACTIVE: 'ACTIVE',
  AWAITING_RECONNECTION: 'AWAITING_RECONNECTION',
} as const;
export type AccountingStatus = keyof typeof ACCOUNTING_STATUS;

/** Why a reconnection is refused. */
export const RECONNECTION_REFUSAL = {
  TENANT_MISMATCH: 'TENANT_MISMATCH',
  INVALID_STATUS: 'INVALID_STATUS',
} as const;

/** Why a first connection is refused: another window has made one. */
export const ALREADY_CONNECTED = 'ALREADY_CONNECTED';

/** The kinds of record that are booked, each to an account of its own. */
export const INCOME_ROWS = [
  'services',
  'products',
  'memberships',
  'packages',
  'vouchers',
  'gift_cards',
  'tips',
  'service_charges',
  'fees',
  'prepayments',
] as const;
export const FEE_ROWS = ['marketplace_expenses', 'capital_loans', 'add_ons'] as const;
export type MappingRowId = (typeof INCOME_ROWS)[number] | (typeof FEE_ROWS)[number];

/** Their categories and items are the business's own. */
export const CATALOG_ROWS = [
  'services',
  'products',
  'memberships',
  'packages',
  'vouchers',
  'service_charges',
] as const satisfies MappingRowId[];
export type CatalogRowId = (typeof CATALOG_ROWS)[number];

export type MappingLevel = 'category' | 'item';

/** The key for an account's mapping: a row, or a category or item that differs from it. */
export const rowMappingKey = (row: MappingRowId, level?: MappingLevel, id?: string) =>
  level ? `${row}/${level}/${id}` : row;

const TAX_KEY = 'QV_TAX_';
const BANK_ACCOUNT_KEY = 'bank_account:';
export const taxMappingKey = (taxRateId: string) => TAX_KEY + taxRateId;
export const bankAccountMappingKey = (bankAccountId: string) => BANK_ACCOUNT_KEY + bankAccountId;
export const isTaxMappingKey = (key: string) => key.startsWith(TAX_KEY);
export const isBankAccountMappingKey = (key: string) => key.startsWith(BANK_ACCOUNT_KEY);

/** Followed by its name, this is the id of an account that the service still has to create. */
export const CREATE_NEW_ACCOUNT_ID_PREFIX = '__create_new_account_id__:';
export const toCreateNewAccountId = (name: string) => CREATE_NEW_ACCOUNT_ID_PREFIX + name;
export const isCreateNewAccountId = (id: unknown): boolean =>
  typeof id === 'string' && id.startsWith(CREATE_NEW_ACCOUNT_ID_PREFIX);
export const fromCreateNewAccountId = (id: string) => id.slice(CREATE_NEW_ACCOUNT_ID_PREFIX.length);

/** The next free `QV_ACCOUNT_CODE`: "QV-0002" where 1 and 3 are taken. */
export function nextAccountCode(taken: readonly (string | null | undefined)[]) {
  const numbers = new Set(taken.map((code) => Number(/^QV-(\d+)$/.exec(code ?? '')?.[1])));
  let number = 1;
  while (numbers.has(number)) number++;
  return `QV-${String(number).padStart(4, '0')}`;
}

/** What the business pays the platform for every month. The others are bought one by one. */
export const PLAN_ADD_ON = 'plan';
