import { use } from 'react';
import {
  hasPermissions,
  type PermissionDemand,
  type PermissionMap,
} from '#src/accounts/access/permissionMap.ts';
import { PermissionsContext } from '#src/accounts/access/PermissionsContext.tsx';
import { ROUTE_PERMISSION_LIST } from '#src/accounts/access/routeTable.ts';
import { type FeatureModule, moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';

export interface NavigationEntry {
  path: string;
  label: string;
  icon: NonNullable<FeatureModule['navigationIcon']>;
  isActive: boolean;
  badgeValue?: number;
}

const isBelow = (path: string, root: string) => path === root || path.startsWith(`${root}/`);

// What the route table doesn't know comes last.
function placeOf(path: string) {
  const place = ROUTE_PERMISSION_LIST.findIndex(({ route }) => isBelow(path, route));
  return place < 0 ? ROUTE_PERMISSION_LIST.length : place;
}

export const byRouteTable = (a: string, b: string) => placeOf(a) - placeOf(b);

/** By the page's own demand, else by that of its area. */
export function mayOpen(permissions: PermissionMap, path: string, own?: FeatureModule['access']) {
  const access = own ?? ROUTE_PERMISSION_LIST[placeOf(path)]?.access;
  return !access || hasPermissions(permissions, access as PermissionDemand);
}

/** The pages that have signed in with a name and an icon, as far as this person may open them. */
export function useNavigationEntries(): readonly NavigationEntry[] {
  const permissions = use(PermissionsContext);
  const pathname = useLocationValue((location) => location.pathname);

  const entries = moduleRegistry.getFeatures().flatMap((feature) => {
    const { ROOT_URL = '', name, navigationIcon, activeNavigationIcon = navigationIcon } = feature;
    if (!name || !navigationIcon) return [];
    const path = fillPattern(ROOT_URL);
    if (!mayOpen(permissions, path, feature.access)) return [];
    const isActive = isBelow(pathname, path);
    return [{ path, label: name(), icon: isActive ? activeNavigationIcon! : navigationIcon, isActive }];
  });
  return entries.toSorted((a, b) => byRouteTable(a.path, b.path));
}
