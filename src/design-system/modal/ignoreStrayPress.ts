import type { MouseEvent, PointerEvent } from 'react';

/**
 * For a panel that lets no press through while it moves: one that began then ends on whatever has come under the
 * pointer since, which nobody meant.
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
    // The keyboard's clicks have no count.
    onClickCapture(event: MouseEvent) {
      if (event.detail) swallow(event);
    },
  };
}
