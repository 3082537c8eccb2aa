import { useMemo } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { getCurrentWorkspacePermissions } from '#src/accounts/access/workspacePermissions.ts';
import { ORDER_BY_SORTING_ID } from '#src/core/entities/orderBySortingId.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { createResettableStore } from '#src/core/store/createResettableStore.ts';

/** A room, chair or device that can be booked. */
export interface CalendarResource {
  id: string;
  name: string;
  sortingId: number | null;
  locationId: string;
  /** "DELETED" on one that no longer exists. */
  state?: string;
  color?: string;
  resourceType?: { id: string; name?: string; icon?: string };
}

interface ResourcesState {
  resourcesList: readonly CalendarResource[];
  resourcesDict: Readonly<Record<string, CalendarResource>>;
  /** The locations whose resources have loaded, including those that have none. */
  knownLocationIds: readonly string[];
}

/** The resources of the whole business, as far as its calendars have been opened. */
export const resourcesStore = createResettableStore(
  (): ResourcesState => ({ resourcesList: [], resourcesDict: {}, knownLocationIds: [] }),
  ({ get, set }) => ({
    /** An answer only replaces the resources of its own location, however late it arrives. */
    setLocationResources(locationId: string, resources: readonly CalendarResource[]) {
      const { resourcesList, knownLocationIds } = get();
      const [known = [], others = []] = [true, false].map((isHere) =>
        resourcesList.filter((resource) => (resource.locationId === locationId) === isHere),
      );
      if (knownLocationIds.includes(locationId) && deepEqual(known, resources)) return;
      const all = [...others, ...resources].toSorted(ORDER_BY_SORTING_ID);
      set({
        resourcesList: all,
        resourcesDict: Object.fromEntries(all.map((resource) => [resource.id, resource])),
        knownLocationIds: [...new Set([...knownLocationIds, locationId])],
      });
    },
  }),
);

/** The resources that can have a column: none without the right to see all calendars. */
export const getCalendarResources = (
  { resourcesList }: Pick<ResourcesState, 'resourcesList'>,
  allCalendars = getCurrentWorkspacePermissions().all_calendars,
): readonly CalendarResource[] => (allCalendars ? resourcesList : []);

export function useCalendarResources(): readonly CalendarResource[] {
  const state = resourcesStore();
  const { allCalendars } = usePermissions();
  return useMemo(() => getCalendarResources(state, allCalendars), [state, allCalendars]);
}
