import type { Timeline } from '#src/calendar/state/Timeline.ts';

export interface DrawnColumn {
  timeline: Timeline;
  /** The grid's column, from 0. */
  column: number;
  isClosed: boolean;
}
