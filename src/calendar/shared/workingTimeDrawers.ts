/*
 * Opens the drawers for blocked time and time off over the current page. Each function fills a
 * path pattern, with `NEW_RECORD` in place of the id for something new, and hands it to
 * `openOfferedDrawer` with the values the form should start from as `appt_` parameters.
 */
import { BLOCKED_TIME_DRAWER_PATHS, NEW_RECORD, TIME_OFF_DRAWER_PATH } from '#src/calendar/paths.ts';
import type { BlockedTimeEvent } from '#src/calendar/state/CalendarEvent.ts';
import { BOOKABLE_ASSET_TYPE } from '#src/calendar/wire.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';
import { type CalendarSlot, openOfferedDrawer, slotQuery } from './calendarOffers.ts';

/**
 * Resources and team members have separate paths. `date` is left out for a new record, whose day
 * travels in the query instead.
 */
const blockedTimePath = (isResource: boolean, id: string, date?: string) =>
  fillPattern(BLOCKED_TIME_DRAWER_PATHS[isResource ? 'RESOURCE' : 'EMPLOYEE'], { id, date });

/**
 * A slot without a column takes the team member's path, with no employee filled in.
 */
export const openNewBlockedTime = (slot: CalendarSlot, locationId?: string) =>
  openOfferedDrawer(blockedTimePath(slot.column?.type === BOOKABLE_ASSET_TYPE.RESOURCE, NEW_RECORD), {
    ...slotQuery(slot),
    appt_locationId: locationId,
  });

/**
 * What counts is that the record has the key `resourceId`, whatever its value.
 */
export const openBlockedTime = ({ id, dayKey, record }: BlockedTimeEvent) =>
  openOfferedDrawer(blockedTimePath('resourceId' in record, id, dayKey));

/**
 * Without an employee the parameter is undefined, and the drawer opens for the date alone.
 */
export const openNewTimeOff = (date: string, employeeId?: string) =>
  openOfferedDrawer(fillPattern(TIME_OFF_DRAWER_PATH, { id: NEW_RECORD }), {
    appt_startDate: date,
    appt_employeeId: employeeId,
  });

/** With the step "delete", the question whether to delete it opens on top of the drawer. */
export const openTimeOff = (id: string, step?: 'delete') =>
  openOfferedDrawer(fillPattern(TIME_OFF_DRAWER_PATH, { id }), { appt_timeOffStep: step });
