import { use } from 'react';
import type { PermissionKey } from '#src/accounts/access/permissionMap.ts';
import { PermissionsContext } from '#src/accounts/access/PermissionsContext.tsx';

/** Tells which permissions the signed-in person has. Nobody can give others. */
export function useHeldPermissions() {
  const permissions = use(PermissionsContext);
  return (id: string) => permissions[id.toLowerCase() as PermissionKey];
}
