// What a business has chosen, as the form holds it and as the service gets it.
import type { accountingOnboardingDataFragment } from '#src/core/graphql/types.ts';
import type { NewMappingAccount } from '#src/settings/account-mapping/newMappingAccounts.ts';
import { type MappingOverrides, NO_OVERRIDES } from '#src/settings/account-mapping/mappedAccounts.ts';
import {
  isBankAccountMappingKey,
  isTaxMappingKey,
  type MappingLevel,
  type MappingRowId,
  rowMappingKey,
} from './wire.ts';

type Chosen = Readonly<Record<string, string>>;

export interface AccountingValues {
  /** The first moment of the first day. */
  syncStartDate: string;
  /** By the row's id. */
  accounts: Chosen;
  /**
   * Row id, then level, then the id of the category or item, which leads to the account's id.
   */
  overrides: Readonly<Record<string, MappingOverrides>>;
  /** Both by the key of their mapping. */
  taxRates: Chosen;
  bankAccounts: Chosen;
}

interface Mapping {
  key: string;
  accountId: string;
}

/**
 * Sorts one flat list into four groups by the shape of the key: "tips" goes to `accounts`,
 * "services/item/7" to `overrides`, and the tax and bank prefixes to the last two. `mappingsOf`
 * turns them back into one list.
 */
export function readAccountingValues({
  syncStartDate,
  mappings,
}: Pick<accountingOnboardingDataFragment, 'syncStartDate' | 'mappings'>): AccountingValues {
  // If a key comes twice, the later entry wins.
  const chosen = (test: (key: string) => boolean) =>
    Object.fromEntries(mappings.filter(({ key }) => test(key)).map(({ key, accountId }) => [key, accountId]));
  const isOther = (key: string) => isTaxMappingKey(key) || isBankAccountMappingKey(key);
  const overrides: Record<string, MappingOverrides> = {};
  for (const { key, accountId } of mappings) {
    // Only the first two slashes separate. "services/item/a/b" gives the row "services", the level
    // "item" and the rest ["a", "b"], which is joined again to "a/b" below.
    const [row = '', level, ...id] = key.split('/');
    // Tax and bank keys are ruled out by prefix, because an id within them could hold a slash too.
    // A key without a level is a whole row.
    if (isOther(key) || !level) continue;
    const own = overrides[row] ?? NO_OVERRIDES;
    // Builds new objects instead of writing into `own`, which may be the shared `NO_OVERRIDES`; a
    // write there would show up in other rows.
    overrides[row] = {
      ...own,
      [level]: { ...own[level as MappingLevel], [id.join('/')]: accountId },
    };
  }
  return {
    syncStartDate: syncStartDate ?? '',
    accounts: chosen((key) => !isOther(key) && !key.includes('/')),
    overrides,
    taxRates: chosen(isTaxMappingKey),
    bankAccounts: chosen(isBankAccountMappingKey),
  };
}

/** A whole category needs only one entry, however many items it has. */
function mappingsOf({ accounts, overrides, taxRates, bankAccounts }: AccountingValues): Mapping[] {
  const entriesOf = (chosen: Chosen) =>
    Object.entries(chosen).map(([key, accountId]) => ({ key, accountId }));
  const different = Object.entries(overrides).flatMap(([row, own]) =>
    (['category', 'item'] as const).flatMap((level) =>
      Object.entries(own[level]).map(([id, accountId]) => ({
        key: rowMappingKey(row as MappingRowId, level, id),
        accountId,
      })),
    ),
  );
  // A choice that was cleared has an empty account id and is left out.
  return [...entriesOf(accounts), ...different, ...entriesOf(taxRates), ...entriesOf(bankAccounts)].filter(
    ({ accountId }) => accountId,
  );
}

/**
 * Sends a new account only if some mapping points to it, so one that was added and then dropped
 * isn't passed on. An empty start date goes out as null, the reverse of how it was read.
 */
export function toAccountingSettings(values: AccountingValues, added: readonly NewMappingAccount[]) {
  const mappings = mappingsOf(values);
  const used = new Set(mappings.map(({ accountId }) => accountId));
  return {
    syncStartDate: values.syncStartDate || null,
    mappings,
    newAccounts: added.filter(({ id }) => used.has(id)).map(({ id, name, code }) => ({ id, name, code })),
  };
}
