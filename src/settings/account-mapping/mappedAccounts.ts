// Which account something goes to: its own, its category's, or the one of its whole row.
import { __ } from '#src/settings/texts.ts';
import {
  fromCreateNewAccountId,
  isCreateNewAccountId,
  type MappingLevel,
} from '#src/settings/accounting/wire.ts';

export interface MappingOption {
  id: string;
  label: string;
}

export interface MappingItem {
  id: string;
  label: string;
  /** Such as a service's duration. */
  subtitle?: string;
}

export interface MappingCategory {
  id: string;
  label: string;
  items: MappingItem[];
  /** How many items of the category haven't been loaded. */
  remainingCount?: number;
}

/** What one row shows of its details. */
export interface MappingData {
  categories: MappingCategory[];
  /** Whether a category itself can have an account. */
  hasCategoryLevel: boolean;
  itemsColumnLabel: string;
  accountOptions: readonly MappingOption[];
  baseAccountId: string;
  baseAccountLabel: string;
  accountColumnLabel: string;
}

/** Account ids for everything that differs from the row's account, by its id. */
export interface MappingOverrides {
  category: Readonly<Record<string, string>>;
  item: Readonly<Record<string, string>>;
}

export const NO_OVERRIDES: MappingOverrides = { category: {}, item: {} };

export const countMappingOverrides = ({ category, item }: MappingOverrides) =>
  Object.keys(category).length + Object.keys(item).length;

export type MappedAccountSource = 'self' | 'category' | 'base-default';

interface MappedAccount {
  accountId: string;
  source: MappedAccountSource;
}

interface Mapped {
  level: MappingLevel;
  overrides: MappingOverrides;
  baseAccountId: string;
  categoryId?: string;
  itemId?: string;
  hasCategoryLevel: boolean;
}

const ownOf = (accounts: Readonly<Record<string, string>>, id: string | undefined) =>
  id !== undefined && Object.hasOwn(accounts, id) ? accounts[id] : undefined;

export function resolveMappedAccount({
  level,
  overrides,
  baseAccountId,
  categoryId,
  itemId,
  hasCategoryLevel,
}: Mapped): MappedAccount {
  const own = level === 'item' ? ownOf(overrides.item, itemId) : ownOf(overrides.category, categoryId);
  if (own !== undefined) return { accountId: own, source: 'self' };
  if (level === 'item' && hasCategoryLevel && categoryId !== undefined)
    return { accountId: ownOf(overrides.category, categoryId) ?? baseAccountId, source: 'category' };
  return { accountId: baseAccountId, source: 'base-default' };
}

/** An account that the service still has to create is shown by its future name. */
export const accountLabel = (accountId: string, options: readonly MappingOption[]) =>
  isCreateNewAccountId(accountId)
    ? fromCreateNewAccountId(accountId)
    : (options.find(({ id }) => id === accountId)?.label ?? '');

interface Labels {
  categoryDisplayLabel?: string;
  baseAccountLabel?: string;
}

export function formatMappedAccountLabel(
  { accountId, source }: MappedAccount,
  accountOptions: readonly MappingOption[],
  { categoryDisplayLabel, baseAccountLabel }: Labels = {},
): string {
  const own = accountLabel(accountId, accountOptions);
  if (source === 'self') return own;
  const name = own || baseAccountLabel || (source === 'category' && categoryDisplayLabel);
  if (!name) return '';
  return source === 'category'
    ? __('%{name} (Category default)', { name })
    : __('%{name} (Default)', { name });
}

interface BaseParts {
  /** The row whose details are open, with the accounts that were added to its list. */
  activeRow: { accountOptions: readonly MappingOption[] } | undefined;
  /** The account for the whole row. */
  selection: string;
  fallbackMappingData: Pick<
    MappingData,
    'accountOptions' | 'baseAccountId' | 'baseAccountLabel' | 'accountColumnLabel'
  >;
}

export function resolveAdvancedMappingBase({ activeRow, selection, fallbackMappingData }: BaseParts) {
  const { accountOptions, baseAccountId, baseAccountLabel, accountColumnLabel } = fallbackMappingData;
  if (!activeRow) return { accountOptions, baseAccountId, baseAccountLabel, accountColumnLabel };
  return {
    accountOptions: activeRow.accountOptions,
    baseAccountId: selection,
    baseAccountLabel: accountLabel(selection, activeRow.accountOptions),
    accountColumnLabel,
  };
}
