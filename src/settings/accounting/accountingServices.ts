// What differs between the services: names, texts, documents and addresses. All else of their set-up is one.
import { isFlagOn } from '#src/core/flags/useFlag.ts';
import { settings } from '#src/core/startup/settings.ts';
import { __ } from '#src/settings/texts.ts';
import {
  completeQuickbooksAuthentication,
  completeQuickbooksOnboarding,
  completeXeroAuthentication,
  completeXeroOnboarding,
  quickbooksBooks,
  updateQuickbooksIntegration,
  updateXeroIntegration,
  xeroBooks,
} from './accounting.graphql.ts';
import { type AccountingServiceKey, RECONNECTION_REFUSAL } from './wire.ts';

/**
 * Exported on its own, apart from the record below, so that it can be used without picking a
 * service first.
 */
export const QUICKBOOKS_INTEGRATION_NAME = 'QuickBooks';
const XERO_INTEGRATION_NAME = 'Xero';

/**
 * Read once, when the module loads, so the addresses built from these stay fixed from then on.
 */
const { QUICKBOOKS_APP_URL, QUICKBOOKS_AUTH_URL, XERO_APP_URL, XERO_AUTH_URL } = settings;

/**
 * An unset app address is passed on as it is. Without the `&&`, the template would turn it into a
 * broken link that starts with "undefined".
 */
export const QUICKBOOKS_CHART_OF_ACCOUNTS_URL =
  QUICKBOOKS_APP_URL && `${QUICKBOOKS_APP_URL}/app/chartofaccounts`;
export const XERO_CHART_OF_ACCOUNTS_URL =
  XERO_APP_URL && `${XERO_APP_URL}/GeneralLedger/ChartOfAccounts.aspx`;

interface Whose {
  /** The organisation that it was connected to. */
  orgName: string;
}

/**
 * A function, so that the text is looked up when it is shown. Both services use it, since it names
 * neither.
 */
const noLongerAwaited = () =>
  __('This integration is no longer awaiting reconnection. Please refresh the page and try again.');

/**
 * Only two codes have a text of their own. Any other code, and undefined, falls through to the
 * general request to try again.
 */
export function quickbooksReconnectErrorText(code: string | undefined, { orgName }: Whose) {
  if (code === RECONNECTION_REFUSAL.TENANT_MISMATCH)
    return __('You authorized a different QuickBooks company. Please reconnect to %{orgName}.', { orgName });
  if (code === RECONNECTION_REFUSAL.INVALID_STATUS) return noLongerAwaited();
  return __('We couldn’t reconnect your QuickBooks integration. Please try again.');
}

export function xeroReconnectErrorText(code: string | undefined, { orgName }: Whose) {
  if (code === RECONNECTION_REFUSAL.TENANT_MISMATCH)
    return __('You authorized a different Xero organization. Please reconnect to %{orgName}.', { orgName });
  if (code === RECONNECTION_REFUSAL.INVALID_STATUS) return noLongerAwaited();
  return __('We couldn’t reconnect your Xero integration. Please try again.');
}

/** The second one can map single categories and items. */
const selectXeroIntegrationVersion = () => (isFlagOn('SORVEDA_XERO_INTEGRATION_M2') ? 2 : 1);

/**
 * The cast matters: without it `key` would be inferred as `string`, and the type taken from this
 * object would accept any text as a key.
 */
const quickbooks = {
  key: 'quickbooks' as AccountingServiceKey,
  name: QUICKBOOKS_INTEGRATION_NAME,
  authorisationPage: QUICKBOOKS_AUTH_URL,
  chartOfAccountsUrl: QUICKBOOKS_CHART_OF_ACCOUNTS_URL,
  books: quickbooksBooks,
  completeAuthentication: completeQuickbooksAuthentication,
  completeOnboarding: completeQuickbooksOnboarding,
  updateIntegration: updateQuickbooksIntegration,
  reconnectErrorText: quickbooksReconnectErrorText,
  accountColumnLabel: () => __('QuickBooks account'),
  leaveSetupDescription: () => __('You’re partway through setting up your QuickBooks integration.'),
  hasAdvancedMapping: () => true,
};

/**
 * Taken from the QuickBooks object, so a field added there has to be given to Xero too before the
 * code compiles.
 */
export type AccountingService = typeof quickbooks;

const xero: AccountingService = {
  key: 'xero',
  name: XERO_INTEGRATION_NAME,
  authorisationPage: XERO_AUTH_URL,
  chartOfAccountsUrl: XERO_CHART_OF_ACCOUNTS_URL,
  books: xeroBooks,
  completeAuthentication: completeXeroAuthentication,
  completeOnboarding: completeXeroOnboarding,
  updateIntegration: updateXeroIntegration,
  reconnectErrorText: xeroReconnectErrorText,
  accountColumnLabel: () => __('Xero account'),
  leaveSetupDescription: () => __('You’re partway through setting up your Xero integration.'),
  // Asks for the flag at each call instead of once at load. With the flag on, the version is 2 and
  // this is true; with it off, the version is 1 and this is false.
  hasAdvancedMapping: () => selectXeroIntegrationVersion() === 2,
};

/**
 * The `Record` type demands an entry for each key, so a new service key doesn't compile until its
 * service is described here.
 */
export const SERVICES: Record<AccountingServiceKey, AccountingService> = { quickbooks, xero };
