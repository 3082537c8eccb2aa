import type { Timeline } from '#src/calendar/state/Timeline.ts';

export interface DrawnColumn {
  timeline: Timeline;
  /** The index of the column in the grid. */
  column: number;
  isClosed: boolean;
}
