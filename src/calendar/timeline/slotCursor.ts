import { clockLabel } from '#src/calendar/data/clockReading.ts';
import { describePlace } from '#src/calendar/drag/describeDragged.ts';
import { gridPointerStore } from '#src/calendar/event-box/gridPointerStore.ts';
import { gridTaskStore } from '#src/calendar/picking/gridTaskStore.ts';
import { DAY_SECONDS } from '#src/calendar/rules/daySeconds.ts';
import type { TimelinePage } from '#src/calendar/state/Timeline.ts';
import { __ } from '#src/calendar/texts.ts';
import { answerKey } from '#src/core/notices/screenReader.ts';
import { takenLabel } from './pressSlot.ts';
import type { GridRange } from './useTimelineScroll.ts';

export interface SlotCursorOptions {
  timelines: TimelinePage;
  /** The length of a slot in seconds. */
  timelineInterval: number;
  /** Scrolls a stretch of time into view and renders its boxes. */
  reveal: (range: GridRange) => void;
}

/** Moves the keyboard's cursor to a time. The focus stays on the grid itself, which is never removed from the page. */
export function showSlotCursor(
  { timelines, timelineInterval, reveal }: SlotCursorOptions,
  wanted: number,
  time: number,
) {
  const column = Math.min(Math.max(wanted, 0), timelines.length - 1);
  const timeline = timelines[column];
  if (!timeline) return;
  const seconds = Math.min(Math.max(time, 0), DAY_SECONDS - timelineInterval);
  const length = gridTaskStore.getState().slotTask?.length ?? timelineInterval;
  gridPointerStore.setState({ slot: { column, seconds } });
  reveal({ column, event: { startSeconds: seconds, endSeconds: seconds + length } });
  const place = describePlace(clockLabel(seconds), timeline.date, timeline.name);
  answerKey(`${place}. ${takenLabel(timeline, seconds, length) ?? __('Free')}`);
}
