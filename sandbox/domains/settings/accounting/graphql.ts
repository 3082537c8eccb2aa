/*
 * Answers the GraphQL queries and mutations about accounting connections, and leaves changes to
 * the functions of connection.ts. answersOf builds the same resolvers for quickbooks and xero,
 * with the service fixed, so an id from the other service is refused. Operations that serve both
 * services find the integration through ownIntegration instead. A download takes two requests: the
 * mutation writes and stores the CSV file at once and returns its id, and the query turns that id
 * into an address.
 */
import { connection, type Paging } from '#sandbox/graphql/connection.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { fileAddress, storeFile } from '#sandbox/storage/storage.ts';
import { csvStyleOf, writeCsv } from '#src/core/files/csv.ts';
import {
  type AccountingServiceKey,
  CATALOG_ROWS,
  FEE_ROWS,
  INCOME_ROWS,
  rowMappingKey,
  taxMappingKey,
  bankAccountMappingKey,
} from '#src/settings/accounting/wire.ts';
import { accountNumberOf, BANK_ACCOUNT_FIELD_KEYS } from '#src/settings/wire.ts';
import {
  type Authentication,
  authenticate,
  disconnect,
  integrationOf,
  saveSettings,
  type SentSettings,
} from './connection.ts';
import { ADD_ON_CHARGES } from './dayPosts.ts';
import { mappedCategories, type MappedCategory, type MappedItem } from './mappedItems.ts';
import type { AccountingIntegration } from './model.ts';
import {
  accountIdOf,
  listedAccounts,
  standingMappings,
  taxRateIdFor,
  taxRateName,
  taxRatesAt,
  usualAccountId,
} from './organisations.ts';

/**
 * Upper limit for one page, whatever the request asks for.
 */
const MOST_ROWS = 100;

interface ById {
  integrationId: string;
}
type SentWithId = ById & { settings: SentSettings };

/**
 * The name is read from the organisation each time, since the integration stores only its id.
 */
const onWire = ({ tables }: Visit, integration: AccountingIntegration) => ({
  ...integration,
  organizationName: tables.ledgerOrganisations.need(integration.organisationId).name,
});

/** A business's bank accounts, with what is needed to tell them apart. */
function ownBankAccounts({ tables, workspace }: Visit) {
  const { ACCOUNT_NUMBER, IBAN, SORT_CODE } = BANK_ACCOUNT_FIELD_KEYS;
  return tables
    .legalEntitiesOf(workspace.id)
    .flatMap(({ bankAccounts }) => bankAccounts)
    .map(({ id, fields }) => ({
      id,
      fields: fields.flatMap(({ key, value }) => {
        if (key === SORT_CODE) return { key, value };
        // An IBAN is reported under the ACCOUNT_NUMBER key as well, and only the last four
        // characters leave the server. Fields other than these and the sort code are dropped.
        return key === ACCOUNT_NUMBER || key === IBAN
          ? { key: ACCOUNT_NUMBER, value: accountNumberOf({ fields: [{ key, value }] }).slice(-4) }
          : [];
      }),
    }));
}

/**
 * Gives the set-up page a complete mapping: the standing choices, plus the usual account for every
 * row, tax rate and bank account that has none.
 */
function onboardingData(visit: Visit, integration: AccountingIntegration) {
  const { tables, workspace, words } = visit;
  const { organisationId, syncStartDate, newAccounts } = integration;
  const mappings = standingMappings(tables, integration);
  // Rates that list members are left out, both from the usual mappings and from the rates shown.
  const taxRates = tables.taxRatesOf(workspace.id).filter(({ memberIds }) => !memberIds.length);
  const bankAccounts = ownBankAccounts(visit);
  const usual = [
    ...[...INCOME_ROWS, ...FEE_ROWS].map((row) => ({
      key: rowMappingKey(row),
      accountId: usualAccountId(organisationId, row),
    })),
    ...taxRates.map(({ id, rate }) => ({ key: taxMappingKey(id), accountId: taxRateIdFor(rate) })),
    ...bankAccounts.map(({ id }) => ({
      key: bankAccountMappingKey(id),
      accountId: accountIdOf(organisationId, '090'),
    })),
  ];
  // A usual mapping gives way to a chosen one with the same key, so no key comes from both lists.
  const chosen = new Set(mappings.map(({ key }) => key));
  return {
    organizationName: tables.ledgerOrganisations.need(organisationId).name,
    syncStartDate,
    mappings: [...usual.filter(({ key }) => !chosen.has(key)), ...mappings],
    newAccounts,
    reservedCodes: tables
      .ledgerAccountsOf(organisationId)
      .filter(({ isArchived }) => isArchived)
      .map(({ code }) => code),
    taxRates: taxRates.map(({ id, name, rate }) => ({ id, name, rate: rate ?? '0' })),
    bankAccounts,
    addOns: ADD_ON_CHARGES.map(({ name, label }) => ({ name, label: words.say(label) })),
  };
}

