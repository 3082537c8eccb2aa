/*
 * Reads the list of terminals over REST and selects the terminals from the store. The selector
 * only looks at what is stored, so it can't tell an unread list from an empty one.
 */
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { store } from '#src/core/store/store.ts';
import { Terminal } from '#src/payment-processing/terminals/Terminal.ts';

export const { readTerminalList } = bindApiActions(
  store,
  createApiActions(
    [
      [
        { terminal: { url: 'terminals', operations: ['list'] } },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'terminals-api',
  ),
);

export const terminalSelectors = wrapSelectors({ getTerminals: (session) => session.all(Terminal) });
