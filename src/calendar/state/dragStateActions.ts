/*
 * Builds the event being dragged and the actions that carry a drag from its start to its end.
 * Starting a drag stores the event twice: once as the copy that later updates replace, and once as
 * the copy that keeps the starting place. The state is reached only through the two functions
 * passed in, so the actions don't depend on a particular store. Stopping puts back the empty state
 * that a drag begins from.
 */
import { isSameShallow } from '#src/core/store/isSameShallow.ts';
import { readClockMoment } from '#src/calendar/data/clockReading.ts';
import { getOuterProcessing } from '#src/calendar/rules/bookingSegments.ts';
import type { RescheduleErrors } from '#src/calendar/rules/rescheduleErrors.ts';
import type {
  BoxEvent,
  CalendarDragState,
  DraggedEvent,
  DraggedTimes,
  TimelinePlace,
} from './DraggedEvent.ts';

export const NO_DRAG: CalendarDragState = {
  dragIsPending: false,
  mouseDragInProgress: false,
  touchDragInProgress: false,
  draggingShowConfirmationModal: false,
  showPackageSplittingModal: false,
  calendarRescheduleErrors: null,
  draggingEvent: null,
  initialDraggingEvent: null,
};

/** True from the press until the event has its new place, including any questions in between. */
export const isDragInProgress = (drag: CalendarDragState) =>
  drag.mouseDragInProgress || drag.touchDragInProgress;

export interface DragStart {
  event: BoxEvent;
  timeline: TimelinePlace;
  /** False for touch, where the person has to confirm a drop. */
  isMouse: boolean;
}

/**
 * Picks these four fields, so that anything else the passed object carries stays out of the drag
 * state.
 */
export const toTimelinePlace = ({ id, type, name, date }: TimelinePlace) => ({ id, type, name, date });

/** The times of the whole event, even if its box shows only a part. */
function readTimes(event: BoxEvent, date: string): DraggedTimes {
  // Other types of event get no endOfService, and the two time updates below keep it absent.
  if (event.type !== 'booking') return { start: event.startSeconds, end: event.endSeconds };
  const { dayKey, seconds } = readClockMoment(event.record.start);
  // Seconds count from midnight of `date`, not of the booking's own day. A booking that began at
  // 23:00 the day before gets 82800 - 86400 = -3600, so the start can be negative.
  const start = seconds + (Date.parse(dayKey) - Date.parse(date)) / 1000;
  // Adding the real length lets a booking that runs past midnight end above 86400.
  const end = start + (event.endEpoch - event.startEpoch) / 1000;
  return { start, end, endOfService: end - getOuterProcessing(event.record.bookingTimeSegments).trailing };
}

export const buildDraggingEvent = ({
  event,
  timeline,
  isInitial,
}: Omit<DragStart, 'isMouse'> & { isInitial: boolean }): DraggedEvent => ({
  ...readTimes(event, timeline.date),
  event,
  timeline: toTimelinePlace(timeline),
  isDraggingEvent: !isInitial,
});

/**
 * The actions that change the state of a drag, in either version of the calendar's state. Changes without an effect
 * aren't written.
 */
export function createDragStateActions(
  get: () => CalendarDragState,
  write: (changes: Partial<CalendarDragState>) => void,
) {
  function set(changes: Partial<CalendarDragState>) {
    if (!isSameShallow(get(), { ...get(), ...changes })) write(changes);
  }

  return {
    startDragging: ({ isMouse, ...picked }: DragStart) =>
      set({
        mouseDragInProgress: isMouse,
        touchDragInProgress: !isMouse,
        draggingEvent: buildDraggingEvent({ ...picked, isInitial: false }),
        initialDraggingEvent: buildDraggingEvent({ ...picked, isInitial: true }),
      }),
    updateDraggingEvent: (draggingEvent: DraggedEvent) => set({ draggingEvent }),

    updateDraggingEventTimes(times: DraggedTimes) {
      const known = get().draggingEvent;
      if (!known) return;
      // New times without an endOfService keep the known one, and an event that had none doesn't
      // gain one.
      const endOfService =
        known.endOfService === undefined ? undefined : (times.endOfService ?? known.endOfService);
      // Compared field by field, because the object built below is a new one even when its times
      // are the same.
      if (times.start === known.start && times.end === known.end && endOfService === known.endOfService)
        return;
      set({ draggingEvent: { ...known, ...times, endOfService } });
    },

    setDraggingEventEndTime(end: number) {
      const known = get().draggingEvent;
      if (!known || known.end === end) return;
      // The end of service moves to the new end, so no trailing part remains: with end 36000 and
      // endOfService 34200, a new end of 37800 sets both to 37800.
      set({
        draggingEvent: { ...known, end, ...(known.endOfService !== undefined && { endOfService: end }) },
      });
    },

    setDragPending: () => set({ dragIsPending: true }),
    showDraggingConfirmationModal: () => set({ draggingShowConfirmationModal: true }),
    hideDraggingConfirmationModal: () => set({ draggingShowConfirmationModal: false }),
    showPackageSplitting: () => set({ showPackageSplittingModal: true }),
    hidePackageSplitting: () => set({ showPackageSplittingModal: false }),
    setRescheduleErrors: (calendarRescheduleErrors: RescheduleErrors | null) =>
      set({ calendarRescheduleErrors }),
    // Also clears the pending flag, both modals and the reschedule errors, not just the events.
    stopDragging: () => set(NO_DRAG),
  };
}

export type DragStateActions = ReturnType<typeof createDragStateActions>;
