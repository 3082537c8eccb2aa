import type { CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';
import { DAY_SECONDS } from './daySeconds.ts';
import { getTimelineSlots } from './timelineSlots.ts';
import { clamp } from '#src/core/values/numberInput.ts';

interface Grid {
  columnWidth: number;
  columnCount: number;
  /** Pixels for each second of the day. */
  scale: number;
}

/** A place in the grid: a column, a position across it from 0 to 1, and a time in seconds after midnight. */
export interface GridPlace {
  column: number;
  across: number;
  seconds: number;
}

/** The place at a distance in pixels from the grid's top start corner. Positions beyond an edge count as the edge. */
export function getGridPlace(x: number, y: number, { columnWidth, columnCount, scale }: Grid): GridPlace {
  const column = clamp(Math.floor(x / columnWidth), 0, columnCount - 1);
  return {
    column,
    across: clamp(x / columnWidth - column, 0, 1),
    seconds: clamp(y / scale, 0, DAY_SECONDS - 1),
  };
}

/**
 * The keys of the boxes that leave a gap for the pointer: those that it is on at the end edge of their column. They are
 * found by their times, so that nothing has to be measured.
 */
export function findNearbyEvents(events: readonly CalendarEvent[], { seconds, across }: GridPlace): string[] {
  const slots = getTimelineSlots(events);
  return events.flatMap(({ key, startSeconds, endSeconds }) => {
    const slot = slots.get(key);
    const isNear = startSeconds <= seconds && endSeconds > seconds && across >= (slot?.left ?? 1);
    return slot?.isLast && isNear ? [key] : [];
  });
}
