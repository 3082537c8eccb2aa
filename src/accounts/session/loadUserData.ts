import { isScreenLocked, takeSessionState } from '#src/accounts/pin-switching/pinSession.ts';
import { loadAreas } from '#src/core/registry/areas.ts';
import { importWithRetry } from '#src/core/registry/importWithRetry.ts';
import { orLoadAnew } from '#src/core/registry/loadAnew.ts';
import { getCurrentWorkspaceId } from '#src/core/session/currentWorkspace.ts';
import { featureAnnouncementsStore } from '#src/core/session/featureAnnouncementsStore.ts';
import { dropAfterReset } from '#src/core/store/dataEpoch.ts';
import { loadWorkplace } from './loadWorkplace.ts';
import { readSession } from './sessionApi.ts';

/** The data that every page needs: who is signed in, their permissions, the business, its team and its locations. */
export async function loadUserData(): Promise<void> {
  const { data } = await readSession();
  takeSessionState(data.attributes?.pinSwitching ?? null);
  if (isScreenLocked()) return;
  featureAnnouncementsStore.setFeatureAnnouncements(data.attributes?.featureAnnouncements ?? []);
  await Promise.all([
    // Requested first, so that the answers arrive while the areas' code is evaluated. Somebody who has just signed up,
    // or has left every business, has only an account.
    getCurrentWorkspaceId() && loadWorkplace(),
    dropAfterReset(orLoadAnew(importWithRetry(loadAreas))),
  ]);
}
