import type { RescheduleAnswers } from '#src/appointments/shared/rescheduleAnswers.ts';
import type { TimelinePlace } from '#src/calendar/state/DraggedEvent.ts';
import { isDragInProgress, type DragStart } from '#src/calendar/state/dragStateActions.ts';
import { useCalendar } from '#src/calendar/state/useCalendar.ts';

/** Everything that can be done with a dragged box. Mouse, touch, keyboard and a picked slot all use it. */
export interface CalendarDragEngine {
  startDrag: (start: DragStart) => void;
  /** Moves the start to that fraction of the day. */
  updateTimelineFromPosition: (position: number) => void;
  /** Moves the end to that fraction of the day. */
  updateDurationFromPosition: (
    position: number,
    options?: { bookingTimeSegmentsDurationWithoutMainServicingTime?: number },
  ) => void;
  /** Moves the event to that column of the page on the screen, counted from 0. */
  moveByIndex: (index: number) => void;
  switchTimeline: (timeline: TimelinePlace) => void;
  /** Drops the event. Called again after each question that the drop has raised. */
  finishDrag: () => Promise<void>;
  stopDrag: () => void;
  confirmDragReschedule: (answers: RescheduleAnswers) => Promise<void>;
  clearRescheduleErrors: () => void;
  reloadAfterBlockedTimeModalClose: () => Promise<void>;
}

let engine: CalendarDragEngine | undefined;

/** Each page has one engine. Without it, boxes can't be moved. */
export function registerCalendarDragEngine(next?: CalendarDragEngine) {
  engine = next;
}

export const calendarDragActions: CalendarDragEngine = {
  startDrag: (start) => engine?.startDrag(start),
  updateTimelineFromPosition: (position) => engine?.updateTimelineFromPosition(position),
  updateDurationFromPosition: (position, options) => engine?.updateDurationFromPosition(position, options),
  moveByIndex: (index) => engine?.moveByIndex(index),
  switchTimeline: (timeline) => engine?.switchTimeline(timeline),
  finishDrag: async () => engine?.finishDrag(),
  stopDrag: () => engine?.stopDrag(),
  confirmDragReschedule: async (answers) => engine?.confirmDragReschedule(answers),
  clearRescheduleErrors: () => engine?.clearRescheduleErrors(),
  reloadAfterBlockedTimeModalClose: async () => engine?.reloadAfterBlockedTimeModalClose(),
};

export const useCalendarDragActions = () => calendarDragActions;

/**
 * The current drag and its operations. It changes with every step; components that need only part of it use
 * `useCalendar('drag', …)`.
 */
export function useCalendarDragController() {
  const drag = useCalendar('drag', (state) => state);
  const { mouseDragInProgress, touchDragInProgress, dragIsPending, ...rest } = drag;
  return {
    ...rest,
    isCalendarMouseDragInProgress: mouseDragInProgress,
    isCalendarTouchDragInProgress: touchDragInProgress,
    isCalendarDragPending: dragIsPending,
    isCalendarDragInProgress: isDragInProgress(drag),
    ...useCalendarDragActions(),
  };
}
