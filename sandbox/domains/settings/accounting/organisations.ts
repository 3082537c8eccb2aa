// What a salon's people find when they sign in at their accounting service.
import type { Business } from '#sandbox/model/business.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { fold } from '#sandbox/world/List.ts';
import {
  type AccountingServiceKey,
  isTaxMappingKey,
  type MappingRowId,
  nextAccountCode,
} from '#src/settings/accounting/wire.ts';
import type { AccountingIntegration, LedgerAccount, LedgerAccountType, LedgerOrganisation } from './model.ts';

const ACCOUNTS: [code: string, name: string, type: LedgerAccountType, isArchived?: boolean][] = [
  ['090', 'Business account', 'BANK'],
  ['091', 'Savings account', 'BANK'],
  ['200', 'Sales', 'REVENUE'],
  ['210', 'Product sales', 'REVENUE'],
  ['260', 'Other revenue', 'REVENUE'],
  ['400', 'Advertising', 'EXPENSE'],
  ['463', 'Software subscriptions', 'EXPENSE'],
  ['820', 'Deposits from clients', 'LIABILITY'],
  ['830', 'Gift cards and vouchers', 'LIABILITY'],
  ['840', 'Tips owed to the team', 'LIABILITY'],
  ['850', 'Loans', 'LIABILITY'],
  // Accounts that an earlier connection has left behind.
  ['QV-0001', 'Salon income', 'REVENUE'],
  ['QV-0003', 'Chair rent', 'REVENUE', true],
];

/** Where each kind of record goes as long as nobody has said otherwise. */
const USUAL_CODES: Record<MappingRowId, string> = {
  services: '200',
  products: '210',
  memberships: '200',
  packages: '200',
  vouchers: '830',
  gift_cards: '830',
  tips: '840',
  service_charges: '260',
  fees: '260',
  prepayments: '820',
  marketplace_expenses: '400',
  capital_loans: '850',
  add_ons: '463',
};

export const accountIdOf = (organisationId: string, code: string) => `${organisationId}-${code}`;
export const usualAccountId = (organisationId: string, row: MappingRowId) =>
  accountIdOf(organisationId, USUAL_CODES[row]);

function openBooks(tables: Tables, organisation: LedgerOrganisation) {
  tables.ledgerOrganisations.add(organisation);
  for (const [code, name, type, isArchived] of ACCOUNTS)
    tables.ledgerAccounts.add({
      id: accountIdOf(organisation.id, code),
      organisationId: organisation.id,
      code,
      name,
      type,
      isArchived,
    });
  return organisation;
}

/** Two, so that the wrong one can be chosen. */
export function organisationsOf(
  tables: Tables,
  { id: businessId, name }: Business,
  service: AccountingServiceKey,
): LedgerOrganisation[] {
  const known = tables.ledgerOrganisationsOf(businessId).filter((one) => one.service === service);
  if (known.length) return known;
  return [name, `${name} Academy`].map((itsName, index) =>
    openBooks(tables, { id: `${service}-${businessId}-${index + 1}`, businessId, service, name: itsName }),
  );
}

export const listedAccounts = (tables: Tables, organisationId: string) =>
  tables.ledgerAccountsOf(organisationId).filter(({ isArchived }) => !isArchived);

/** Creates an account only once: if there is one with that name, it is used, no matter who created it. */
export function accountNamed(
  tables: Tables,
  organisationId: string,
  name: string,
  wished?: string,
): LedgerAccount {
  const all = tables.ledgerAccountsOf(organisationId);
  const known = all.find(
    (account) => !account.isArchived && account.type !== 'BANK' && fold(account.name) === fold(name),
  );
  if (known) return known;
  const codes = all.map(({ code }) => code);
  const code = wished && !codes.includes(wished) ? wished : nextAccountCode(codes);
  return tables.ledgerAccounts.add({
    id: accountIdOf(organisationId, code),
    organisationId,
    code,
    name,
    type: 'REVENUE',
  });
}

const EXEMPT = { id: 'exempt', name: 'Tax exempt', rate: '0' };
const TAX_NAME = 'Tax on income';
const RATE_ID = 'rate-';
export const taxRateIdFor = (rate: string | null) => (Number(rate) ? RATE_ID + Number(rate) : EXEMPT.id);

export const taxRateName = (id: string) =>
  id.startsWith(RATE_ID) ? `${TAX_NAME} (${id.slice(RATE_ID.length)}%)` : EXEMPT.name;

/** The service keeps one for each percentage that the business takes. */
export function taxRatesAt(tables: Tables, businessId: string) {
  const rates = new Set(
    tables
      .taxRatesOf(businessId)
      .filter(({ memberIds }) => !memberIds.length)
      .map(({ rate }) => Number(rate)),
  );
  return [
    ...[...rates]
      .filter(Boolean)
      .toSorted((a, b) => b - a)
      .map((rate) => ({ id: taxRateIdFor(String(rate)), name: TAX_NAME, rate: String(rate) })),
    EXEMPT,
  ];
}

/**
 * The chosen accounts and tax rates, without tax rates that the service no longer has: those taxes are matched by
 * percentage again.
 */
export function standingMappings(tables: Tables, { businessId, mappings }: AccountingIntegration) {
  const rates = new Set(taxRatesAt(tables, businessId).map(({ id }) => id));
  return mappings.filter(({ key, accountId }) => !isTaxMappingKey(key) || rates.has(accountId));
}
