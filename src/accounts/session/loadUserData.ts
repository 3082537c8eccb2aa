import { isScreenLocked, takeSessionState } from '#src/accounts/pin-switching/pinSession.ts';
import { loadAreas } from '#src/core/registry/areas.ts';
import { importWithRetry } from '#src/core/registry/importWithRetry.ts';
import { orLoadAnew } from '#src/core/registry/loadAnew.ts';
import { getCurrentWorkspaceId } from '#src/core/session/currentWorkspace.ts';
import { featureAnnouncementsStore } from '#src/core/session/featureAnnouncementsStore.ts';
import { dropAfterReset } from '#src/core/store/dataEpoch.ts';
import { readSession } from './sessionApi.ts';

const readings = new Set<() => Promise<unknown>>();

/** For an area's module.ts: what is read of the business before its first page is drawn. */
export const beforeFirstPage = (read: () => Promise<unknown>) => void readings.add(read);

/** What every page may count on: who is signed in and what they may do, the business, its team and its locations. */
export async function loadUserData(): Promise<void> {
  const { data } = await readSession();
  takeSessionState(data.attributes?.pinSwitching ?? null);
  if (isScreenLocked()) return;
  featureAnnouncementsStore.setFeatureAnnouncements(data.attributes?.featureAnnouncements ?? []);
  // The areas' records have their tables before any is read.
  await dropAfterReset(orLoadAnew(importWithRetry(loadAreas)));
  // Somebody who has just signed up, or has left every business, has an account and nothing more.
  if (getCurrentWorkspaceId()) await Promise.all([...readings].map((read) => read()));
}
