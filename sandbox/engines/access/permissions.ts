/*
 * Turns a team member's role id into permissions, with "owner" built in and other ids looked up
 * among the roles.
 */
import type { Employee } from '#sandbox/model/people.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { PERMISSION_IDS, type PermissionId } from '#src/accounts/wire.ts';

const ALL: readonly PermissionId[] = Object.values(PERMISSION_IDS).flat();

/** What a team member may do: the role's name and the permission ids it grants. */
export function grantsOf(
  tables: Tables,
  { roleId }: Employee,
): { role: string; permissions: readonly PermissionId[] } {
  if (roleId === 'owner') return { role: 'owner', permissions: ALL };
  // An id without a row grants an empty list, so `may` answers false instead of failing.
  const role = tables.roles.get(roleId);
  return role ? { role: role.name, permissions: role.permissions } : { role: 'none', permissions: [] };
}

export const may = (tables: Tables, employee: Employee, permission: PermissionId) =>
  grantsOf(tables, employee).permissions.includes(permission);
