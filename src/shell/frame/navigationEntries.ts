/*
 * Turns the registered features into the sorted list of pages that the navigation shows.
 * `useNavigationEntries` drops features without a name, an icon or permission, and marks the page
 * that the current path belongs to. The route table gives the order and also the permissions for
 * features that declare none.
 */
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

/**
 * The slash keeps siblings apart: `/sales/7` is below `/sales`, but `/sales-tax` is not.
 */
const isBelow = (path: string, root: string) => path === root || path.startsWith(`${root}/`);

// Pages missing in the route table come last.
function placeOf(path: string) {
  // The first match wins: with `/a` before `/a/b` in the table, the path `/a/b` gets the place of
  // `/a`.
  const place = ROUTE_PERMISSION_LIST.findIndex(({ route }) => isBelow(path, route));
  return place < 0 ? ROUTE_PERMISSION_LIST.length : place;
}

export const byRouteTable = (a: string, b: string) => placeOf(a) - placeOf(b);

/** The permissions that the page requires, or else those of its area. */
export function mayOpen(permissions: PermissionMap, path: string, own?: FeatureModule['access']) {
  // A page with neither its own permissions nor a place in the table is open to everyone, because
  // the index past the end finds no `access`.
  const access = own ?? ROUTE_PERMISSION_LIST[placeOf(path)]?.access;
  return !access || hasPermissions(permissions, access as PermissionDemand);
}

/** The registered pages with a name and an icon that this person may open. */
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
  // Sorting is stable, so pages with the same place stay in the order of the registry.
  return entries.toSorted((a, b) => byRouteTable(a.path, b.path));
}
