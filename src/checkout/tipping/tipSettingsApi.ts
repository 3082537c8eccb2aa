/*
 * Binds the requests for workspace and location tip settings to the store, and provides the
 * selector for the workspace's record. Callers await a request and then read the result from the
 * store.
 */
import { WorkspaceTipSettings } from '#src/checkout/sale-drawer/saleModels.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { store } from '#src/core/store/store.ts';

const SERVICE = { rootUrl: settings.API_URL, adapter: 'jsonapi' } as const;

/** The workspace's settings. Saving them also returns the settings that now apply at each location. */
export const tipSettingsApi = bindApiActions(
  store,
  createApiActions(
    [[{ tipSettings: { url: 'provider-tip-settings-data', operations: ['read', 'update'] } }, SERVICE]],
    'tip-settings-api',
  ),
);

/**
 * Works on one location at a time; its id fills the ":id" in the path.
 */
export const locationTipSettingsApi = bindApiActions(
  store,
  createApiActions(
    [
      [
        { locationTipSettings: { url: 'locations/:id/tip-settings', operations: ['read', 'update'] } },
        SERVICE,
      ],
    ],
    'location-tip-settings-api',
  ),
);

export const workspaceTipSettingsSelectors = wrapSelectors({
  // Takes the first record without comparing ids, so it relies on the store holding the settings
  // of a single workspace.
  getTipSettings: (session) => session.first(WorkspaceTipSettings),
});
