// While the calendar waits for a pick, the group's drawer stays in the address but is minimised.
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import type { CalendarAction } from '#src/calendar/wire.ts';
import { CALENDAR_PATHS } from '#src/calendar/paths.ts';
import { readLayers } from '#src/core/routing/drawerPath.ts';
import { navigateTo, redirectTo } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';

const { ROOT } = CALENDAR_PATHS;

/** The calendar's day and location, as query parameters. */
export type CalendarPlace = Record<'date' | 'location_id', string>;

const pageOf = (pathname = window.location.pathname) => readLayers(pathname)[0].path;
const drawerPart = () => window.location.pathname.slice(pageOf().length);
const isTask = (page: string) => page.startsWith(`${ROOT}/`) && page !== `${ROOT}/`;

export const isOverCalendar = () => pageOf() === ROOT || pageOf().startsWith(`${ROOT}/`);

export const useIsPicking = () => useLocationValue(({ pathname }) => isTask(pageOf(pathname)));

/** From another page it leads to the calendar at `place`. */
export function pickOnCalendar(action: CalendarAction, objectId: string, place?: CalendarPlace) {
  const path = `${ROOT}/${action}/${encodeURIComponent(objectId)}${drawerPart()}`;
  if (isOverCalendar()) redirectTo(path, { keepQueryParams: true });
  else navigateTo(path, { queryParams: place });
}

export const stopPicking = () => redirectTo(ROOT + drawerPart(), { keepQueryParams: true });

/** Replaces the open drawer, and ends a pick. */
export function showGroup(groupId: string) {
  const pathname = isOverCalendar() ? ROOT : pageOf();
  redirectTo(APPOINTMENT_DRAWER_PATHS.groupUrl({ pathname, search: window.location.search }, groupId));
}
