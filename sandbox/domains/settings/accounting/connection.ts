// Connects a business to its books, keeps what it has chosen for them, and ends the connection.
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { World } from '#sandbox/world/World.ts';
import {
  type AccountingServiceKey,
  ALREADY_CONNECTED,
  fromCreateNewAccountId,
  isBankAccountMappingKey,
  isCreateNewAccountId,
  isTaxMappingKey,
  RECONNECTION_REFUSAL,
} from '#src/settings/accounting/wire.ts';
import { catchUp, followSales, postDue } from './keepBooks.ts';
import type { AccountingIntegration, AccountMapping, NewAccount } from './model.ts';
import { accountNamed, taxRatesAt } from './organisations.ts';

/**
 * An accountId in mappings may be a ledger account's id, the id of an entry in newAccounts, or an
 * id that itself asks for a new account; withMadeAccounts turns the last two into real ids.
 */
export interface SentSettings {
  syncStartDate?: string | null;
  mappings: AccountMapping[];
  newAccounts: NewAccount[];
}

/**
 * With an integrationId the code renews that connection; without one it starts a new connection.
 */
export interface Authentication {
  code: string;
  redirectUri: string;
  integrationId?: string | null;
}

const refused = (code: string, message: string) => new Refusal(422, message, { code });

/**
 * The service is checked as well as the owner, so the id of a xero connection sent to a quickbooks
 * operation ends in a 404.
 */
export function integrationOf({ tables, own }: Visit, service: AccountingServiceKey, id: string) {
  const integration = own(tables.accountingIntegrations, id);
  if (integration.service !== service) throw new Refusal(404, `This isn’t a connection to ${service}.`);
  return integration;
}

/** Each code from the service's page counts once, and for the address that it was given to. */
function organisationFor({ tables, world, workspace }: Visit, { code, redirectUri }: Authentication) {
  const grant = tables.ledgerGrants.get(code);
  // The code is removed before any check, so an attempt that fails below uses it up too.
  tables.ledgerGrants.remove(code);
  const organisation = tables.ledgerOrganisations.get(grant?.organisationId);
  // With an unknown code grant is undefined, the address comparison fails and the expiry is never
  // read. A code that expires exactly now is already refused.
  const isValid = grant?.redirectUri === redirectUri && grant.expiresAt > world.clock.milliseconds;
  if (!isValid || organisation?.businessId !== workspace.id)
    throw refused('INVALID_CODE', 'This authorization is no longer valid.');
  return organisation;
}

/**
 * Renewal only changes the status, so the mappings, start date and posted days of the connection
 * stay as they were. It has to be the same organisation, because the stored account ids belong to
 * its books.
 */
function reconnect({ world, tables }: Visit, integration: AccountingIntegration, organisationId: string) {
  if (integration.status !== 'AWAITING_RECONNECTION')
    throw refused(RECONNECTION_REFUSAL.INVALID_STATUS, 'This connection doesn’t need to be renewed.');
  if (integration.organisationId !== organisationId)
    throw refused(RECONNECTION_REFUSAL.TENANT_MISMATCH, 'This isn’t the company you connected before.');
  // A connection that was interrupted before its set-up ended goes back to SETUP, and only a
  // completed one becomes ACTIVE and catches up.
  const status = integration.isSetUp ? 'ACTIVE' : 'SETUP';
  const connected = tables.accountingIntegrations.change(integration.id, { status });
  if (status === 'ACTIVE') catchUp(world, connected);
  return connected;
}

export function authenticate(visit: Visit, service: AccountingServiceKey, sent: Authentication) {
  const { world, tables, workspace } = visit;
  // Looked up before organisationFor, so that a wrong integrationId is refused while the code can
  // still be used.
  const known = sent.integrationId ? integrationOf(visit, service, sent.integrationId) : undefined;
  const organisation = organisationFor(visit, sent);
  if (organisation.service !== service)
    throw refused('INVALID_CODE', 'This code is for a different accounting service.');
  followSales(world);
  let integration: AccountingIntegration;
  if (known) integration = reconnect(visit, known, organisation.id);
  else {
    // The limit is one connection for each service, whatever its status: a business with xero can
    // still add quickbooks, but not a second xero.
    if (tables.accountingIntegrationsOf(workspace.id).some((one) => one.service === service))
      throw refused(ALREADY_CONNECTED, 'The business is already connected.');
    integration = tables.accountingIntegrations.add({
      id: tables.accountingIntegrations.newId(workspace.id),
      businessId: workspace.id,
      service,
      organisationId: organisation.id,
      status: 'SETUP',
      syncStartDate: null,
      mappings: [],
      newAccounts: [],
      postedUntil: null,
    });
  }
  postDue(world, integration);
  return integration;
}

