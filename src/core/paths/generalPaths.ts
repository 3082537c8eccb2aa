import { ALERTS_SEGMENT, buildDrawerPath, DRAWER_SEGMENT } from '#src/core/routing/drawerPath.ts';

export const GENERAL_PATHS = {
  DASHBOARD: '/dashboard',
  SEARCH: '/search',
  MAINTENANCE: '/maintenance',
  NOT_FOUND: '/not-found',
} as const;

/** Where the platform's own services begin. */
export const QUORVEL_ROOT = '/quorvel';

export const SUPPORT_DRAWER_PATHS = { ROOT: '/support', EMAIL_SEGMENT: 'email' } as const;

export const supportDrawerUrl = buildDrawerPath(DRAWER_SEGMENT, SUPPORT_DRAWER_PATHS.ROOT);
export const supportEmailDrawerUrl = buildDrawerPath(
  DRAWER_SEGMENT,
  `${SUPPORT_DRAWER_PATHS.ROOT}/${SUPPORT_DRAWER_PATHS.EMAIL_SEGMENT}`,
);

/** The notifications over whatever is open. */
export const alertsUrl = ({ pathname, search }: Pick<Location, 'pathname' | 'search'>) =>
  (pathname.split(ALERTS_SEGMENT)[0] + ALERTS_SEGMENT + search).replace(/\/{2,}/g, '/');
