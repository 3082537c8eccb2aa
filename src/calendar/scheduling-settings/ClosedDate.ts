import { Location, teamNameOf } from '#src/core/entities/Location.ts';
import { ApiModel, relation } from '#src/core/store/ApiModel.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import type { Session } from '#src/core/store/Session.ts';

/** Days on which the business, or some of its locations, stay closed; both ends included. */
export interface ClosedDate {
  id: string;
  /** "2026-12-25" */
  start: string;
  end: string;
  description: string;
  allLocations: boolean;
  locations: readonly string[];
}

export const ClosedDate = new ApiModel<ClosedDate>({
  modelName: 'ClosedDate',
  jsonApiType: 'closed-dates',
  fields: { locations: relation('locations') },
});

/** Adds the locations, under the names that the team uses. */
const withLocations = (session: Session, closedDate: ClosedDate) => ({
  ...closedDate,
  locations: session
    .many(Location, closedDate.locations)
    .map((location) => ({ ...location, name: teamNameOf(location) })),
});

export const closedDateSelectors = wrapSelectors({
  getClosedDateList: (session) =>
    session.all(ClosedDate).map((closedDate) => withLocations(session, closedDate)),
  getClosedDate: (session, id: string) => {
    const closedDate = session.get(ClosedDate, id);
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
