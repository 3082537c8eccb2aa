import { type KeyboardEvent as ReactKeyboardEvent, useEffect, useEffectEvent, useRef, useState } from 'react';
import { getShownTimelines } from '#src/calendar/data/calendarTimelinesStore.ts';
import { findEvent } from '#src/calendar/event-box/findEvent.ts';
import { getDayFraction, MINIMUM_TIME_STEP } from '#src/calendar/rules/daySeconds.ts';
import { type Drop, findTimelineIndex, isSameColumn } from '#src/calendar/rules/dragRules.ts';
import { findBooking, type PlacedBooking } from '#src/calendar/rules/findNextBooking.ts';
import type { CalendarState } from '#src/calendar/state/CalendarState.ts';
import type { DraggedEvent } from '#src/calendar/state/DraggedEvent.ts';
import type { TimelinePage } from '#src/calendar/state/Timeline.ts';
import { useCalendar, useCalendarState } from '#src/calendar/state/useCalendar.ts';
import { __ } from '#src/calendar/texts.ts';
import { readGridStep, type GridStep } from '#src/calendar/timeline/gridKeys.ts';
import { navigateCalendar } from '#src/calendar/timeline/navigateCalendar.ts';
import type { GridRange } from '#src/calendar/timeline/useTimelineScroll.ts';
import { answerKey, tellScreenReader } from '#src/core/notices/screenReader.ts';
import { calendarDragActions } from './calendarDragEngine.ts';
import { describeDragged, describeOutcome, describePutBack } from './describeDragged.ts';
import { canPickUp, pickUp } from './pickUp.ts';
import { pullEndTo } from './pullEndTo.ts';

/** To the next column; beyond the last one, to the next days. */
function moveSideways(state: CalendarState, { timeline }: DraggedEvent, columns: number) {
  const index = findTimelineIndex(getShownTimelines(), timeline) + columns;
  if (getShownTimelines()[index]) return calendarDragActions.moveByIndex(index);
  navigateCalendar(state, { right: columns > 0 });
  const nearest = columns > 0 ? getShownTimelines() : getShownTimelines().toReversed();
  const next = nearest.find((other) => isSameColumn(other, timeline)) ?? nearest[0];
  if (next) calendarDragActions.switchTimeline(next);
}

function takeStep(
  state: CalendarState,
  dragged: DraggedEvent,
  { columns, seconds }: GridStep,
  isResizing: boolean,
) {
  if (columns) moveSideways(state, dragged, columns);
  else if (isResizing) pullEndTo(dragged, dragged.end + seconds);
  else calendarDragActions.updateTimelineFromPosition(getDayFraction(dragged.start + seconds));
}

interface KeyboardDragOptions {
  timelines: TimelinePage;
  reveal: (range: GridRange) => void;
  focusBooking: (booking: PlacedBooking | undefined) => void;
  focusGrid: () => void;
}

/** Space picks a booking up, arrows move it, with Shift its end; Enter drops it and Escape puts it back. */
export function useKeyboardDrag({ timelines, reveal, focusBooking, focusGrid }: KeyboardDragOptions) {
  const state = useCalendarState();
  const [heldId, setHeldId] = useState<string>();
  const drop = useRef<Drop>(undefined);
  const isHeld = useCalendar(
    'drag',
    (drag) => heldId !== undefined && !!drag.draggingEvent && !drag.dragIsPending,
  );
  const isOver = useCalendar('drag', (drag) => heldId !== undefined && !drag.draggingEvent);

  function putBack() {
    calendarDragActions.stopDrag();
    answerKey(describePutBack());
  }

  const press = useEffectEvent((key: KeyboardEvent) => {
    const { initialDraggingEvent: from, draggingEvent: before } = state.drag.getState();
    const step = readGridStep(key, MINIMUM_TIME_STEP);
    if (!before || !(step || ['Enter', ' ', 'Escape', 'Tab'].includes(key.key))) return;
    key.preventDefault();
    key.stopPropagation();
    if (key.key === 'Escape' || key.key === 'Tab') return putBack();
    if (!step) {
      if (key.repeat) return;
      drop.current = { from: from!, to: before };
      return void calendarDragActions.finishDrag();
    }
    takeStep(state, before, step, key.shiftKey);
    const dragged = state.drag.getState().draggingEvent!;
    const column = findTimelineIndex(getShownTimelines(), dragged.timeline);
    answerKey(describeDragged(dragged));
    if (column >= 0) reveal({ column, event: { startSeconds: dragged.start, endSeconds: dragged.end } });
  });
  const leave = useEffectEvent(putBack);

  // The focused box may be removed while it is moved, so keys are handled for the whole window.
  useEffect(() => {
    if (!isHeld) return undefined;
    const listening = new AbortController();
    const options = { capture: true, signal: listening.signal };
    window.addEventListener('keydown', (key) => press(key), options);
    window.addEventListener('pointerdown', () => leave(), options);
    return () => listening.abort();
  }, [isHeld]);

  // Far from its old place, the focused box is removed. Screen readers only pass keys on while the focus is in the grid.
  const keepFocus = useEffectEvent(() => {
    if (isHeld && document.activeElement === document.body) focusGrid();
  });
  useEffect(() => keepFocus());

  const focusAgain = useEffectEvent(() => {
    setHeldId(undefined);
    focusBooking(findBooking(timelines, heldId!));
    // The outcome is known only now: a dialog may have been cancelled, or the request may have failed.
    const outcome = drop.current && describeOutcome(drop.current, timelines);
    drop.current = undefined;
    if (outcome) tellScreenReader(outcome);
  });
  useEffect(() => {
    if (!isOver) return undefined;
    // Waits until a dialog that has just closed has returned the focus.
    const frame = requestAnimationFrame(() => focusAgain());
    return () => cancelAnimationFrame(frame);
  }, [isOver]);

  return {
    onKeyDownCapture(key: ReactKeyboardEvent) {
      const found = key.key === ' ' && findEvent(timelines, key.target);
      if (!found) return;
      // Scrolling would remove the box from the page, and the focus with it.
      key.preventDefault();
      if (key.repeat) return;
      if (!canPickUp(state, found.event)) return answerKey(__('This appointment can’t be moved.'));
      const dragged = pickUp(state, {
        event: found.event,
        timeline: timelines[found.column]!,
        isMouse: true,
      });
      if (!dragged) return;
      setHeldId(found.event.id);
      answerKey(
        __(
          'Picked up at %{place}. Use the arrow keys to move it, Shift and an arrow key to change its length, Enter to drop it or Escape to put it back.',
          { place: describeDragged(dragged) },
        ),
      );
    },
  };
}
