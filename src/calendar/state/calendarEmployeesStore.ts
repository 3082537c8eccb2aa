import { useMemo } from 'react';
import { create } from 'zustand';
import { getCurrentWorkspacePermissions } from '#src/accounts/access/workspacePermissions.ts';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import type { Employee } from '#src/core/entities/Employee.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { calendarSettingsStore } from './calendarSettingsStore.ts';
import { mirrorTables } from './mirrorTables.ts';

type FormerEmployee = Employee & { lastAppointmentOn: string };

interface CalendarEmployeesState {
  /** The team in the business's order, without people who have left. */
  employeesList: readonly Employee[];
  /** People who take no more bookings but still have some, once for each location. */
  formerList: readonly FormerEmployee[];
}

export const calendarEmployeesStore = create<CalendarEmployeesState>(() => ({
  employeesList: [],
  formerList: [],
}));

mirrorTables(employeeSelectors.getEmployeeList, (everybody) =>
  calendarEmployeesStore.setState({
    employeesList: everybody.filter(({ deletedAt }) => !deletedAt),
    formerList: everybody.flatMap((employee) =>
      (employee.lastAppointments ?? []).map(({ locationId, date }) => ({
        ...employee,
        locations: [locationId],
        lastAppointmentOn: date,
      })),
    ),
  }),
);

const isOnCalendar = ({ id }: Employee, allCalendars: boolean) =>
  allCalendars || id === calendarSettingsStore.getState().currentEmployeeId;

/** Who can have a column: the whole team, or only the signed-in person if they may not see all calendars. */
export function getCalendarEmployees(
  { employeesList }: CalendarEmployeesState,
  allCalendars = getCurrentWorkspacePermissions().all_calendars,
): Employee[] {
  return employeesList.filter(
    (employee) => employee.providesServices !== false && isOnCalendar(employee, allCalendars),
  );
}

/** Former team members who keep a column so that their appointments stay visible. They can't be booked. */
export const getFormerCalendarEmployees = (
  { formerList }: CalendarEmployeesState,
  allCalendars = getCurrentWorkspacePermissions().all_calendars,
) => formerList.filter((employee) => isOnCalendar(employee, allCalendars));

export function useCalendarEmployees(): Employee[] {
  const state = calendarEmployeesStore();
  const { allCalendars } = usePermissions();
  return useMemo(() => getCalendarEmployees(state, allCalendars), [state, allCalendars]);
}
