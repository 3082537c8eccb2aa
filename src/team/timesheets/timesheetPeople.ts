/*
 * Finds the names and pictures of the people that timesheets belong to. Both hooks look in the
 * store's team first and ask the service only for ids that aren't there. A single person can also
 * be looked up in another workspace, whereas a list always goes by the current team.
 */
import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { dataOf, nodesOf } from '#src/core/graphql/answers.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { appErrorHandler } from '#src/core/notices/reportAndToastError.ts';
import { __ } from '#src/team/texts.ts';
import {
  Timesheets_GetTimesheetEmployee,
  Timesheets_GetTimesheetListEmployees,
} from './timesheetPeople.graphql.ts';

/** The person's details, as far as known. */
export interface TimesheetPerson {
  firstName: string;
  lastName: string;
  appointmentColor?: string;
  avatar?: { fullUrl: string | null } | null;
}

const tellFailure = () => appErrorHandler({ toastMessage: __('Something went wrong.') });

/**
 * The owner of a timesheet. Current team members are already known; people who have left, or work in another workspace,
 * are loaded.
 */
export function useTimesheetEmployee(employeeId: string | undefined, otherProviderId?: string) {
  const team = useSelector(employeeSelectors.getEmployeeDict);
  // With another workspace's id the current team isn't consulted, even if it has this employee id.
  const known = otherProviderId || !employeeId ? undefined : team[employeeId];
  const question = employeeId && !known ? { id: employeeId, otherProviderId } : undefined;
  const { data } = useNewestRead(question, ({ id }) =>
    queryAnew(Timesheets_GetTimesheetEmployee, { id }, { __pid: otherProviderId })
      .then(dataOf)
      .then(({ employee }) => employee ?? undefined, tellFailure()),
  );
  return known ?? (data as TimesheetPerson | undefined);
}

/** By id, for a list. */
export function useTimesheetPeople(ids: readonly string[]): Readonly<Record<string, TimesheetPerson>> {
  const team = useSelector(employeeSelectors.getEmployeeDict);
  // Without duplicates and in a fixed order, the same people make the same question however the
  // list is sorted.
  const unknown = [...new Set(ids)].filter((id) => !team[id]).toSorted();
  const { lastData } = useNewestRead(unknown.length ? { ids: unknown } : undefined, (asked) =>
    queryAnew(Timesheets_GetTimesheetListEmployees, asked)
      .then(dataOf)
      .then(({ employees }) => nodesOf(employees), tellFailure()),
  );
  // `team` is spread last, so a current member's details win over loaded ones. The memo keeps the
  // same object until either source changes.
  return useMemo(
    () => ({ ...Object.fromEntries((lastData ?? []).map((person) => [person.id, person])), ...team }),
    [lastData, team],
  );
}
