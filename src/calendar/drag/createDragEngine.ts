import type { RescheduleAnswers } from '#src/appointments/shared/rescheduleAnswers.ts';
import { getShownTimelines } from '#src/calendar/data/calendarTimelinesStore.ts';
import { getLengthWith } from '#src/calendar/data/catalogDurationsStore.ts';
import { refetchScheduleAvailability } from '#src/calendar/data/loadCalendar.ts';
import { dayFractionToTime } from '#src/calendar/rules/daySeconds.ts';
import {
  findTimelineIndex,
  getDropChanges,
  getExtendedEnd,
  getMovedTimes,
  isSplitting,
  type Drop,
} from '#src/calendar/rules/dragRules.ts';
import type { RescheduleErrors } from '#src/calendar/rules/rescheduleErrors.ts';
import type { CalendarState } from '#src/calendar/state/CalendarState.ts';
import type { DraggedEvent, TimelinePlace } from '#src/calendar/state/DraggedEvent.ts';
import { toTimelinePlace } from '#src/calendar/state/dragStateActions.ts';
import type { CalendarDragEngine } from './calendarDragEngine.ts';
import { hapticTick } from './vibration.ts';

/**
 * Saves a drop. It resolves once the grid shows the outcome and the person has been told, or with the questions that
 * the server needs answered first.
 */
export type SaveDrop = (drop: Drop, answers: RescheduleAnswers) => Promise<RescheduleErrors | void>;

const lengthOf = ({ start, end }: DraggedEvent) => end - start;

/** One engine for both versions of the calendar's state. */
export function createDragEngine(
  { drag, dragActions: actions, params }: Pick<CalendarState, 'drag' | 'dragActions' | 'params'>,
  saveDrop: SaveDrop,
): CalendarDragEngine {
  let isSending = false;
  /** A length set by hand takes priority over the catalog's. */
  let isResized = false;

  function readDrop(): Drop | undefined {
    const { initialDraggingEvent: from, draggingEvent: to } = drag.getState();
    return from && to ? { from, to } : undefined;
  }
  /** Once an event has been dropped, it no longer follows the pointer. */
  const readHeld = () => (drag.getState().dragIsPending ? undefined : readDrop());

  function switchTimeline(timeline: TimelinePlace) {
    const held = readHeld();
    if (!held || findTimelineIndex([held.to.timeline], timeline) === 0) return;
    const { from, to } = held;
    const length = isResized
      ? lengthOf(to)
      : getLengthWith(from, timeline, params.getState().calendarLocationId);
    const endOfService = to.endOfService && to.endOfService + length - lengthOf(to);
    actions.updateDraggingEvent({
      ...to,
      timeline: toTimelinePlace(timeline),
      end: to.start + length,
      endOfService,
    });
  }

  // The copy stays where it was dropped until the grid shows the booking there, even if the data reloads in the
  // meantime.
  async function send(answers: RescheduleAnswers) {
    const drop = readDrop();
    if (!drop || isSending) return;
    isSending = true;
    actions.setRescheduleErrors(null);
    let questions: RescheduleErrors | void = undefined;
    try {
      questions = await saveDrop(drop, answers);
    } finally {
      isSending = false;
      // The calendar may have been closed and reopened in the meantime.
      if (readDrop()?.to === drop.to) {
        if (questions) actions.setRescheduleErrors(questions);
        else actions.stopDragging();
      }
    }
  }

  function stopDrag() {
    if (!isSending) actions.stopDragging();
  }

  return {
    startDrag(start) {
      if (drag.getState().dragIsPending) return;
      isResized = false;
      actions.startDragging(start);
    },

    updateTimelineFromPosition(position) {
      const held = readHeld();
      if (!held) return;
      const { from, to } = held;
      const times = getMovedTimes(to, dayFractionToTime(position), from.start);
      const endOfService = to.endOfService && to.endOfService + times.start - to.start;
      actions.updateDraggingEventTimes({ ...times, endOfService });
    },

    updateDurationFromPosition(
      position,
      { bookingTimeSegmentsDurationWithoutMainServicingTime: fixed } = {},
    ) {
      const held = readHeld();
      const end = held && getExtendedEnd(held.to, dayFractionToTime(position), fixed);
      if (end === undefined) return;
      isResized = true;
      hapticTick();
      actions.setDraggingEventEndTime(end);
    },

    moveByIndex(index) {
      const timeline = getShownTimelines()[index];
      if (timeline) switchTimeline(timeline);
    },
    switchTimeline,

    async finishDrag() {
      const drop = readDrop();
      if (!drop) return;
      if (!Object.values(getDropChanges(drop)).includes(true)) return stopDrag();
      const { dragIsPending, touchDragInProgress, showPackageSplittingModal } = drag.getState();
      // The calendar may have turned to a day without any columns, where nothing can be dropped.
      if (!dragIsPending && findTimelineIndex(getShownTimelines(), drop.to.timeline) < 0) return stopDrag();
      actions.setDragPending();
      // A finger slips more easily than a mouse, so a drop by touch has to be confirmed.
      if (touchDragInProgress && !dragIsPending) return actions.showDraggingConfirmationModal();
      actions.hideDraggingConfirmationModal();
      if (isSplitting(drop) && !showPackageSplittingModal) return actions.showPackageSplitting();
      actions.hidePackageSplitting();
      await send({});
    },
    stopDrag,
    confirmDragReschedule: send,
    clearRescheduleErrors: () =>
      drag.getState().dragIsPending ? stopDrag() : actions.setRescheduleErrors(null),
    async reloadAfterBlockedTimeModalClose() {
      await refetchScheduleAvailability();
    },
  };
}
