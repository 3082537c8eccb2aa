import { type ReactNode, use } from 'react';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { NoPermissionPage } from './NoPermissionPage.tsx';
import {
  hasPermissions,
  type NamedPermissions,
  namePermissions,
  NO_PERMISSIONS,
  type PermissionDemand,
  type PermissionKey,
} from './permissionMap.ts';
import { PermissionsContext } from './PermissionsContext.tsx';

interface PermissionGateProps<Key extends PermissionKey> extends PermissionDemand {
  keys: Key | readonly Key[];
  /** For a page: shows a loader, or says which permission is missing. */
  withPlaceholder?: boolean;
  /** A function is always called, and receives which of the permissions the person has, by their camel-case names. */
  children: ReactNode | ((held: NamedPermissions<Key>) => ReactNode);
}

/** Shows its content only to people with the permissions: `<PermissionGate keys="all_calendars">…</PermissionGate>`. */
export function PermissionGate<Key extends PermissionKey>({
  keys,
  any,
  withPlaceholder = false,
  children,
}: PermissionGateProps<Key>) {
  const permissions = use(PermissionsContext);
  if (typeof children === 'function') {
    return children(namePermissions(permissions, typeof keys === 'string' ? [keys] : keys));
  }
  if (hasPermissions(permissions, { keys, any })) return children;
  if (!withPlaceholder) return null;
  return permissions === NO_PERMISSIONS ? <PageSpinner /> : <NoPermissionPage />;
}
