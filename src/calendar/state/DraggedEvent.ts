import type { RescheduleErrors } from '#src/calendar/rules/rescheduleErrors.ts';
import type { BlockedTimeEvent, BookingEvent } from './CalendarEvent.ts';
import type { Timeline } from './Timeline.ts';

/** The kinds of event that have a box on the grid. */
export type BoxEvent = BookingEvent | BlockedTimeEvent;

/** A column on one day, without its events. */
export type TimelinePlace = Pick<Timeline, 'id' | 'type' | 'name' | 'date'>;

/**
 * Times on the business's clock, in seconds after the midnight that begins the timeline's day: below 0 for the evening
 * before, above 86,400 for the next morning. On the day of a clock change, 14:00 is still 14:00.
 */
export interface DraggedTimes {
  start: number;
  end: number;
  /** When the work itself is done; processing time may follow. */
  endOfService?: number;
}

/** An event that is being dragged: as it was picked up, and where it is now. */
export interface DraggedEvent extends DraggedTimes {
  event: BoxEvent;
  timeline: TimelinePlace;
  /** True for the copy that follows the pointer, false for the one that marks where it began. */
  isDraggingEvent: boolean;
}

export interface CalendarDragState {
  /** The event has been dropped, and waits for an answer from the person or the server. */
  dragIsPending: boolean;
  /** Also true for a drag with the keyboard. */
  mouseDragInProgress: boolean;
  touchDragInProgress: boolean;
  draggingShowConfirmationModal: boolean;
  showPackageSplittingModal: boolean;
  calendarRescheduleErrors: RescheduleErrors | null;
  draggingEvent: DraggedEvent | null;
  initialDraggingEvent: DraggedEvent | null;
}
