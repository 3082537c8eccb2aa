import { preloadCatalogFacts } from '#src/accounts/access/CatalogContext.tsx';
import { refreshUserAccountAvatar } from '#src/accounts/access/userAccountActions.ts';
import {
  getCurrentWorkspacePermissionsOrNull,
  loadWorkspacePermissions,
} from '#src/accounts/access/workspacePermissions.ts';
import { isScreenLocked, takeSessionState } from '#src/accounts/pin-switching/pinSession.ts';
import { readEmployeeList } from '#src/core/entities/employeesApi.ts';
import { readLocationList } from '#src/core/entities/locationsApi.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import type { ApiRequestError } from '#src/core/rest/ApiRequestError.ts';
import { getCurrentWorkspaceId } from '#src/core/session/currentWorkspace.ts';
import { featureAnnouncementsStore } from '#src/core/session/featureAnnouncementsStore.ts';
import { store } from '#src/core/store/store.ts';
import { readSession } from './sessionApi.ts';

// Somebody without any access still has to reach the list of their workspaces.
function leaveOutForbidden(error: ApiRequestError) {
  if (error.status !== 403) throw error;
}

/** What every page may count on: who is signed in and what they may do, the business, its team and its locations. */
export async function loadUserData(): Promise<void> {
  const { data } = await readSession();
  takeSessionState(data.attributes?.pinSwitching ?? null);
  if (isScreenLocked()) return;
  featureAnnouncementsStore.setFeatureAnnouncements(data.attributes?.featureAnnouncements ?? []);
  // Somebody who has just signed up, or has left every business, has an account and nothing more.
  if (!getCurrentWorkspaceId()) return;

  const workspaces = userAccountSelectors.getUserAccountWorkspaces(store.getState()) ?? [];
  preloadCatalogFacts();
  void refreshUserAccountAvatar();
  await Promise.all([
    loadWorkspacePermissions(workspaces.map(({ providerId }) => providerId)),
    readEmployeeList().catch(leaveOutForbidden),
    readLocationList().catch(leaveOutForbidden),
  ]);
  if (!getCurrentWorkspacePermissionsOrNull()) throw new Error('The permissions could not be loaded');
}
