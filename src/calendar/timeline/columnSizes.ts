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

/** A drawer that waits for a time or an appointment to be picked has stepped aside. */
export const isCoveredAt = (pathname: string) =>
  hasDrawerPath(pathname) && !isPickingFromCalendar(pathname) && !isPickingForGroup(pathname);

/** How much of the view lies under a drawer. On a phone that is all of it, and nothing can be done. */
export const getCoveredWidth = () =>
  window.innerWidth >= BREAKPOINTS.tablet && isCoveredAt(window.location.pathname) ? DRAWER_WIDTH : 0;
