/*
 * Loads what the pages need to know about the current business. Permissions, team and locations
 * are requested together and awaited; flags, catalog facts and the picture are only started, so
 * they don't hold up the session. The workspaces must already be in the store, because their ids
 * are the input for the permissions.
 */
import { preloadCatalogFacts } from '#src/accounts/access/CatalogContext.tsx';
import { refreshUserAccountAvatar } from '#src/accounts/access/userAccountActions.ts';
import {
  getCurrentWorkspacePermissionsOrNull,
  loadWorkspacePermissions,
} from '#src/accounts/access/workspacePermissions.ts';
import { whenIdle } from '#src/core/browser/timers.ts';
import { readEmployeeList } from '#src/core/entities/employeesApi.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { readLocationList } from '#src/core/entities/locationsApi.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { bringFlags } from '#src/core/flags/FlagContextUpdater.ts';
import { getFlagPerson } from '#src/core/flags/flagPerson.ts';
import type { ApiRequestError } from '#src/core/rest/ApiRequestError.ts';
import { stopAskingAhead } from '#src/core/rest/askAhead.ts';
import { dropAfterReset } from '#src/core/store/dataEpoch.ts';
import { store } from '#src/core/store/store.ts';
import { writeMoneyAsIn } from '#src/localisation/money/moneyLocale.ts';

// Passes a function, because this runs on import, when the store may not know the business yet.
writeMoneyAsIn(() => providerSelectors.getProviderCountryCode(store.getState()));

// People without any permission still need the list of their workspaces.
function leaveOutForbidden(error: ApiRequestError) {
  // Returning normally turns a 403 into an empty result, so `Promise.all` goes on; any other error
  // still fails the whole load.
  if (error.status !== 403) throw error;
}

/** The person's permissions in the business, its team and its locations. */
export async function loadWorkplace(): Promise<void> {
  const workspaces = userAccountSelectors.getUserAccountWorkspaces(store.getState()) ?? [];
  void bringFlags(getFlagPerson(store.getState()));
  preloadCatalogFacts();
  // The picture can wait until the page has loaded.
  void dropAfterReset(whenIdle()).then(refreshUserAccountAvatar);
  // Only the two lists may be forbidden. A 403 for the permissions isn't caught and rejects.
  await Promise.all([
    loadWorkspacePermissions(workspaces.map(({ providerId }) => providerId)),
    readEmployeeList().catch(leaveOutForbidden),
    readLocationList().catch(leaveOutForbidden),
  ]);
  // Comes after the three requests, which are the ones that may have been sent ahead.
  stopAskingAhead();
  // The request can succeed without an entry for the current workspace. Throwing here makes
  // `startSession` end in "failed" instead of opening pages without permissions.
  if (!getCurrentWorkspacePermissionsOrNull()) throw new Error('The permissions could not be loaded');
}
