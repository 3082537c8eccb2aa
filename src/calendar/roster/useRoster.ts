/*
 * Turns the address into everything the roster shows. Query values are matched against the
 * locations and team members the user may see, with fallbacks for missing or unknown ones, and the
 * outcome decides which pairs of employee and location become rows. The week of these rows is then
 * loaded, and sorting by shifts or hours comes last because it needs the loaded totals. Changes
 * travel the other way, through setRosterQuery into the address.
 */
import { useSelector } from 'react-redux';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useRouterLocation } from '#src/core/routing/useRouterLocation.ts';
import { getCalendarDays, getFirstDayInView } from '#src/calendar/rules/calendarDays.ts';
import { useDayOrToday } from '#src/calendar/shifts/dayAndTimeFields.tsx';
import { useRosterRights } from '#src/calendar/shifts/useRosterRights.ts';
import { useAccessibleLocations } from '#src/calendar/state/calendarLocationsStore.ts';
import { useLocationEntries } from '#src/shared-ui/pickers/LocationPicker.tsx';
import {
  rosterSortLabels,
  type RosterVariant,
  sortLocations,
  sortRowsByMetric,
  sortTeamMemberIds,
} from './rosterSorting.ts';
import { type RosterPlace, type RosterRow, rowIdOf, useRosterWeek } from './rosterWeek.ts';

type RosterQuery = Partial<Record<'locationId' | 'variant' | 'teamMemberId' | 'date' | 'sort', string>>;

/**
 * Takes just the parameters to change; the rest of the query is kept.
 */
export const setRosterQuery = (queryParams: RosterQuery) =>
  redirectTo(window.location.pathname, { keepQueryParams: true, queryParams });

function useRosterQueryParams(): RosterQuery {
  const query = Object.fromEntries(new URLSearchParams(useRouterLocation().search));
  // Both spellings of the location are accepted. The spread comes second, so `locationId` wins if
  // the address has both.
  return { locationId: query['location-id'], ...query };
}

/** What the address asks for, and its rows. */
export function useRoster() {
  const query = useRosterQueryParams();
  const { maySee, ownId } = useRosterRights();
  const employees = useSelector(employeeSelectors.getEmployeeDict);
  const team = useSelector(employeeSelectors.getPresentEmployeeList).filter(({ id }) => maySee(id));
  const locations = useLocationEntries({ locations: useAccessibleLocations() });
  const weekStart = useSelector(providerSelectors.getProviderFirstDayOfWeekIndex);
  const date = useDayOrToday(query.date);
  const { dates } = getCalendarDays(getFirstDayInView(date, 'week', weekStart), 7);

  // Any other value, including none, means the location view.
  const variant: RosterVariant = query.variant === 'team-member' ? 'team-member' : 'location';
  const location = locations.find(({ id }) => id === query.locationId) ?? locations[0];
  // The user's own id is tried just when the address names nobody. An unknown id goes straight to
  // the first of the team.
  const member = team.find(({ id }) => id === (query.teamMemberId ?? ownId)) ?? team[0];
  const sorts = rosterSortLabels(variant);
  // A sort that belongs to the other variant isn't in the list, so after a switch of view it falls
  // back to the first entry.
  const sort = sorts.find(({ key }) => key === query.sort) ?? sorts[0]!;

  // One side is a whole list and the other a single item, so one loop can build the pairs for both
  // views. Either side may contain undefined, which the next step drops.
  const [people, sites] =
    variant === 'location'
      ? [
          sortTeamMemberIds(
            team.map(({ id }) => id),
            employees,
            sort.key,
          ).map((id) => employees[id]),
          [location],
        ]
      : [[member], sortLocations(locations, sort.key)];
  const places = people.flatMap((employee) =>
    sites.flatMap((site): RosterPlace[] =>
      site && employee?.locations.includes(site.id) ? [{ employee, location: site }] : [],
    ),
  );

  const { weeks, error, retry } = useRosterWeek(places, dates);
  // Stays undefined until a week has loaded, so callers can tell loading from an empty roster.
  // Each place has its week here, because the hook returns weeks just for the key made from these
  // same places.
  const rows =
    weeks &&
    places.map((place): RosterRow => ({
      ...place,
      ...weeks.get(rowIdOf(place.employee.id, place.location.id))!,
    }));
  return {
    variant,
    date,
    dates,
    locations,
    location,
    team,
    member,
    sorts,
    sort,
    rows: rows && sortRowsByMetric(rows, sort.key),
    error,
    retry,
  };
}

export type Roster = ReturnType<typeof useRoster>;
