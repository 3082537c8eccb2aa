import { __ } from '#src/accounts/texts.ts';

interface HeldRole {
  roleId?: string | number | null;
  /** "owner", "none" or the name of a role of the business. */
  roleName?: string | null;
  providerRoles?: readonly { id: string | number; name: string }[];
}

/** What a person's role is called. Names that a business gave itself stay as they are. */
export function resolvePermissionRoleName({ roleId, roleName, providerRoles = [] }: HeldRole): string {
  const role = roleId && providerRoles.find(({ id }) => String(id) === String(roleId));
  if (role) return role.name;
  if (roleName?.toLowerCase() === 'owner') return __('Workspace owner');
  return !roleName || roleName.toLowerCase() === 'none' ? __('No access') : roleName;
}
