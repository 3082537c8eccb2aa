import { isPickingFromCalendar } from '#src/appointments/shared/calendarPicks.ts';
import { intervalsWidth } from '#src/calendar/rules/gridGeometry.ts';
import { readSelection } from '#src/calendar/state/calendarAddress.ts';
import { getDrawerName, hasDrawerPath } from '#src/core/routing/drawerPath.ts';
import { BREAKPOINTS } from '#src/design-system/foundations/breakpoints.ts';

export const HEADS_HEIGHT = 56;
const COLUMN_MIN_WIDTH = 144;

/** Columns share the width of the view, and scroll where that is too little. */
export const getColumnWidth = (viewWidth: number, count: number) =>
  Math.max((viewWidth - intervalsWidth) / count, COLUMN_MIN_WIDTH);

const DRAWER_WIDTH = 488;

const isPickingForGroup = (pathname: string) =>
  getDrawerName(pathname) === 'group-appointments' && Boolean(readSelection(pathname).calendarAction);

/** Whether a drawer covers the grid. One that waits for a pick has stepped aside. */
export const isCoveredAt = (pathname: string) =>
  hasDrawerPath(pathname) && !isPickingFromCalendar(pathname) && !isPickingForGroup(pathname);

/**
 * The width of the grid that a drawer covers. On a phone it covers everything, so there is nothing to make room for.
 */
export const getCoveredWidth = () =>
  window.innerWidth >= BREAKPOINTS.tablet && isCoveredAt(window.location.pathname) ? DRAWER_WIDTH : 0;
