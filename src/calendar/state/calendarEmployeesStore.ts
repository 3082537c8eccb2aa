import { useMemo } from 'react';
import { create } from 'zustand';
import { getCurrentWorkspacePermissions } from '#src/accounts/access/workspacePermissions.ts';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import type { Employee } from '#src/core/entities/Employee.ts';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { calendarSettingsStore } from './calendarSettingsStore.ts';
import { mirrorTables } from './mirrorTables.ts';

interface CalendarEmployeesState {
  /** The team in the business's order, without those who have left. */
  employeesList: readonly Employee[];
}

export const calendarEmployeesStore = create<CalendarEmployeesState>(() => ({ employeesList: [] }));

mirrorTables(employeeSelectors.getEmployeeList, (everybody) =>
  calendarEmployeesStore.setState({ employeesList: everybody.filter(({ deletedAt }) => !deletedAt) }),
);

/** Who can have a column: the whole team, or only oneself without the right to see all calendars. */
export function getCalendarEmployees(
  { employeesList }: CalendarEmployeesState,
  allCalendars = getCurrentWorkspacePermissions().all_calendars,
): Employee[] {
  const { currentEmployeeId } = calendarSettingsStore.getState();
  return employeesList.filter(
    ({ id, providesServices }) => providesServices !== false && (allCalendars || id === currentEmployeeId),
  );
}

export function useCalendarEmployees(): Employee[] {
  const state = calendarEmployeesStore();
  const { allCalendars } = usePermissions();
  return useMemo(() => getCalendarEmployees(state, allCalendars), [state, allCalendars]);
}
