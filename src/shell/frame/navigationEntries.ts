import { use } from 'react';
import { hasPermissions, type PermissionDemand } from '#src/accounts/access/permissionMap.ts';
import { PermissionsContext } from '#src/accounts/access/PermissionsContext.tsx';
import { ROUTE_PATHS, ROUTE_PERMISSION_LIST } from '#src/accounts/access/routeTable.ts';
import { type FeatureModule, moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';

export interface NavigationEntry {
  path: string;
  label: string;
  icon: NonNullable<FeatureModule['navigationIcon']>;
  isActive: boolean;
}

const isBelow = (path: string, root: string) => path === root || path.startsWith(`${root}/`);

/** The pages that have signed in with a name and an icon, as far as this person may open them. */
export function useNavigationEntries(): readonly NavigationEntry[] {
  const permissions = use(PermissionsContext);
  const pathname = useLocationValue((location) => location.pathname);

  const entries = moduleRegistry.getFeatures().flatMap((feature) => {
    const { ROOT_URL = '', name, navigationIcon, activeNavigationIcon = navigationIcon } = feature;
    if (!name || !navigationIcon) return [];
    const path = fillPattern(ROOT_URL);
    const place = ROOT_PLACES.findIndex((route) => isBelow(path, route));
    const access = feature.access ?? ROUTE_PERMISSION_LIST[place]?.access;
    if (access && !hasPermissions(permissions, access as PermissionDemand)) return [];
    const isActive = isBelow(pathname, path);
    const icon = isActive ? activeNavigationIcon! : navigationIcon;
    return [{ place, path, label: name(), icon, isActive }];
  });
  // What the route table doesn't know comes last.
  const inTable = entries.filter(({ place }) => place >= 0).toSorted((a, b) => a.place - b.place);
  return [...inTable, ...entries.filter(({ place }) => place < 0)];
}

const ROOT_PLACES = ROUTE_PERMISSION_LIST.map(({ route }) => route);

/** The pages that stand in the bar of a phone rather than in its menu. */
export const IN_PHONE_BAR: readonly [string, string, string] = [
  ROUTE_PATHS.CALENDAR,
  ROUTE_PATHS.CLIENTS,
  ROUTE_PATHS.SALES,
];
