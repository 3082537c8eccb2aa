/*
 * Connects the terminal screens to the server: it builds REST actions, binds them to the shared
 * store and wraps them in functions that take plain ids and fields. Activating and renaming pass
 * their fields through the Terminal model to get a request body. The loading hook returns only the
 * state of the load, so components read the terminals and the inquiry through the selectors.
 * Allowing manual charges takes two requests in a fixed order, while forbidding them takes one.
 */
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { store } from '#src/core/store/store.ts';
import { keepListed } from '#src/settings/shared/storedLists.ts';
import { Terminal, TerminalInquiry } from './Terminal.ts';

/**
 * A key and an operation together give an action its name: terminalRename with patch becomes
 * patchTerminalRename, so changing a key here breaks the calls below.
 */
const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          terminal: { url: 'terminals', operations: ['read', 'list'] },
          terminalActivate: { url: 'terminals/:id/activate', operations: ['patch'] },
          terminalRename: { url: 'terminals/:id/rename', operations: ['patch'] },
          terminalInquiry: { url: 'terminal-inquiry', operations: ['single-read', 'create'] },
          terminalEnableMtt: {
            url: 'terminals/:id/manual-terminal-transactions/enable',
            operations: ['patch'],
          },
          terminalDisableMtt: {
            url: 'terminals/:id/manual-terminal-transactions/disable',
            operations: ['patch'],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'terminals-api',
  ),
);

/**
 * This action is named outright, so its name doesn't follow from the key and the operation.
 */
const { createDefaultService } = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          defaultService: {
            url: 'manual-charges/default-service-pricing-level',
            operations: [['create', { actionName: 'createDefaultService' }]],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'manual-charge-settings-api',
  ),
);

export const { createTerminalInquiry } = api;
export const readTerminal = (id: string) => api.readTerminal(id);
export const readTerminalList = async () => keepListed(Terminal, await api.readTerminalList());

export const activateTerminal = (id: string, { label, locationId }: Pick<Terminal, 'label' | 'locationId'>) =>
  api.patchTerminalActivate(id, Terminal.toApiResource({ label, locationId }));

export const renameTerminal = (id: string, label: string) =>
  api.patchTerminalRename(id, Terminal.toApiResource({ label }));

/** An amount typed on the terminal is sold as the location's default service, so that has to exist first. */
export async function allowManualCharges({ id, locationId }: Terminal) {
  // If this fails, the function rejects before the second request, so manual charges aren't
  // enabled without the service.
  await createDefaultService({ data: { type: 'default-service-pricing-level', attributes: { locationId } } });
  await api.patchTerminalEnableMtt(id, undefined);
}
/**
 * Sends nothing about the default service, so the one created earlier is left alone.
 */
export const forbidManualCharges = (id: string) => api.patchTerminalDisableMtt(id, undefined);

export const terminalSelectors = wrapSelectors({
  getTerminal: (session, id: string | null | undefined) => session.get(Terminal, id),
  getTerminals: (session) => session.all(Terminal),
  getTerminalInquiry: (session) => session.first(TerminalInquiry),
});

export function useLoadTerminals() {
  // The two reads run side by side, and if either fails, the whole load counts as failed.
  const { loading, error, retry } = useLoadOnMount(() =>
    Promise.all([readTerminalList(), api.readTerminalInquiry()]),
  );
  return { loading, error, retry };
}