/**
 * Expects real ids, so withMadeAccounts must run first. One bad mapping refuses the whole request.
 */
function refuseUnknownTargets(
  { tables, workspace }: Visit,
  organisationId: string,
  mappings: AccountMapping[],
) {
  const taxRates = taxRatesAt(tables, workspace.id);
  for (const { key, accountId } of mappings) {
    const account = tables.ledgerAccounts.get(accountId);
    // A tax key needs one of the business's tax rates. Any other key needs an unarchived account
    // of this organisation, and the last comparison pairs the kinds: a bank key with a BANK
    // account passes (true === true), an income key with a BANK account doesn't (false === true).
    const isKnown = isTaxMappingKey(key)
      ? taxRates.some(({ id }) => id === accountId)
      : account?.organisationId === organisationId &&
        !account.isArchived &&
        isBankAccountMappingKey(key) === (account.type === 'BANK');
    if (!isKnown) throw refused('UNKNOWN_ACCOUNT', `Account ${accountId} can’t be used for ${key}.`);
  }
}

/** Creates the new accounts that the mapping uses, however it names them. */
function withMadeAccounts(
  { tables }: Visit,
  organisationId: string,
  { mappings, newAccounts }: SentSettings,
) {
  const made = new Map<string, string>();
  // New accounts that no mapping points to are never created.
  const isUsed = (id: string) => mappings.some(({ accountId }) => accountId === id);
  // Accounts with a chosen code come first, so that the others get the remaining codes.
  for (const { id, name, code } of newAccounts)
    if (isUsed(id)) made.set(id, accountNamed(tables, organisationId, name, code).id);
  return mappings.map(({ key, accountId }) => ({
    key,
    accountId: isCreateNewAccountId(accountId)
      ? accountNamed(tables, organisationId, fromCreateNewAccountId(accountId)).id
      : (made.get(accountId) ?? accountId),
  }));
}

/**
 * 400 days in milliseconds, which is 34,560,000,000.
 */
const MOST_WAIT_MS = 400 * 86_400_000;

/**
 * The start may be some time in the past: the page offers the last month, and the set-up may have been interrupted
 * since.
 */
function readStart({ clock }: World, sent: string) {
  const start = Date.parse(sent);
  // Written as a negation because Date.parse gives NaN for unreadable text, and every comparison
  // with NaN is false; a plain <= would let it through.
  if (!(start > clock.milliseconds - MOST_WAIT_MS))
    throw refused('NO_START', 'This isn’t a valid start date.');
  return new Date(start).toISOString();
}

/** During the set-up the settings are only stored, unless this request completes it. */
export function saveSettings(
  visit: Visit,
  integration: AccountingIntegration,
  sent: SentSettings,
  endsSetup = false,
): AccountingIntegration {
  const { world, tables } = visit;
  const { id, organisationId } = integration;
  // Once the set-up has ended, a sent start date is ignored and the stored one stays.
  const isSetup = integration.status === 'SETUP';
  const syncStartDate =
    isSetup && sent.syncStartDate ? readStart(world, sent.syncStartDate) : integration.syncStartDate;
  const isDraft = isSetup && !endsSetup;
  if (isDraft) {
    const { mappings, newAccounts } = sent;
    // A draft keeps its placeholder ids and isn't checked, so a half-filled form can be saved and
    // no account is made yet.
    return tables.accountingIntegrations.change(id, { mappings, newAccounts, syncStartDate });
  }
  if (!syncStartDate) throw refused('NO_START', 'Choose a start date.');
  // The order matters: the check looks accounts up in the ledger, where a placeholder id wouldn't
  // be found.
  const mappings = withMadeAccounts(visit, organisationId, sent);
  refuseUnknownTargets(visit, organisationId, mappings);
  const saved = tables.accountingIntegrations.change(id, {
    mappings,
    newAccounts: [],
    // Days that were posted stay in the books, so the first day can't change later.
    ...(isSetup && { syncStartDate, status: 'ACTIVE' as const, isSetUp: true }),
  });
  postDue(world, saved);
  return saved;
}

/** What was posted stays in the books. */
export function disconnect({ tables }: Visit, integration: AccountingIntegration) {
  for (const { id } of tables.accountingExportsOf(integration.id)) tables.accountingExports.remove(id);
  tables.accountingIntegrations.remove(integration.id);
}
