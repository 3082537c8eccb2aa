/*
 * Creates the action that reads monthly statements, bound to the store, with JSON:API as its
 * format and API_URL as its root.
 */
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';

export const { readMonthlyStatements } = bindApiActions(
  store,
  createApiActions(
    [
      [
        { monthlyStatements: { url: 'monthly-statements', operations: ['single-read'] } },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'wallets-api',
  ),
);
