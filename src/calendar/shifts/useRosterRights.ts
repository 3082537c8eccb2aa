import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';

/** Whose shifts and time off the signed-in person can see in the roster, and whose they can change. */
export function useRosterRights() {
  const { roster, rosterManageOwn, rosterSeeOwn } = usePermissions();
  const ownId = useSelector(employeeSelectors.getCurrentEmployee)?.id;
  return {
    ownId,
    level: roster ? 'manage_all' : rosterManageOwn ? 'manage_own' : rosterSeeOwn ? 'see_own' : 'none',
    mayEdit: (employeeId?: string) => roster || (rosterManageOwn && employeeId === ownId),
    maySee: (employeeId: string) => roster || ((rosterManageOwn || rosterSeeOwn) && employeeId === ownId),
  };
}
