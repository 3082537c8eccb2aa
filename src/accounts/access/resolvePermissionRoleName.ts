import { __ } from '#src/accounts/texts.ts';

interface HeldRole {
  roleId?: string | number | null;
  /** "owner", "none" or the name of a role of the business. */
  roleName?: string | null;
  providerRoles?: readonly { id: string | number; name: string }[];
}

/** The name of a person's role. Names of custom roles aren't translated. */
export function resolvePermissionRoleName({ roleId, roleName, providerRoles = [] }: HeldRole): string {
  const role = roleId && providerRoles.find(({ id }) => String(id) === String(roleId));
  if (role) return role.name;
  if (roleName?.toLowerCase() === 'owner') return __('Workspace owner');
  return !roleName || roleName.toLowerCase() === 'none' ? __('No access') : roleName;
}
