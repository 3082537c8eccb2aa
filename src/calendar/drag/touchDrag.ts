import { getPointerCoordinates, isBeyondDragThreshold } from '#src/calendar/rules/dragRules.ts';
import type { DraggedEvent } from '#src/calendar/state/DraggedEvent.ts';
import { gridDragStateStore } from '#src/calendar/state/gridStores.ts';
import { calendarDragActions } from './calendarDragEngine.ts';
import { followPointer, type Grid, type Grip } from './followPointer.ts';

export const HOLD = 400;

interface Touching {
  grip: Grip;
  /** How long a finger has to rest before a drag begins, in milliseconds; one that moves sooner is scrolling. */
  hold: number;
  take: () => DraggedEvent | null;
}

/**
 * Follows a finger on a box until it leaves the screen. If it lifts without having moved, the box stays picked up and
 * shows its handle. Returns the function that cancels the drag.
 */
export function watchTouch(touch: TouchEvent, grid: Grid, { grip, hold, take }: Touching) {
  const origin = getPointerCoordinates(touch);
  const listening = new AbortController();
  let follower: ReturnType<typeof followPointer> | undefined;
  let hasMoved = false;

  function begin() {
    const dragged = take();
    if (!dragged) return end();
    gridDragStateStore.setIsDragging(true);
    follower = followPointer(grid, dragged, grip, origin);
  }

  function end(outcome?: () => unknown) {
    listening.abort();
    clearTimeout(timer);
    if (!follower) return;
    follower.stop();
    follower = undefined;
    gridDragStateStore.setIsDragging(false);
    outcome?.();
  }
  const abandon = () => end(calendarDragActions.stopDrag);

  function move(finger: TouchEvent) {
    hasMoved ||= isBeyondDragThreshold(finger, origin);
    if (!follower && hasMoved) return end();
    // Keeps the browser from scrolling and the page from being swiped.
    finger.stopPropagation();
    if (!follower) return;
    if (finger.cancelable) finger.preventDefault();
    if (hasMoved) follower.move(getPointerCoordinates(finger));
  }

  function lift(finger: TouchEvent) {
    // Keeps the browser from sending a click.
    if (follower && finger.cancelable) finger.preventDefault();
    end(hasMoved ? calendarDragActions.finishDrag : undefined);
  }

  // Touch events go to the element first touched, even after it has been removed from the page.
  const target = touch.target as HTMLElement;
  const options = { passive: false, signal: listening.signal };
  target.addEventListener('touchmove', move, options);
  target.addEventListener('touchend', lift, options);
  target.addEventListener('touchcancel', abandon, options);
  window.addEventListener('contextmenu', (menu) => menu.preventDefault(), options);

  const timer = hold ? setTimeout(begin, hold) : undefined;
  if (!hold) begin();
  return abandon;
}
