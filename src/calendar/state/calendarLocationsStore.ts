/*
 * Keeps the ids and names of the business's locations, mirrored from the central tables, and works
 * out which of them the signed-in person may open. `fetch` doesn't write the list itself: the
 * answer reaches the tables, and the mirror copies it here. The pending or recent request lives in
 * the same store, so that callers can share it.
 */
import { useMemo } from 'react';
import { create } from 'zustand';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { getCurrentWorkspacePermissions } from '#src/accounts/access/workspacePermissions.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { readLocationList } from '#src/core/entities/locationsApi.ts';
import { onDataReset } from '#src/core/store/dataEpoch.ts';
import { calendarSettingsStore } from './calendarSettingsStore.ts';
import { mirrorTables } from './mirrorTables.ts';

interface CalendarLocation {
  id: string;
  name: string;
}

interface CalendarLocationsState {
  /** In the business's order, without permanently closed locations. */
  locations: readonly CalendarLocation[];
  /**
   * `fetchedAt` is when the request began, in epoch milliseconds, not when it was answered.
   */
  request: { fetchedAt: number; request: Promise<Pick<CalendarLocationsState, 'locations'>> } | null;
  cacheVersion: number;
}

const REQUEST_SHARED_FOR = 10_000;

const store = create<CalendarLocationsState>(() => ({ locations: [], request: null, cacheVersion: 0 }));
const { getState: get, setState: set } = store;

const dropRequest = () => set({ request: null });
// After a reset, the next `fetch` must ask again instead of sharing an answer from before it.
onDataReset(dropRequest);

mirrorTables(locationSelectors.getExistingLocationList, (locations) =>
  set({ locations: locations.map(({ id, name }) => ({ id, name })) }),
);

function clearExpiredRequest(maximumAge = REQUEST_SHARED_FOR) {
  const { request } = get();
  // The limit itself counts as expired: a request begun at 5,000 is shared until 14,999 and
  // dropped at 15,000.
  if (request && request.fetchedAt <= Date.now() - maximumAge) dropRequest();
}

export const calendarLocationsStore = Object.assign(store, {
  clearExpiredRequest,

  /** Refreshes the locations. Calls within ten seconds share the answer. */
  fetch() {
    clearExpiredRequest();
    const known = get().request;
    if (known) return known.request;
    // The answer is written to the tables, which this store follows.
    const request = readLocationList().then(() => ({ locations: get().locations }));
    // Stored while still pending, so a second call made before the answer joins this request.
    set({ request: { fetchedAt: Date.now(), request } });
    return request;
  },

  // The list stays in place; only the request is forgotten, and the higher version lets
  // subscribers notice.
  invalidateCache: () => set({ request: null, cacheVersion: get().cacheVersion + 1 }),
});

/** The locations whose calendar the signed-in person may open. */
export function getAccessibleLocations(
  { locations }: Pick<CalendarLocationsState, 'locations'>,
  allLocations = getCurrentWorkspacePermissions().all_locations,
): readonly CalendarLocation[] {
  if (allLocations) return locations;
  // Until the person's own locations are known, this gives an empty list and not the full one.
  const own = calendarSettingsStore.getState().currentEmployeeLocationIds ?? [];
  return locations.filter(({ id }) => own.includes(id));
}

export const getFirstAccessibleLocationId = (
  ...state: Parameters<typeof getAccessibleLocations>
): string | undefined => getAccessibleLocations(...state)[0]?.id;

export function useAccessibleLocations(): readonly CalendarLocation[] {
  // Selecting just the list spares views a new render when only `request` or `cacheVersion`
  // changes.
  const locations = store((state) => state.locations);
  const { allLocations } = usePermissions();
  return useMemo(() => getAccessibleLocations({ locations }, allLocations), [locations, allLocations]);
}
