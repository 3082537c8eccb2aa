import { CALENDAR_PATHS } from '#src/calendar/paths.ts';
import { readSelection } from '#src/calendar/state/calendarAddress.ts';
import { CALENDAR_ACTION } from '#src/calendar/wire.ts';
import { readLayers } from '#src/core/routing/drawerPath.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';

/** Returns to the plain calendar. The day stays the same, and a drawer that was waiting stays open. */
export function leaveTask(queryParams?: Record<string, string | number | undefined>) {
  const { pathname, state } = currentHistory().location;
  const [page] = readLayers(pathname);
  redirectTo(CALENDAR_PATHS.ROOT + pathname.slice(page.end), {
    keepQueryParams: true,
    queryParams,
    userState: state,
  });
}

export function leaveRescheduling() {
  if (readSelection(currentHistory().location.pathname).calendarAction === CALENDAR_ACTION.RESCHEDULE)
    leaveTask();
}
