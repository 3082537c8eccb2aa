import { ALERTS_SEGMENT, DRAWER_SEGMENT } from '#src/core/routing/drawerPath.ts';

export const GENERAL_PATHS = {
  DASHBOARD: '/dashboard',
  SEARCH: '/search',
  MAINTENANCE: '/maintenance',
  NOT_FOUND: '/not-found',
} as const;

/** Where the addresses of the platform's own services begin. */
export const QUORVEL_ROOT = '/quorvel';

export const SUPPORT_DRAWER_PATHS = {
  ROOT: '/support',
  EMAIL_SEGMENT: 'email',
  PHONE: '/support/phone',
  /** Opened when a code couldn't be fetched. */
  CODE_UNAVAILABLE: '/support/code-unavailable',
  /** The support drawer with all its views. */
  ANY: '/support/:view(email|phone|code-unavailable)?',
} as const;

type Place = Pick<Location, 'pathname' | 'search'>;

/** What is open below the support drawer, other drawers included: asking for help must not lose anybody's work. */
export const pathBelowSupport = (pathname: string) =>
  pathname.split(DRAWER_SEGMENT + SUPPORT_DRAWER_PATHS.ROOT)[0]!;

const supportUrl =
  (path: string) =>
  ({ pathname, search }: Place = window.location) =>
    `${pathBelowSupport(pathname)}/${DRAWER_SEGMENT}/${path}/${search}`.replace(/\/{2,}/g, '/');

export const supportDrawerUrl = supportUrl(SUPPORT_DRAWER_PATHS.ROOT);
export const supportEmailDrawerUrl = supportUrl(
  `${SUPPORT_DRAWER_PATHS.ROOT}/${SUPPORT_DRAWER_PATHS.EMAIL_SEGMENT}`,
);

/** The address of the notifications, over whatever is open. */
export const alertsUrl = ({ pathname, search }: Place) =>
  (pathname.split(ALERTS_SEGMENT)[0] + ALERTS_SEGMENT + search).replace(/\/{2,}/g, '/');
