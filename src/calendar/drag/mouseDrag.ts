import { getPointerCoordinates, isBeyondDragThreshold } from '#src/calendar/rules/dragRules.ts';
import type { DragStart } from '#src/calendar/state/dragStateActions.ts';
import { gridDragStateStore } from '#src/calendar/state/gridStores.ts';
import { calendarDragActions } from './calendarDragEngine.ts';
import { followPointer, type Grid, type Grip } from './followPointer.ts';
import { pickUp } from './pickUp.ts';

/** Follows a press on a box until the button is released. Returns the function that cancels the drag. */
export function watchMousePress(
  press: PointerEvent,
  grid: Grid,
  picked: Omit<DragStart, 'isMouse'>,
  grip: Grip,
) {
  const origin = getPointerCoordinates(press);
  const listening = new AbortController();
  let follower: ReturnType<typeof followPointer> | undefined;
  let hasBegun = false;
  // This element captures the pointer, since the pressed box may be removed and no other box should react to hovering.
  // Setting the cursor on the grid would restyle every box.
  const holder = document.createElement('span');

  function begin() {
    hasBegun = true;
    const dragged = pickUp(grid.state, { ...picked, isMouse: true });
    if (!dragged) return;
    gridDragStateStore.setIsDragging(true);
    follower = followPointer(grid, dragged, grip, origin);
    holder.style.cursor = grip === 'end' ? 'ns-resize' : 'grabbing';
    grid.scroller.after(holder);
    holder.setPointerCapture(press.pointerId);
  }

  function letGo(outcome: () => unknown) {
    if (!follower) return;
    follower.stop();
    follower = undefined;
    holder.style.cursor = '';
    outcome();
  }

  function end(outcome: () => unknown) {
    if (listening.signal.aborted) return;
    listening.abort();
    letGo(outcome);
    holder.remove();
    if (hasBegun) gridDragStateStore.setIsDragging(false);
  }
  const abandon = () => end(calendarDragActions.stopDrag);

  function move(pointer: PointerEvent) {
    if (pointer.pointerId !== press.pointerId) return;
    // The release was missed, for example behind the browser's context menu.
    if (!pointer.buttons) return abandon();
    if (!hasBegun && isBeyondDragThreshold(pointer, origin)) begin();
    if (!hasBegun) return;
    pointer.stopPropagation();
    follower?.move(getPointerCoordinates(pointer));
  }

  function escape(key: KeyboardEvent) {
    if (key.key !== 'Escape' || !follower) return;
    key.stopPropagation();
    // The button is still pressed: its release must not count as a click.
    letGo(calendarDragActions.stopDrag);
  }

  const options = { capture: true, signal: listening.signal };
  window.addEventListener('pointermove', move, options);
  window.addEventListener('pointerup', () => end(calendarDragActions.finishDrag), options);
  window.addEventListener('pointercancel', abandon, options);
  window.addEventListener('keydown', escape, options);
  return abandon;
}
