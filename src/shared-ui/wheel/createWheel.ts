/*
 * Turns a column of rows by touch, mouse and keyboard and reports where it comes to rest. Press,
 * move and release form a drag, which feeds the velocity tracker; release and `scrollTo` both end
 * in `settle`, which animates and then reports. Each motion goes through `place`, which cancels a
 * pending settling, so an interrupted turn isn't reported. The owner has to call `destroy` to
 * remove the listeners.
 */
import {
  clampToRows,
  createVelocityTracker,
  restingPlace,
  ROW_HEIGHT,
  SNAP_DURATION,
} from './wheelMotion.ts';

interface WheelParts {
  surface: HTMLElement;
  column: HTMLElement;
  read: () => { count: number; disabled: boolean };
  onRest: (offset: number) => void;
}

/** Moves the column only by its transform, so that nothing renders while it turns. */
export function createWheel({ surface, column, read, onRest }: WheelParts) {
  // Outside the range of rows, so that the first `scrollTo` takes effect even when its target is
  // 0.
  let offset = -1;
  let drag: { y: number; offset: number; tracker: ReturnType<typeof createVelocityTracker> } | undefined;
  let settling: ReturnType<typeof setTimeout> | undefined;

  function place(next: number, duration = 0) {
    clearTimeout(settling);
    settling = undefined;
    offset = next;
    column.style.transition = duration ? `transform ${duration}s cubic-bezier(0,0,0.2,1.15)` : '';
    column.style.transform = `translateY(${-next}px)`;
  }

  function settle(target: number, duration: number) {
    place(target, duration);
    settling = setTimeout(() => {
      // Clears `settling` before the report, so that a render caused by it finds the wheel at
      // rest.
      place(target);
      onRest(target);
    }, duration * 1000);
  }

  function scrollTo(target: number, duration = SNAP_DURATION) {
    if (target !== offset) settle(target, duration);
  }

  function press(y: number, time: number) {
    if (read().disabled) return;
    // Stops a running turn. `offset` already holds its target, so the column jumps there and the
    // drag starts from it.
    place(offset);
    drag = { y, offset, tracker: createVelocityTracker({ offset, time }) };
  }

  function move(event: Event, y: number) {
    event.preventDefault();
    if (!drag || read().disabled) return;
    // Pressed at 100 with an offset of 56, a pointer at 44 gives 56 - (44 - 100) = 112. There is
    // no clamp until the release, so the column can be pulled past its ends.
    place(drag.offset - (y - drag.y));
    drag.tracker.sample(offset, event.timeStamp);
  }

  function release({ timeStamp }: Event) {
    if (!drag) return;
    const { target, duration } = restingPlace(offset, drag.tracker.read(offset, timeStamp), read().count);
    drag = undefined;
    // Even without a distance to cover, the rest has to be reported.
    settle(target, target === offset ? 0 : duration);
  }

  function step(event: KeyboardEvent) {
    const { count, disabled } = read();
    // `Home` and `End` overshoot and rely on the clamp: from row 1 of 5, `End` asks for row 6 and
    // gets row 4, counted from 0.
    const rows = { ArrowUp: -1, ArrowDown: 1, Home: -count, End: count }[event.key];
    if (!rows || disabled || drag) return;
    event.preventDefault();
    scrollTo(clampToRows((Math.round(offset / ROW_HEIGHT) + rows) * ROW_HEIGHT, count));
  }

  const listening = new AbortController();
  const passive = { signal: listening.signal, passive: true };
  // A passive listener can't prevent the default action, which `move` and `step` do.
  const active = { ...passive, passive: false };
  surface.addEventListener('touchstart', (event) => press(event.touches[0]!.pageY, event.timeStamp), passive);
  surface.addEventListener('touchmove', (event) => move(event, event.touches[0]!.pageY), active);
  surface.addEventListener('touchend', release, passive);
  surface.addEventListener('touchcancel', release, passive);
  surface.addEventListener('keydown', step, active);
  surface.addEventListener(
    'mousedown',
    (event) => event.button === 0 && press(event.pageY, event.timeStamp),
    passive,
  );
  // A mouse may leave the wheel while dragging.
  window.addEventListener('mousemove', (event) => drag && move(event, event.pageY), active);
  // Capturing sees the release even if an element in the page stops the event.
  window.addEventListener('mouseup', release, { ...passive, capture: true });

  return {
    scrollTo,
    isDragged: () => drag !== undefined,
    isSettling: () => settling !== undefined,
    destroy() {
      listening.abort();
      clearTimeout(settling);
    },
  };
}
