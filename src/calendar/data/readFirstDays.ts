import { hasPermissions } from '#src/accounts/access/permissionMap.ts';
import { getRouteAccess } from '#src/accounts/access/routeTable.ts';
import { getCurrentWorkspacePermissions } from '#src/accounts/access/workspacePermissions.ts';
import { isCalendarOpen } from '#src/calendar/rules/openCalendar.ts';
import { calendarStore } from '#src/calendar/state/calendarStore.ts';
import { rebindVisibilityFilters } from '#src/calendar/state/visibilityFiltersStore.ts';
import { readLayers } from '#src/core/routing/drawerPath.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { readShownDays } from './loadCalendar.ts';

/** Requests the days in the address, or today. If a request fails, the calendar sends it again. */
export default async function readFirstDays() {
  // The linked appointment decides the day.
  const [, drawer] = readLayers(currentHistory().location.pathname);
  if (drawer || !hasPermissions(getCurrentWorkspacePermissions(), getRouteAccess('CALENDAR'))) return;
  await rebindVisibilityFilters();
  const stop = calendarStore.initListener();
  stop();
  const shown = calendarStore.getState();
  if (isCalendarOpen(shown)) await readShownDays(shown).catch(() => {});
}