/** What the service says about its books, and what it accepts: the same for both services. */
function answersOf(service: AccountingServiceKey) {
  const read =
    <Answer>(answer: (visit: Visit, integration: AccountingIntegration) => Answer) =>
    (_: unknown, { integrationId }: ById, visit: Visit) => {
      // Permission is demanded before the lookup, so a refusal doesn't depend on whether the id
      // exists.
      visit.demand('BUSINESS_SETTINGS');
      return answer(visit, integrationOf(visit, service, integrationId));
    };
  // Unlike read, this passes the input on without loading an integration, because authenticate may
  // have none yet. Callers that need one look it up themselves.
  const write =
    <Input>(change: (visit: Visit, input: Input) => AccountingIntegration) =>
    (_: unknown, { input }: { input: Input }, visit: Visit) => {
      visit.demand('BUSINESS_SETTINGS');
      return { integration: onWire(visit, change(visit, input)) };
    };
  // The flag matters only during the set-up: update then stores a draft, while complete checks the
  // mappings and activates the connection. Afterwards both do the same.
  const save = (endsSetup: boolean) =>
    write((visit, { integrationId, settings }: SentWithId) =>
      saveSettings(visit, integrationOf(visit, service, integrationId), settings, endsSetup),
    );
  return {
    accounts: read(({ tables }, { organisationId }) => ({
      accounts: listedAccounts(tables, organisationId).filter(({ type }) => type !== 'BANK'),
    })),
    bankAccounts: read(({ tables }, { organisationId }) => ({
      bankAccounts: listedAccounts(tables, organisationId).filter(({ type }) => type === 'BANK'),
    })),
    taxRates: read(({ tables, workspace }) => ({ taxRates: taxRatesAt(tables, workspace.id) })),
    onboardingData: read(onboardingData),
    authenticate: write((visit, sent: Authentication) => authenticate(visit, service, sent)),
    complete: save(true),
    update: save(false),
  };
}

const quickbooks = answersOf('quickbooks');
const xero = answersOf('xero');

/**
 * Accepts a connection to either service, unlike integrationOf.
 */
const ownIntegration = ({ demand, own, tables }: Visit, id: string) => {
  demand('BUSINESS_SETTINGS');
  return own(tables.accountingIntegrations, id);
};

/** As an accountant checks it: a line for each post. */
function exportFile(
  { tables, workspace, words: { say, language } }: Visit,
  { id, businessId }: AccountingIntegration,
  exportId?: string | null,
) {
  const days = tables
    .accountingExportsOf(id)
    .filter((one) => !exportId || one.id === exportId)
    .toSorted((a, b) => a.day.localeCompare(b.day));
  // Only a requested day that isn't there is an error. Without an exportId, a connection with no
  // exports yields a file with just the heading.
  if (exportId && !days.length) throw new Refusal(404, 'This day hasn’t been exported.');
  const style = csvStyleOf(language);
  const rows = days.flatMap((one) =>
    tables.ledgerPostsOfExport(one.id).map(({ day, kind, accountId, taxRateId, amount }) => {
      // A tax post has no account, so its code column stays empty and the name of the tax rate
      // stands in the account column.
      const account = tables.ledgerAccounts.get(accountId);
      return [
        day,
        say(kind),
        account?.code ?? '',
        account?.name ?? taxRateName(taxRateId ?? ''),
        amount.replace('.', style.decimal),
      ];
    }),
  );
  const head = [
    ...['Date', 'Type', 'Account code', 'Account'].map((name) => say(name)),
    `${say('Amount')} (${workspace.currencyCode})`,
  ];
  return storeFile(tables, {
    businessId,
    name: 'accounting-export.csv',
    type: 'text/csv',
    bytes: Buffer.from(writeCsv([head, ...rows], style)),
  });
}

