import { DRAWER_SEGMENT } from '#src/core/routing/drawerPath.ts';
import { matchPattern } from '#src/core/routing/patterns.ts';

export const CALENDAR_PATHS = {
  ROOT: '/calendar',
  PICK_FROM_CALENDAR: '/calendar/pick-from-calendar',
  NEW_APPOINTMENT_DRAWER: '/new-appointment',
  VISIBILITY_FILTERS_DRAWER: '/visibility-filters',
  ADD_MENU_MODAL: 'calendar-add-menu',
} as const;

/** The prefix of everything that the calendar's drawers keep in the query. */
export const DRAWER_STATE_PREFIX = 'appt_';

/** The page's own query, without the drawers' parameters. */
export const pageQuery = (search: string) =>
  new URLSearchParams(
    [...new URLSearchParams(search)].filter(([key]) => !key.startsWith(DRAWER_STATE_PREFIX)),
  );

/** Used in place of an id for a record that doesn't exist yet. */
export const NEW_RECORD = 'new';

export const BLOCKED_TIME_DRAWER_PATHS = {
  EMPLOYEE: '/blocked-time/:id/:date?',
  RESOURCE: '/resource-blocked-time/:id/:date?',
} as const;

export const TIME_OFF_DRAWER_PATH = '/time-off/:id';

/** Both modals can open over any page, followed by `:employeeId/:locationId/:date`. */
export const SHIFT_MODALS = { DAY: 'edit-shifts', REPEATING: 'repeating-shifts' } as const;

const endsWith = (path: string, pattern: string) => {
  const start = path.lastIndexOf(pattern.slice(0, pattern.indexOf(':')));
  return start >= 0 && matchPattern(pattern, path.slice(start)) !== null;
};

/** Whether the blocked time in the address is a resource's. */
export const isBlockedTimePath = (path: string) => endsWith(path, BLOCKED_TIME_DRAWER_PATHS.RESOURCE);

export const isBlockedTimeDrawerOpen = (path: string) =>
  Object.values(BLOCKED_TIME_DRAWER_PATHS).some((pattern) => endsWith(path, DRAWER_SEGMENT + pattern));
