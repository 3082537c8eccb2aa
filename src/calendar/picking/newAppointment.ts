import { getCurrentWorkspacePermissions } from '#src/accounts/access/workspacePermissions.ts';
import { CALENDAR_PATHS } from '#src/core/paths/calendarPaths.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import type { TimelinePlace } from '#src/calendar/state/DraggedEvent.ts';
import { openOfferedDrawer, slotQuery } from '#src/calendar/shared/calendarOffers.ts';

const { NEW_APPOINTMENT_DRAWER } = CALENDAR_PATHS;

/** The drawer for new appointments belongs to another area. While there is none, free time can't be pressed. */
export const canOpenNewAppointment = () =>
  moduleRegistry.hasRoute(NEW_APPOINTMENT_DRAWER) &&
  Boolean(getCurrentWorkspacePermissions().can_book_appointments);

export const toSlotQuery = (column: Omit<TimelinePlace, 'name'>, seconds: number) =>
  slotQuery({ date: column.date, seconds, column });

/** Opens the drawer for a new appointment at a slot, over the plain calendar. */
export const openNewAppointment = (
  timeline: Omit<TimelinePlace, 'name'>,
  seconds: number,
  more: Record<string, string> = {},
) => openOfferedDrawer(NEW_APPOINTMENT_DRAWER, { ...toSlotQuery(timeline, seconds), ...more });
