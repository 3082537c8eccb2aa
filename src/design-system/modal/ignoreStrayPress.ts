import type { MouseEvent, PointerEvent } from 'react';

/**
 * For a panel that ignores presses while it moves: a press that began then ends on whatever is under the pointer by
 * now, which nobody intended.
 */
export function ignoreStrayPress() {
  let isStray = false;
  function swallow(event: MouseEvent) {
    if (!isStray || event.target === event.currentTarget) return;
    event.stopPropagation();
    event.preventDefault();
  }
  return {
    onPointerDownCapture: ({ target, currentTarget }: PointerEvent) =>
      void (isStray = target === currentTarget),
    onPointerUpCapture: swallow,
    // Clicks from the keyboard have a count of 0.
    onClickCapture(event: MouseEvent) {
      if (event.detail) swallow(event);
    },
  };
}
