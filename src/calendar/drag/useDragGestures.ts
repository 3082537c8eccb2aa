/*
 * Turns presses, touches and clicks on the grid into drags. A press or touch is matched to an
 * event that may be picked up and handed to watchMousePress or watchTouch, which follow it from
 * then on and return a function that cancels it. The click handler then swallows the click that
 * ends a drag. A box that a finger has lifted stays in the drag state between touches, so a second
 * touch can move it on.
 */
import { type MouseEvent, type PointerEvent, type TouchEvent, useEffect, useRef } from 'react';
import { findEventBox } from '#src/calendar/event-box/eventElementId.ts';
import { findEvent } from '#src/calendar/event-box/findEvent.ts';
import { gridPointerStore } from '#src/calendar/event-box/gridPointerStore.ts';
import { gridDragStateStore } from '#src/calendar/state/gridStores.ts';
import type { TimelinePage } from '#src/calendar/state/Timeline.ts';
import { useCalendarState } from '#src/calendar/state/useCalendar.ts';
import { calendarDragActions } from './calendarDragEngine.ts';
import { isExtendHandle } from './EventExtendHandle.tsx';
import { watchMousePress } from './mouseDrag.ts';
import { canPickUp, pickUp } from './pickUp.ts';
import { HOLD, watchTouch } from './touchDrag.ts';
import { vibrateMedium } from './vibration.ts';

/** One set of handlers for the whole grid: the mouse drags at once, a finger after a hold. */
export function useDragGestures(timelines: TimelinePage, scale: number) {
  const state = useCalendarState();
  // Cancels the latest gesture. It starts as an empty function and does nothing more once that
  // gesture has ended, so it can be called at any time, also when the grid is removed.
  const abandon = useRef(() => {});
  const pressedBox = useRef<HTMLElement>(null);
  useEffect(() => () => abandon.current(), []);

  /** The box that is still lifted after a finger has let go of it. */
  function readLifted() {
    const { touchDragInProgress, dragIsPending, draggingEvent } = state.drag.getState();
    // A box whose drop is pending doesn't count as lifted: it can't be taken up again, and a tap
    // doesn't put it back.
    return touchDragInProgress && !dragIsPending ? draggingEvent : null;
  }

  function findPickable(target: EventTarget | undefined) {
    const found = target && findEvent(timelines, target);
    if (!found || !canPickUp(state, found.event)) return undefined;
    return { event: found.event, timeline: timelines[found.column]! };
  }

  return {
    onPointerDownCapture({ target }: PointerEvent<HTMLElement>) {
      // Noted in the capture phase, so it is set for every press, including those that start no
      // drag. onClickCapture compares the click with it.
      pressedBox.current = findEventBox(target);
    },

    onPointerDown({ nativeEvent: press, currentTarget: scroller, target }: PointerEvent<HTMLElement>) {
      if (press.pointerType !== 'mouse' || press.button !== 0) return;
      const grip = isExtendHandle(target) ? 'end' : 'body';
      // For the handle, the box is the one last hovered, not the target. It has to be read now,
      // since pickUp clears the hovered box.
      const picked = findPickable(grip === 'end' ? gridPointerStore.getState().hovered?.box : target);
      if (picked) abandon.current = watchMousePress(press, { scroller, scale, state }, picked, grip);
    },

    onTouchStart({ nativeEvent: touch, currentTarget: scroller, target }: TouchEvent<HTMLElement>) {
      // A second finger cancels the drag or the hold that the first one began.
      if (touch.touches.length > 1) return abandon.current();
      const grid = { scroller, scale, state };
      if (readLifted() && (target as Element).closest('.timeline-drag')) {
        const grip = isExtendHandle(target) ? 'end' : 'body';
        // The box is already picked up, so the drag begins without a hold, and take returns the
        // current event instead of starting a new drag.
        abandon.current = watchTouch(touch, grid, { grip, hold: 0, take: readLifted });
        return;
      }
      const picked = findPickable(target);
      if (!picked) return;
      // Runs only after the finger has rested for the whole hold, so scrolling neither vibrates
      // nor picks anything up.
      const take = () => {
        vibrateMedium();
        return pickUp(state, { ...picked, isMouse: false });
      };
      abandon.current = watchTouch(touch, grid, { grip: 'body', hold: HOLD, take });
    },

    // Boxes are links, so the click after a drag is ignored, also when the box couldn't be moved. A tap beside a lifted
    // box puts it back.
    onClickCapture(click: MouseEvent) {
      // Pressing on one box and releasing elsewhere sends the click to an element outside that
      // box. Clicks from the keyboard have a detail of 0 and pass, and a press that began on no
      // box gives undefined, which isn't false.
      const isPulled = click.detail > 0 && pressedBox.current?.contains(click.target as Node) === false;
      const isRelease = isPulled || gridDragStateStore.getState().isDragging;
      if (!isRelease && !readLifted()) return;
      click.preventDefault();
      click.stopPropagation();
      if (!isRelease) calendarDragActions.stopDrag();
    },
  };
}
