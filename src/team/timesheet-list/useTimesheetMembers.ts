import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';

/** The team members with timesheets that the signed-in person may add to and change. */
export function useTimesheetMembers() {
  const { editOtherTeamMemberTimesheets, editOwnTimesheets } = usePermissions();
  const ownId = useSelector(employeeSelectors.getCurrentEmployee)?.id;
  const mayEdit = (id: string) => editOtherTeamMemberTimesheets || (editOwnTimesheets && id === ownId);
  const team = useSelector(employeeSelectors.getPresentEmployeeList);
  return {
    seesAll: editOtherTeamMemberTimesheets,
    members: team.filter(
      ({ id, compensationAddons }) => compensationAddons?.timesheetsEnabled && mayEdit(id),
    ),
  };
}
