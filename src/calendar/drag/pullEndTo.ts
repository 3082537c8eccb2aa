import { getFixedLength } from '#src/calendar/rules/bookingSegments.ts';
import { getDayFraction } from '#src/calendar/rules/daySeconds.ts';
import type { DraggedEvent } from '#src/calendar/state/DraggedEvent.ts';
import { calendarDragActions } from './calendarDragEngine.ts';

/** Moves the end of the dragged event to a time. For a booking, only the main work changes its length. */
export const pullEndTo = ({ event }: DraggedEvent, seconds: number) =>
  calendarDragActions.updateDurationFromPosition(getDayFraction(seconds), {
    bookingTimeSegmentsDurationWithoutMainServicingTime:
      event.type === 'booking' ? getFixedLength(event.record.bookingTimeSegments) : 0,
  });
