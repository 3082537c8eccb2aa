/*
 * Keeps the accounts that a user invents while mapping, before the service knows them. Each gets a
 * code that follows from those already taken, and its id is made from that code. The hook holds
 * the added accounts in state for drawing and in a ref for the next addition, so both have to
 * change together.
 */
import { useRef, useState } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { nextAccountCode } from '#src/settings/accounting/wire.ts';

export const NEW_MAPPING_ACCOUNT_ID_PREFIX = 'account-';

/** Chosen while mapping. The service makes it once the settings are sent. */
export interface NewMappingAccount {
  id: string;
  name: string;
  code: string;
}

interface Coded {
  code?: string | null;
}

interface NewAccountParts {
  name: string;
  idPrefix: string;
  addedAccounts: readonly Coded[];
  existingAccounts: readonly Coded[];
  /** Codes that are taken although no listed account has them. */
  reservedCodes?: readonly string[];
}

export function createMappingAccount({
  name,
  idPrefix,
  addedAccounts,
  existingAccounts,
  reservedCodes = [],
}: NewAccountParts): NewMappingAccount {
  const taken = [...addedAccounts, ...existingAccounts].map((account) => account.code);
  const code = nextAccountCode([...taken, ...reservedCodes]);
  // The code '205' with the prefix 'account-' gives the id 'account-205', so ids differ as long as
  // the codes do.
  return { id: idPrefix + code, name, code };
}

const NO_CODES: readonly string[] = [];

export function useNewMappingAccounts(
  existingAccounts: readonly Coded[],
  reservedCodes: readonly string[] = NO_CODES,
) {
  const [addedAccounts, setAddedAccounts] = useState<readonly NewMappingAccount[]>([]);
  // Two may be added before the list is drawn again.
  const newest = useRef(addedAccounts);

  const addAccount = useStableCallback((name: string) => {
    const account = createMappingAccount({
      name,
      idPrefix: NEW_MAPPING_ACCOUNT_ID_PREFIX,
      addedAccounts: newest.current,
      existingAccounts,
      reservedCodes,
    });
    // The ref changes before the state does. A second call in the same tick then counts the first
    // account's code as taken.
    newest.current = [...newest.current, account];
    setAddedAccounts(newest.current);
    return account;
  });
  return {
    addedAccounts,
    addAccount,
    addedAccountOptions: addedAccounts.map(({ id, name: label }) => ({ id, label })),
  };
}
