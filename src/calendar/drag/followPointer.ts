import { calendarTimelinesStore, getShownTimelines } from '#src/calendar/data/calendarTimelinesStore.ts';
import { getDayFraction } from '#src/calendar/rules/daySeconds.ts';
import { DRAG_THRESHOLD, type Point } from '#src/calendar/rules/dragRules.ts';
import { intervalsWidth } from '#src/calendar/rules/gridGeometry.ts';
import { getGridPlace } from '#src/calendar/rules/gridPlace.ts';
import type { CalendarState } from '#src/calendar/state/CalendarState.ts';
import type { DraggedEvent } from '#src/calendar/state/DraggedEvent.ts';
import { getColumnWidth, HEADS_HEIGHT } from '#src/calendar/timeline/columnSizes.ts';
import { navigateCalendar } from '#src/calendar/timeline/navigateCalendar.ts';
import { calendarDragActions } from './calendarDragEngine.ts';
import { pullEndTo } from './pullEndTo.ts';
import { hapticTick } from './vibration.ts';

/** Dragging a box by its body moves it; dragging its end changes its length. */
export type Grip = 'body' | 'end';

export interface Grid {
  scroller: HTMLElement;
  /** Pixels for each second of the day. */
  scale: number;
  state: CalendarState;
}

/** Pixels from an edge at which the grid begins to scroll, and how fast it does so right at the edge. */
const EDGE = 32;
const PIXELS_A_MILLISECOND = 0.8;
const TURN_AFTER = 700;

/** From -1 at the start of a range to 1 at its end, and 0 anywhere that isn't near an edge. */
const edgePull = (position: number, size: number) =>
  Math.min(Math.max(position - size + EDGE, 0) / EDGE, 1) - Math.min(Math.max(EDGE - position, 0) / EDGE, 1);

/**
 * Tells whether the pointer has moved towards an edge, so that a box picked up near one doesn't start scrolling at
 * once.
 */
function createTravel(origin: number) {
  let [least, most] = [origin, origin];
  return (position: number, pull: number) => {
    [least, most] = [Math.min(least, position), Math.max(most, position)];
    return (pull > 0 ? position - least : most - position) >= DRAG_THRESHOLD ? pull : 0;
  };
}

/**
 * Keeps the dragged event under a pointer, scrolls at the edges of the grid and turns the day beyond them. The grid is
 * measured once, here; a move is arithmetic.
 */
export function followPointer(
  { scroller, scale, state }: Grid,
  dragged: DraggedEvent,
  grip: Grip,
  origin: Point,
) {
  const box = scroller.getBoundingClientRect();
  const isRtl = getComputedStyle(scroller).direction === 'rtl';
  const viewWidth = scroller.clientWidth;
  const [width, height] = [viewWidth - intervalsWidth, scroller.clientHeight - HEADS_HEIGHT];
  const readScroll = () => ({ x: Math.abs(scroller.scrollLeft), y: scroller.scrollTop });
  /** Measured from the top start corner of the visible columns. */
  const inView = ({ x, y }: Point) => ({
    x: (isRtl ? box.right - x : x - box.left) - intervalsWidth,
    y: y - box.top - HEADS_HEIGHT,
  });

  let scroll = readScroll();
  let pointer = inView(origin);
  // Measured from the event's own times, so that the box doesn't jump when only a part of it is drawn.
  const grabbedAt = (scroll.y + pointer.y) / scale - (grip === 'end' ? dragged.end : dragged.start);
  const travel = { x: createTravel(pointer.x), y: createTravel(pointer.y) };
  let pull = { x: 0, y: 0 };
  let frame: number | undefined;
  let restingSince: number | undefined;

  function follow() {
    const seconds = (scroll.y + Math.min(Math.max(pointer.y, 0), height)) / scale - grabbedAt;
    if (grip === 'end') return pullEndTo(dragged, seconds);
    const columnCount = getShownTimelines().length;
    const columnWidth = getColumnWidth(viewWidth, columnCount);
    const x = scroll.x + Math.min(Math.max(pointer.x, 0), width - 1);
    calendarDragActions.moveByIndex(getGridPlace(x, 0, { columnWidth, columnCount, scale }).column);
    calendarDragActions.updateTimelineFromPosition(getDayFraction(seconds));
  }

  /** Stops at the last column, even if a drawer that has just closed left room to scroll further. */
  function isAtEnd() {
    const columnCount = getShownTimelines().length || 1;
    const farthest = getColumnWidth(viewWidth, columnCount) * columnCount - width;
    return pull.x > 0 ? scroll.x >= farthest - 1 : scroll.x <= 0;
  }

  function turnDayAtRest(now: number) {
    restingSince = Math.abs(pull.x) >= 0.5 && isAtEnd() ? (restingSince ?? now) : undefined;
    if (restingSince === undefined || now - restingSince < TURN_AFTER) return;
    restingSince = undefined;
    hapticTick();
    navigateCalendar(state, { right: pull.x > 0 });
  }

  function scrollOn(before?: number) {
    frame = requestAnimationFrame((now) => {
      frame = undefined;
      turnDayAtRest(now);
      if (!pull.x && !pull.y) return;
      const step = Math.min(now - (before ?? now), 50) * PIXELS_A_MILLISECOND;
      scroller.scrollBy(isAtEnd() ? 0 : (isRtl ? -step : step) * pull.x, step * pull.y);
      scrollOn(now);
    });
  }

  function followScroll() {
    scroll = readScroll();
    follow();
  }
  scroller.addEventListener('scroll', followScroll, { passive: true });
  const stopFollowingPages = calendarTimelinesStore.subscribe(follow);

  return {
    move(point: Point) {
      pointer = inView(point);
      follow();
      pull = {
        x: grip === 'end' ? 0 : travel.x(pointer.x, edgePull(pointer.x, width)),
        y: travel.y(pointer.y, edgePull(pointer.y, height)),
      };
      if ((pull.x || pull.y) && frame === undefined) scrollOn();
    },
    stop() {
      if (frame !== undefined) cancelAnimationFrame(frame);
      scroller.removeEventListener('scroll', followScroll);
      stopFollowingPages();
    },
  };
}
