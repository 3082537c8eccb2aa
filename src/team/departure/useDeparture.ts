/*
 * Loads what is known about the people who leave and works out what must be settled first. The
 * employee list is fetched alongside, but its result is dropped here because the rules read the
 * team from the store. Locations, appointment counts and team then decide which locations need a
 * replacement and how many appointments stay.
 */
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { fetchEmployeeV2List } from '#src/core/entities/employeesApi.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { GONE } from '#src/core/rest/refusalOf.ts';
import { appointments_employeeLocations } from './departure.graphql.ts';
import {
  getLocationsWithOnlyThese,
  hasLocationsWithoutAccess,
  needsAppointmentReassignment,
} from './departureRules.ts';

/** Always loads everything again, since nobody may be removed on the basis of old or missing data. */
async function readDeparture(ids: string) {
  // The ids come as one string, which stays equal between renders where a new array would not. A
  // single failed request fails the whole read.
  const [answers] = await Promise.all([
    Promise.all(
      ids.split(',').map((employeeId) => readOrThrow(appointments_employeeLocations, { employeeId })),
    ),
    fetchEmployeeV2List(),
  ]);
  return answers.map(({ employee }) => {
    // One missing person fails the read for all, so the totals can't silently leave somebody out.
    if (!employee) throw GONE;
    return employee;
  });
}

/** What has to be settled before these people can stop taking bookings. */
export function useDeparture(employeeIds: readonly string[]) {
  const team = useSelector(employeeSelectors.getEmployeeList);
  const ownLocationIds = useSelector(employeeSelectors.getCurrentEmployee)?.locations ?? [];
  const { allLocations } = usePermissions();
  const { data: leaving, error, retry, reload } = useNewestRead(employeeIds.join(), readDeparture);
  // Must stay below the hooks, which have to run on every render.
  if (!leaving) return { data: undefined, error, retry, reload };

  // Keying by id keeps a location once even if several of these people share it.
  const locations = [
    ...new Map(leaving.flatMap((one) => one.accessibleLocations).map((place) => [place.id, place])).values(),
  ];
  const locationIds = locations.map(({ id }) => id);
  const upcomingCount = leaving
    .flatMap((one) => one.upcomingAppointments)
    .reduce((sum, { count }) => sum + count, 0);
  const emptied = getLocationsWithOnlyThese(team, locationIds, employeeIds);
  // Without upcoming appointments nothing has to be filled, even where nobody bookable remains.
  const locationsToFill = needsAppointmentReassignment(upcomingCount, emptied)
    ? locations.filter(({ id }) => emptied.includes(id))
    : [];
  // With 3 appointments in Richmond, 2 in Marylebone and only Richmond to fill, 2 stay.
  const stayingCount = leaving
    .flatMap((one) => one.upcomingAppointments)
    .filter(({ locationId }) => !locationsToFill.some(({ id }) => id === locationId))
    .reduce((sum, { count }) => sum + count, 0);
  return {
    data: {
      isOutOfReach: !allLocations && hasLocationsWithoutAccess(locationIds, ownLocationIds),
      locationsToFill,
      /** How many appointments stay with them. */
      stayingCount,
      dataConnections: leaving.flatMap((one) => one.dataConnections),
    },
    error: undefined,
    retry,
    reload,
  };
}
