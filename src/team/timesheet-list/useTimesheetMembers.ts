/*
 * Combines the signed-in person's permissions with the team list in the Redux store to find whose
 * timesheets can be edited.
 */
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { canBePaid } from '#src/team/wire.ts';

/** Those with timesheets that the signed-in person may add to and change. Whoever left lately comes last. */
export function useTimesheetMembers() {
  const { editOtherTeamMemberTimesheets, editOwnTimesheets } = usePermissions();
  const ownId = useSelector(employeeSelectors.getCurrentEmployee)?.id;
  // Without the permission for others, at most the person's own id passes, and while ownId is
  // undefined no id does.
  const mayEdit = (id: string) => editOtherTeamMemberTimesheets || (editOwnTimesheets && id === ownId);
  const team = useSelector(employeeSelectors.getEmployeeList);
  const now = useSelector(providerSelectors.providerMoment)();
  // Sorting compares only 0 for current with 1 for deleted, and it is stable, so the store's order
  // holds within both groups.
  return {
    seesAll: editOtherTeamMemberTimesheets,
    members: team
      .filter((person) => person.compensationAddons?.timesheetsEnabled && mayEdit(person.id))
      .filter((person) => canBePaid(person, now))
      .toSorted((a, b) => Number(Boolean(a.deletedAt)) - Number(Boolean(b.deletedAt))),
  };
}
