import { RESERVED_ROLE_NAMES } from '#src/accounts/wire.ts';

export const ROLE_NAME_MAX_LENGTH = 50;

/** An entry for lists of roles in which a person can also have none. */
export const NO_ACCESS_ROLE = { id: 'none', name: 'none', permissions: [] };

const keyOf = (name: string) => name.trim().toLowerCase();

export const isReservedRole = ({ name }: { name: string }) =>
  RESERVED_ROLE_NAMES.some((reserved) => reserved === keyOf(name));

/** Whether another role has this name, ignoring case and surrounding spaces. */
export const isRoleNameTaken = (
  name: string,
  roles: readonly { id: string; name: string }[],
  ownId?: string,
) => isReservedRole({ name }) || roles.some((role) => role.id !== ownId && keyOf(role.name) === keyOf(name));
