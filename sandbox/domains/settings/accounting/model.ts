import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { AccountingServiceKey, AccountingStatus } from '#src/settings/accounting/wire.ts';

export interface AccountMapping {
  /** What the account is for, made by `rowMappingKey` or one of its siblings. */
  key: string;
  /** An account, for a tax key a tax rate. */
  accountId: string;
}

/** Chosen while mapping, and made when the settings are sent. */
export interface NewAccount {
  id: string;
  name: string;
  code: string;
}

/** A business's connection to an accounting service. */
export interface AccountingIntegration {
  id: string;
  businessId: string;
  service: AccountingServiceKey;
  organisationId: string;
  status: AccountingStatus;
  /** True once its set-up was completed, even if the service asks for authorisation again. */
  isSetUp?: boolean;
  syncStartDate: string | null;
  /** Empty until somebody has chosen. */
  mappings: AccountMapping[];
  /** Accounts that were named in an unfinished set-up. */
  newAccounts: NewAccount[];
  /** The last day that has been sent to the books. */
  postedUntil: string | null;
}

/** One day that went to the service. Its id names the connection and the day. */
export interface AccountingExport {
  id: string;
  integrationId: string;
  businessId: string;
  day: string;
  at: string;
  saleCount: number;
  /** What the list of sales adds up to on that day. */
  total: string;
}

/** A company's books at the service. */
export interface LedgerOrganisation {
  id: string;
  /** The business whose people can authorise access to the books. */
  businessId: string;
  service: AccountingServiceKey;
  name: string;
}

export type LedgerAccountType = 'REVENUE' | 'LIABILITY' | 'EXPENSE' | 'BANK';

export interface LedgerAccount {
  id: string;
  organisationId: string;
  code: string;
  name: string;
  type: LedgerAccountType;
  /** Not offered any more, but its code stays taken. */
  isArchived?: boolean;
}

export type PostKind = 'Sales' | 'Refunds' | 'Prepayments' | 'Fees' | 'Payouts';

/** One line of a day: to an account, or as a tax. */
export interface LedgerPost {
  id: string;
  exportId: string;
  organisationId: string;
  day: string;
  kind: PostKind;
  accountId: string | null;
  taxRateId: string | null;
  amount: string;
}

/** Valid for a single return from the authorisation page. */
export interface LedgerGrant {
  id: string;
  organisationId: string;
  redirectUri: string;
  expiresAt: number;
}

export function createTables() {
  const accountingIntegrations = new Table<AccountingIntegration>('accountingIntegrations');
  const accountingExports = new Table<AccountingExport>('accountingExports');
  const ledgerOrganisations = new Table<LedgerOrganisation>('ledgerOrganisations');
  const ledgerAccounts = new Table<LedgerAccount>('ledgerAccounts');
  const ledgerPosts = new Table<LedgerPost>('ledgerPosts');
  return {
    accountingIntegrations,
    accountingIntegrationsOf: accountingIntegrations.by(ofBusiness),
    accountingExports,
    accountingExportsOf: accountingExports.by(({ integrationId }) => integrationId),
    ledgerOrganisations,
    ledgerOrganisationsOf: ledgerOrganisations.by(ofBusiness),
    ledgerAccounts,
    ledgerAccountsOf: ledgerAccounts.by(({ organisationId }) => organisationId),
    ledgerPosts,
    ledgerPostsOf: ledgerPosts.by(({ organisationId }) => organisationId),
    ledgerPostsOfExport: ledgerPosts.by(({ exportId }) => exportId),
    ledgerGrants: new Table<LedgerGrant>('ledgerGrants'),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
