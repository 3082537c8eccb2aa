import type { RescheduleErrors } from '#src/calendar/rules/rescheduleErrors.ts';
import type { BlockedTimeEvent, BookingEvent } from './CalendarEvent.ts';
import type { Timeline } from './Timeline.ts';

/** What has a box on the grid. */
export type BoxEvent = BookingEvent | BlockedTimeEvent;

/** A column on one day, without what stands in it. */
export type TimelinePlace = Pick<Timeline, 'id' | 'type' | 'name' | 'date'>;

/**
 * Readings of the business's clock, in seconds after the midnight that begins the timeline's day: below 0 the evening
 * before, beyond 86,400 the next morning. So 14:00 is 14:00 on the day of a clock change, too.
 */
export interface DraggedTimes {
  start: number;
  end: number;
  /** When the work itself is done; processing time may follow. */
  endOfService?: number;
}

/** An event in somebody's hand: as it was picked up, and where it is now. */
export interface DraggedEvent extends DraggedTimes {
  event: BoxEvent;
  timeline: TimelinePlace;
  /** True for the copy that follows the pointer, false for the one that remembers where it began. */
  isDraggingEvent: boolean;
}

export interface CalendarDragState {
  /** It has been dropped, and waits for an answer of the person or the server. */
  dragIsPending: boolean;
  /** The keyboard counts as a mouse. */
  mouseDragInProgress: boolean;
  touchDragInProgress: boolean;
  draggingShowConfirmationModal: boolean;
  showPackageSplittingModal: boolean;
  calendarRescheduleErrors: RescheduleErrors | null;
  draggingEvent: DraggedEvent | null;
  initialDraggingEvent: DraggedEvent | null;
}
