import { PERMISSION_ROLES, type PermissionRole } from '#src/accounts/wire.ts';

/** Custom roles, which the business has named itself, count as the middle one. */
export const normalizeRole = (role: string): PermissionRole =>
  PERMISSION_ROLES.find((known) => known === role.toLowerCase()) ?? 'medium';

type Role = string | null | undefined;

export const isOwnerRole = (role: Role) => role === 'owner';
export const isNoneRole = (role: Role) => role === 'none';
export const isLimitedRole = (role: Role) => Boolean(role) && !isOwnerRole(role) && !isNoneRole(role);