export default {
  Query: {
    integrationProfile: (_, _args, visit) => {
      visit.demand('BUSINESS_SETTINGS');
      const { tables, workspace } = visit;
      return {
        integrations: tables.accountingIntegrationsOf(workspace.id).map((one) => onWire(visit, one)),
      };
    },

    quickbooksAccounts: quickbooks.accounts,
    quickbooksBankAccounts: quickbooks.bankAccounts,
    quickbooksTaxCodes: quickbooks.taxRates,
    quickbooksOnboardingData: quickbooks.onboardingData,
    xeroAccounts: xero.accounts,
    xeroBankAccounts: xero.bankAccounts,
    xeroTaxRates: xero.taxRates,
    xeroOnboardingData: xero.onboardingData,

    DataIntegrations_mappingCategories: (
      _,
      { row, search, categoryId }: { row: string; search?: string | null; categoryId?: string | null },
      { tables, workspace, demand },
    ) => {
      demand('BUSINESS_SETTINGS');
      const known = CATALOG_ROWS.find((one) => one === row);
      // The row is sent text, so the message repeats no more than 20 characters of it.
      if (!known) throw new Refusal(422, `“${row.slice(0, 20)}” isn’t in the catalog.`);
      const found = mappedCategories(tables, workspace.id, known, search ?? '');
      // The category filter applies to what the search found, so a category without a match gives
      // an empty list.
      return categoryId ? found.filter(({ id }) => id === categoryId) : found;
    },

    DataIntegrations_exportActivity: (_, { integrationId, first, after }: Paging & ById, visit) => {
      const { id } = ownIntegration(visit, integrationId);
      // Newest day first, while the CSV file runs from the oldest.
      const rows = visit.tables.accountingExportsOf(id).toSorted((a, b) => b.day.localeCompare(a.day));
      // Without first the page has 100 rows; 250 is cut to 100 and -5 is raised to 0.
      return connection(rows, { first: Math.min(Math.max(first ?? MOST_ROWS, 0), MOST_ROWS), after });
    },

    DataIntegrations_exportDownload: (_, { downloadJobId }: { downloadJobId: string }, visit) => {
      visit.demand('BUSINESS_SETTINGS');
      const file = visit.tables.files.get(downloadJobId);
      // A missing file and another business's file get the same answer, because undefined never
      // equals the workspace's id.
      if (file?.businessId !== visit.workspace.id) throw new Refusal(404, 'This export doesn’t exist.');
      // The status is constant because the file was already stored when its id was handed out.
      return { status: 'COMPLETED', url: fileAddress(visit, file.id) };
    },
  },

  DataIntegrations_MappingCategory: {
    // Here a missing first counts as 0, not as the full 100, so a caller has to say how many items
    // it wants.
    items: ({ found }: MappedCategory & { found: MappedItem[] }, { first, after }: Paging) =>
      connection(found, { first: Math.min(Math.max(first ?? 0, 0), MOST_ROWS), after }),
  },

  Mutation: {
    DataIntegrations_completeQuickbooksAuthentication: quickbooks.authenticate,
    DataIntegrations_completeXeroAuthentication: xero.authenticate,
    DataIntegrations_completeQuickbooksOnboarding: quickbooks.complete,
    DataIntegrations_completeXeroOnboarding: xero.complete,
    DataIntegrations_updateQuickbooksIntegration: quickbooks.update,
    DataIntegrations_updateXeroIntegration: xero.update,

    DataIntegrations_disconnectAccountingIntegration: (_, { input }: { input: ById }, visit) => {
      disconnect(visit, ownIntegration(visit, input.integrationId));
      return { _: null };
    },

    DataIntegrations_enqueueExportDownload: (
      _,
      { input }: { input: ById & { exportId?: string | null } },
      visit,
    ) => {
      const integration = ownIntegration(visit, input.integrationId);
      // The stored file's id serves as the job id, which the download query looks up among the
      // files.
      return { downloadJobId: exportFile(visit, integration, input.exportId).id };
    },
  },
} satisfies Resolvers;
