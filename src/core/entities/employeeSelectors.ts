import type { Session } from '#src/core/store/Session.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { Employee } from './Employee.ts';
import { ORDER_BY_SORTING_ID } from './orderBySortingId.ts';
import { currentEmployeeOf } from './userAccountSelectors.ts';

const employeesOf = (session: Session) => session.all(Employee).toSorted(ORDER_BY_SORTING_ID);

const employeesAt = (session: Session, locationId: string) =>
  employeesOf(session).filter(({ locations, deletedAt }) => !deletedAt && locations.includes(locationId));

export const employeeSelectors = wrapSelectors({
  getEmployee: (session, id: string | null | undefined) => session.get(Employee, id),
  /** Includes people who have left. */
  getEmployeeList: employeesOf,
  /** For lists to choose from: only the current team. */
  getPresentEmployeeList: (session) => employeesOf(session).filter(({ deletedAt }) => !deletedAt),
  /** By id, archived ones included. */
  getEmployeeDict: (session): Readonly<Record<string, Employee>> =>
    Object.fromEntries(session.all(Employee).map((employee) => [employee.id, employee])),
  getCurrentEmployee: currentEmployeeOf,
  getEmployeeListForLocation: employeesAt,
  /** Who can have done something there on a day: nobody before their first one. */
  getEmployeeListForLocationOn: (session, locationId: string, day: string) =>
    employeesAt(session, locationId).filter(({ employmentStartDate: first }) => !first || first <= day),
  getBookableEmployeeListForLocation: (session, locationId: string) =>
    employeesAt(session, locationId).filter(({ providesServices }) => providesServices),
  /** Who provides each of the services, by id. */
  getEmployeesProvidingServicesDict: (
    session,
    serviceIds: readonly string[],
  ): Readonly<Record<string, string[]>> => {
    const team = employeesOf(session).filter(({ deletedAt }) => !deletedAt);
    const providersOf = (serviceId: string) =>
      team.filter(({ services }) => services.includes(serviceId)).map(({ id }) => id);
    return Object.fromEntries(serviceIds.map((id) => [id, providersOf(id)]));
  },
});
