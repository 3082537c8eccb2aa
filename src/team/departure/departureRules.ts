import type { Employee } from '#src/core/entities/Employee.ts';

/** Whether somebody is assigned to a location that the signed-in person may not manage. */
export const hasLocationsWithoutAccess = (
  assignedIds: readonly string[] | undefined,
  accessibleIds: readonly string[],
) => (assignedIds ?? []).some((id) => !accessibleIds.includes(id));

type Colleague = Pick<Employee, 'id' | 'deletedAt' | 'providesServices' | 'locations'>;

export const takesBookings = ({ deletedAt, providesServices }: Colleague) => !deletedAt && providesServices;

/** The locations where nobody but these can be booked. */
export const getLocationsWithOnlyThese = (
  team: readonly Colleague[],
  locationIds: readonly string[] | undefined,
  employeeIds: readonly string[],
) =>
  (locationIds ?? []).filter((locationId) => {
    const bookable = team.filter((one) => takesBookings(one) && one.locations.includes(locationId));
    return bookable.length > 0 && bookable.every(({ id }) => employeeIds.includes(id));
  });

export const needsAppointmentReassignment = (
  upcomingCount: number,
  locationsWithOnlyThese: readonly string[],
) => upcomingCount > 0 && locationsWithOnlyThese.length > 0;
