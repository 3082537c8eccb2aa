/*
 * Loads the accounting books of a connection and shares them with everything below the provider.
 * The provider joins three kinds of accounts: those of the service, those of a postponed set-up
 * and those added since it was mounted. Added accounts live in the provider's state, so they are
 * gone once it unmounts.
 */
import { createContext, type ReactNode, use } from 'react';
import type { xeroBooksQuery } from '#src/core/graphql/types.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import type { MappingOption } from '#src/settings/account-mapping/mappedAccounts.ts';
import {
  type NewMappingAccount,
  useNewMappingAccounts,
} from '#src/settings/account-mapping/newMappingAccounts.ts';
import type { AccountingService } from './accountingServices.ts';

export type AccountingBooks = xeroBooksQuery;

/** The service's accounts and tax rates, and the business's choices among them. */
export const useAccountingBooks = ({ books }: AccountingService, integrationId: string | undefined) =>
  useNewestQuery(books, integrationId === undefined ? undefined : { integrationId });

interface BooksValue {
  books: AccountingBooks;
  /** The service's own accounts, together with those that will be created. */
  listedOptions: readonly MappingOption[];
  /**
   * First the service's accounts, then those of the postponed set-up, then those just added.
   */
  accountOptions: readonly MappingOption[];
  newAccounts: readonly NewMappingAccount[];
  addAccount: (name: string) => NewMappingAccount;
}

/**
 * The null default lets useBooks notice a missing provider and throw.
 */
const BooksContext = createContext<BooksValue | null>(null);

export function useBooks(): BooksValue {
  const value = use(BooksContext);
  if (!value) throw new Error('useBooks must be used within an AccountingBooksProvider');
  return value;
}

const toOption = ({ id, name }: { id: string; name: string }): MappingOption => ({ id, label: name });

export function AccountingBooksProvider({
  books,
  children,
}: {
  books: AccountingBooks;
  children: ReactNode;
}) {
  const { accounts } = books.accounts;
  // Those of a set-up that was put off.
  const { newAccounts, reservedCodes } = books.onboardingData;
  // The postponed accounts count as existing here. Otherwise a new one could get the code of one
  // of them, and with it a clashing id.
  const { addedAccounts, addedAccountOptions, addAccount } = useNewMappingAccounts(
    [...accounts, ...newAccounts],
    reservedCodes,
  );
  // Contains only what the service itself returned, without any new account.
  const listedOptions = accounts.map(toOption);
  const value: BooksValue = {
    books,
    listedOptions,
    addAccount,
    newAccounts: [...newAccounts, ...addedAccounts],
    accountOptions: [...listedOptions, ...newAccounts.map(toOption), ...addedAccountOptions],
  };
  return <BooksContext value={value}>{children}</BooksContext>;
}
