import { getFixedLength } from '#src/calendar/rules/bookingSegments.ts';
import { getDayFraction } from '#src/calendar/rules/daySeconds.ts';
import type { DraggedEvent } from '#src/calendar/state/DraggedEvent.ts';
import { calendarDragActions } from './calendarDragEngine.ts';

/** Pulls the end of the dragged event to a time. Of a booking, only the work itself gives way. */
export const pullEndTo = ({ event }: DraggedEvent, seconds: number) =>
  calendarDragActions.updateDurationFromPosition(getDayFraction(seconds), {
    bookingTimeSegmentsDurationWithoutMainServicingTime:
      event.type === 'booking' ? getFixedLength(event.record.bookingTimeSegments) : 0,
  });
