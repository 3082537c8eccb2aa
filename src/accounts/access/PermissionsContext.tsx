/*
 * Hands the permissions of the active workspace down the tree, together with the routes computed
 * from them. PermissionsProvider reads the store and the catalog facts and fills two contexts; the
 * hooks read those, and without a provider they see no permissions. It must stand inside the
 * catalog's provider, or the routes are computed with null for the catalog.
 */
import { createContext, type ReactNode, use, useMemo } from 'react';
import { useActiveWorkspace } from '#src/core/session/currentWorkspace.ts';
import { useCatalogContext } from './CatalogContext.tsx';
import { ALL_PERMISSION_KEYS, namePermissions, NO_PERMISSIONS } from './permissionMap.ts';
import { type AccessKey, computeDefaultRoute, getRouteAccess } from './routeTable.ts';
import { workspacePermissionsStore } from './workspacePermissions.ts';

export const PermissionsContext = createContext(NO_PERMISSIONS);
export const DefaultRouteContext = createContext(computeDefaultRoute(NO_PERMISSIONS, null));

/** Provides the person's permissions in the current workspace, and the first page that follows from them. */
export function PermissionsProvider({ children }: { children: ReactNode }) {
  const { activeProvider = '' } = useActiveWorkspace();
  // The fallback must be NO_PERMISSIONS itself, as PermissionGate compares by identity to choose
  // between the loader and the refusal.
  const permissions = workspacePermissionsStore(
    ({ workspaces }) => workspaces[activeProvider]?.permissions ?? NO_PERMISSIONS,
  );
  const catalog = useCatalogContext();
  const routes = useMemo(() => computeDefaultRoute(permissions, catalog), [permissions, catalog]);
  return (
    <PermissionsContext value={permissions}>
      <DefaultRouteContext value={routes}>{children}</DefaultRouteContext>
    </PermissionsContext>
  );
}

/** Every permission by its name: `const { allCalendars } = usePermissions();` */
export function usePermissions() {
  const permissions = use(PermissionsContext);
  return useMemo(() => namePermissions(permissions, ALL_PERMISSION_KEYS), [permissions]);
}

export const useDefaultRoute = () => use(DefaultRouteContext);

/** For a page's root: `<PermissionGate {...useRouteAccess('CALENDAR')} withPlaceholder>`. */
export const useRouteAccess = (key: AccessKey) => getRouteAccess(key);
