/*
 * Selects locations and their pictures from the tables. The list selectors share
 * `getLocationsFromSession`, which filters and sorts, and differ only in the options they pass or
 * in a further filter on its result.
 */
import type { Session } from '#src/core/store/Session.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { LocationImage } from './avatars.ts';
import { Location } from './Location.ts';
import { ORDER_BY_SORTING_ID } from './orderBySortingId.ts';
import { currentEmployeeOf } from './userAccountSelectors.ts';

/**
 * With no options, deleted locations are left out, those off the marketplace are kept, and
 * employees don't matter.
 */
interface LocationFilter {
  withDeleted?: boolean;
  withOffline?: boolean;
  /**
   * Drops locations whose `employees` are empty or not loaded.
   */
  filterWithoutEmployees?: boolean;
}

/** In the business's own order; locations without a place in it are left out. */
export const getLocationsFromSession = (
  session: Session,
  { withDeleted = false, withOffline = true, filterWithoutEmployees = false }: LocationFilter = {},
): Location[] =>
  session
    .all(Location)
    .filter(
      ({ sortingId, deletedAt, isOnline, employees }) =>
        Number.isFinite(sortingId) &&
        (withDeleted || !deletedAt) &&
        (withOffline || isOnline) &&
        (!filterWithoutEmployees || employees?.length),
    )
    .toSorted(ORDER_BY_SORTING_ID);

export const locationSelectors = wrapSelectors({
  getLocation: (session, id: string | null | undefined) => session.get(Location, id),
  // Keeps deleted locations, but still not those without a finite `sortingId`.
  getLocationList: (session) => getLocationsFromSession(session, { withDeleted: true }),
  getExistingLocationList: (session) => getLocationsFromSession(session),
  getOnlineLocationList: (session) => getLocationsFromSession(session, { withOffline: false }),
  /** Where the signed-in team member works. */
  getEmployeeLocationList: (session, filter: Pick<LocationFilter, 'filterWithoutEmployees'> = {}) => {
    // With no signed-in team member this is empty, so no location is returned rather than all of
    // them.
    const own = currentEmployeeOf(session)?.locations ?? [];
    return getLocationsFromSession(session, filter).filter(({ id }) => own.includes(id));
  },
  // Searches by `location`, because a picture's row has an id of its own.
  getLocationAvatar: (session, id: string) =>
    session.all(LocationImage).find(({ location }) => location === id),
});
