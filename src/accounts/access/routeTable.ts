import { USER_ACCOUNT_PATHS } from '#src/accounts/paths.ts';
import { PERMISSION_IDS } from '#src/accounts/wire.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import type { CatalogFacts } from './CatalogContext.tsx';
import {
  hasPermissions,
  PERMISSION_KEYS,
  type PermissionDemand,
  type PermissionKey,
  type PermissionMap,
} from './permissionMap.ts';

/** The main pages in the order of the navigation, which is also the order of preference for the first page. */
export const ROUTE_PATHS = {
  CALENDAR: '/calendar',
  SALES: '/sales',
  CLIENTS: '/clients',
  CATALOG: '/catalogue',
  ONLINE_BOOKING: '/quorvel/online-booking',
  MARKETING: '/marketing',
  TEAM: '/team',
  REPORTS_V2: '/analytics',
  ADD_ONS: '/add-ons',
  SETTINGS: '/setup',
} as const;

type RouteKey = keyof typeof ROUTE_PATHS;

const KEYS = PERMISSION_KEYS;
const oneOf = (...keys: PermissionKey[]): PermissionDemand => ({ keys, any: true });
const oneOfArea = (area: keyof typeof PERMISSION_IDS) => oneOf(...PERMISSION_IDS[area].map((id) => KEYS[id]));

/** The home dashboard isn't in the navigation, and is nobody's first page. */
export type AccessKey = RouteKey | 'HOME';

const ROUTE_ACCESS: Record<AccessKey, PermissionDemand> = {
  HOME: oneOf(KEYS.HOME),
  CALENDAR: oneOf(KEYS.OWN_CALENDAR, KEYS.ALL_CALENDARS),
  SALES: oneOfArea('sales'),
  CLIENTS: oneOf(KEYS.CUSTOMERS),
  CATALOG: oneOfArea('catalog'),
  ONLINE_BOOKING: oneOf(KEYS.ONLINE_BOOKING, KEYS.PANNOCK_STORE),
  MARKETING: oneOfArea('marketing'),
  TEAM: oneOfArea('team'),
  REPORTS_V2: oneOf(KEYS.ACCESS_REPORTS),
  ADD_ONS: oneOf(KEYS.BUSINESS_SETTINGS),
  SETTINGS: oneOf(KEYS.BUSINESS_SETTINGS),
};

/** The properties that the page's root passes to `PermissionGate`. */
export const getRouteAccess = (key: AccessKey) => ROUTE_ACCESS[key];

interface RouteEntry {
  route: string;
  /** Whether the business has the page; by default, every business does. */
  isVisible?: (catalog: CatalogFacts | null) => boolean;
  access: PermissionDemand;
}

const isBelow = (route: string, address = '') => address === route || address.startsWith(`${route}/`);

export const ROUTE_PERMISSION_LIST: readonly RouteEntry[] = Object.entries(ROUTE_PATHS).map(
  ([key, route]) => ({
    route,
    isVisible: () => moduleRegistry.getFeatures().some(({ ROOT_URL }) => isBelow(route, ROOT_URL)),
    access: getRouteAccess(key as RouteKey),
  }),
);

/** Everybody may see their own workspaces. */
export const WORKSPACES_PATH = USER_ACCOUNT_PATHS.WORKSPACES;

/** The first page for somebody with these permissions. */
export function computeDefaultRoute(permissions: PermissionMap, catalog: CatalogFacts | null) {
  const first = ROUTE_PERMISSION_LIST.find(
    ({ isVisible, access }) => isVisible?.(catalog) !== false && hasPermissions(permissions, access),
  );
  const preferredRoute = first?.route ?? null;
  return { preferredRoute, defaultRoute: preferredRoute ?? WORKSPACES_PATH };
}
