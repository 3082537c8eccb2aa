// A group's drawer stays in the address while the calendar waits for a pick, and steps aside meanwhile.
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import type { CalendarAction } from '#src/calendar/wire.ts';
import { CALENDAR_PATHS } from '#src/calendar/paths.ts';
import { readLayers } from '#src/core/routing/drawerPath.ts';
import { navigateTo, redirectTo } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';

const { ROOT } = CALENDAR_PATHS;

/** Where the calendar stands, in the words of its address. */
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

/** In place of the drawer that is open. A pick ends with it. */
export function showGroup(groupId: string) {
  const pathname = isOverCalendar() ? ROOT : pageOf();
  redirectTo(APPOINTMENT_DRAWER_PATHS.groupUrl({ pathname, search: window.location.search }, groupId));
}
