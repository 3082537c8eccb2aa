/*
 * Turns a place on the grid into the query of the new appointment drawer and opens it there.
 */
import { getCurrentWorkspacePermissions } from '#src/accounts/access/workspacePermissions.ts';
import { CALENDAR_PATHS } from '#src/calendar/paths.ts';
import { openOfferedDrawer, slotQuery } from '#src/calendar/shared/calendarOffers.ts';
import type { TimelinePlace } from '#src/calendar/state/DraggedEvent.ts';

/**
 * Reads the permissions at each call, so it also works outside React, as in the quick actions.
 */
export const canOpenNewAppointment = () => Boolean(getCurrentWorkspacePermissions().can_book_appointments);

/**
 * Seconds are the slot's start within the column's date. The column's name isn't needed.
 */
export const toSlotQuery = (column: Omit<TimelinePlace, 'name'>, seconds: number) =>
  slotQuery({ date: column.date, seconds, column });

/** Opens the drawer for a new appointment at a slot, over the plain calendar. */
export const openNewAppointment = (
  timeline: Omit<TimelinePlace, 'name'>,
  seconds: number,
  more: Record<string, string> = {},
) => openOfferedDrawer(CALENDAR_PATHS.NEW_APPOINTMENT_DRAWER, { ...toSlotQuery(timeline, seconds), ...more });
