import { DRAWER_SEGMENT } from '#src/core/routing/drawerPath.ts';
import { fillPattern, matchPattern } from '#src/core/routing/patterns.ts';
import type { BlockedTimeEvent } from '#src/calendar/state/CalendarEvent.ts';
import { BOOKABLE_ASSET_TYPE } from '#src/calendar/wire.ts';
import { type CalendarSlot, openOfferedDrawer, slotQuery } from './calendarOffers.ts';

/** In place of an id. */
export const NEW_RECORD = 'new';

export const BLOCKED_TIME_DRAWER_PATHS = {
  EMPLOYEE: '/blocked-time/:id/:date?',
  RESOURCE: '/resource-blocked-time/:id/:date?',
} as const;

export const TIME_OFF_DRAWER_PATH = '/time-off/:id';

/** Both modals open over any page, for `:employeeId/:locationId/:date`. */
export const SHIFT_MODALS = { DAY: 'edit-shifts', REPEATING: 'repeating-shifts' } as const;

const endsWith = (path: string, pattern: string) => {
  const start = path.lastIndexOf(pattern.slice(0, pattern.indexOf(':')));
  return start >= 0 && matchPattern(pattern, path.slice(start)) !== null;
};

/** Whether it is a resource's. */
export const isBlockedTimePath = (path: string) => endsWith(path, BLOCKED_TIME_DRAWER_PATHS.RESOURCE);

export const isBlockedTimeDrawerOpen = (path: string) =>
  Object.values(BLOCKED_TIME_DRAWER_PATHS).some((pattern) => endsWith(path, DRAWER_SEGMENT + pattern));

const blockedTimePath = (isResource: boolean, id: string, date?: string) =>
  fillPattern(BLOCKED_TIME_DRAWER_PATHS[isResource ? 'RESOURCE' : 'EMPLOYEE'], { id, date });

export const openNewBlockedTime = (slot: CalendarSlot, locationId?: string) =>
  openOfferedDrawer(blockedTimePath(slot.column?.type === BOOKABLE_ASSET_TYPE.RESOURCE, NEW_RECORD), {
    ...slotQuery(slot),
    appt_locationId: locationId,
  });

export const openBlockedTime = ({ id, dayKey, record }: BlockedTimeEvent) =>
  openOfferedDrawer(blockedTimePath('resourceId' in record, id, dayKey));

export const openNewTimeOff = (date: string, employeeId?: string) =>
  openOfferedDrawer(fillPattern(TIME_OFF_DRAWER_PATH, { id: NEW_RECORD }), {
    appt_startDate: date,
    appt_employeeId: employeeId,
  });

/** With the step "delete" the question opens on top of the drawer. */
export const openTimeOff = (id: string, step?: 'delete') =>
  openOfferedDrawer(fillPattern(TIME_OFF_DRAWER_PATH, { id }), { appt_timeOffStep: step });
