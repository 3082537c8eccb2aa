/*
 * Reads closed dates from the tables. The list and the single lookup replace location ids with
 * location records, while the range lookup returns the stored records with plain ids, so callers
 * can't swap one result for the other.
 */
import { Location, teamNameOf } from '#src/core/entities/Location.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import type { Session } from '#src/core/store/Session.ts';
import { ClosedDate } from './ClosedDate.ts';

/** Adds the locations, under the names that the team uses. */
const withLocations = (session: Session, closedDate: ClosedDate) => ({
  ...closedDate,
  locations: session
    .many(Location, closedDate.locations)
    .map((location) => ({ ...location, name: teamNameOf(location) })),
});

/**
 * The range lookup includes both ends: a period from 2030-05-01 to 2030-05-03 is found for
 * 2030-05-03 to 2030-05-10. Dates are compared as text.
 */
export const closedDateSelectors = wrapSelectors({
  getClosedDateList: (session) =>
    session.all(ClosedDate).map((closedDate) => withLocations(session, closedDate)),
  getClosedDate: (session, id: string) => {
    const closedDate = session.get(ClosedDate, id);
    // An unknown id gives back the empty lookup result instead of failing on its locations.
    return closedDate && withLocations(session, closedDate);
  },
  /** The records that touch the days, for one location or for all. */
  getClosedDatesWithinRange: (session, locationId: string, dateFrom: string, dateTo: string) =>
    session
      .all(ClosedDate)
      .filter(
        ({ allLocations, locations, start, end }) =>
          (allLocations || locations.includes(locationId)) && start <= dateTo && end >= dateFrom,
      ),
});
