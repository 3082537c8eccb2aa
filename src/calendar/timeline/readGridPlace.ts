/*
 * Turns a pointer position on the screen into a position within the scrolled content, from which
 * getGridPlace works out the column and time.
 */
import { getGridPlace, type GridPlace } from '#src/calendar/rules/gridPlace.ts';
import { intervalsWidth } from '#src/calendar/rules/gridGeometry.ts';
import { getColumnWidth, HEADS_HEIGHT } from './columnSizes.ts';

/** The column and time under a pointer; nothing over the heads and the hours. */
export function readGridPlace(
  { target, clientX, clientY }: Pick<MouseEvent, 'target' | 'clientX' | 'clientY'>,
  scroller: HTMLElement,
  columnCount: number,
  scale: number,
): GridPlace | undefined {
  if (!columnCount || !(target as Element).closest('.timeline-days')) return undefined;
  const { top, left, right } = scroller.getBoundingClientRect();
  const isRtl = getComputedStyle(scroller).direction === 'rtl';
  // In right-to-left layouts scrollLeft is negative, hence the absolute value. Scrolled by 300
  // with the pointer 200 from the starting edge, the distance is 500 less the hours' width.
  return getGridPlace(
    Math.abs(scroller.scrollLeft) + (isRtl ? right - clientX : clientX - left) - intervalsWidth,
    scroller.scrollTop + clientY - top - HEADS_HEIGHT,
    { columnWidth: getColumnWidth(scroller.clientWidth, columnCount), columnCount, scale },
  );
}
