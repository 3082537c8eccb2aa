/*
 * Works out an employee's permission role from their roleId and the loaded roles. `hasNoAccess`
 * ignores those roles, so it doesn't change as they load; `heldRole` is undefined until a role
 * with that id is found.
 */
import { isOwnerRole } from '#src/accounts/access/permissionRoles.ts';
import { resolvePermissionRoleName } from '#src/accounts/access/resolvePermissionRoleName.ts';
import type { Employee } from '#src/core/entities/Employee.ts';
import { usePermissionRoles } from '#src/team/roles/permissionRoles.ts';

export function useTeamMemberPermissionRole({ roleId, role }: Pick<Employee, 'roleId' | 'role'>) {
  const { permissionRoles } = usePermissionRoles();
  return {
    hasNoAccess: !roleId && !isOwnerRole(role),
    permissionRoleName: resolvePermissionRoleName({ roleId, roleName: role, providerRoles: permissionRoles }),
    heldRole: permissionRoles.find(({ id }) => id === roleId),
  };
}
