import { getCurrentWorkspacePermissions } from '#src/accounts/access/workspacePermissions.ts';
import { CALENDAR_PATHS } from '#src/core/paths/calendarPaths.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { drawerUrl } from '#src/core/routing/drawerPath.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import type { TimelinePlace } from '#src/calendar/state/DraggedEvent.ts';
import { BOOKABLE_ASSET_TYPE } from '#src/calendar/wire.ts';

const { NEW_APPOINTMENT_DRAWER, ROOT } = CALENDAR_PATHS;

/** The drawer for new appointments belongs to another area. While there is none, free time can't be pressed. */
export const canOpenNewAppointment = () =>
  moduleRegistry.hasRoute(NEW_APPOINTMENT_DRAWER) &&
  Boolean(getCurrentWorkspacePermissions().can_book_appointments);

/** A slot as a drawer finds it in its address. The column of an earlier slot gives way. */
export const toSlotQuery = ({ id, type, date }: Omit<TimelinePlace, 'name'>, seconds: number) => ({
  appt_startDate: date,
  appt_startTime: seconds,
  appt_employeeId: type === BOOKABLE_ASSET_TYPE.EMPLOYEE ? id : undefined,
  appt_resourceId: type === BOOKABLE_ASSET_TYPE.RESOURCE ? id : undefined,
});

/** Opens the drawer for a new appointment at a slot, over the plain calendar. */
export function openNewAppointment(
  timeline: Omit<TimelinePlace, 'name'>,
  seconds: number,
  more: Record<string, string> = {},
) {
  const place = { pathname: ROOT, search: window.location.search };
  navigateTo(drawerUrl(NEW_APPOINTMENT_DRAWER, {}, place), {
    queryParams: { ...toSlotQuery(timeline, seconds), ...more },
  });
}
