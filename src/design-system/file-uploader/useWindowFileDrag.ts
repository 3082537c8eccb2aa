import { type RefObject, useEffect, useState } from 'react';

interface WindowFileDragOptions {
  /** The element that takes drops. */
  ref: RefObject<HTMLElement | null>;
  /** Counts a drag only while it is over that element. */
  disableHoverEffectOnDragInWindow?: boolean;
  /** Takes a drop anywhere on the page. */
  enableDropFullscreen?: boolean;
  onDrop: (event: DragEvent) => void;
}

/** Follows a drag over the window, and hands over its drop. */
export function useWindowFileDrag({
  ref,
  disableHoverEffectOnDragInWindow: isOnlyOverElement = false,
  enableDropFullscreen = false,
  onDrop,
}: WindowFileDragOptions) {
  const [isHovered, setHovered] = useState(false);

  useEffect(() => {
    const listening = new AbortController();
    const on = (target: EventTarget | null, type: string, listener: (event: DragEvent) => void) =>
      target?.addEventListener(type, listener as EventListener, { signal: listening.signal });
    let lastEntered: EventTarget | null = null;

    on(isOnlyOverElement ? ref.current : window, 'dragover', (event) => {
      event.preventDefault();
      setHovered(true);
    });
    on(window, 'dragenter', (event) => (lastEntered = event.target));
    on(window, 'dragleave', (event) => {
      event.preventDefault();
      // Every element that the drag passes reports leaving, after the next one was entered.
      const hasMovedOn =
        event.relatedTarget !== null || (lastEntered !== null && lastEntered !== event.target);
      if (isOnlyOverElement ? event.target === ref.current : !hasMovedOn) setHovered(false);
    });
    if (enableDropFullscreen) on(window, 'dragover', (event) => event.preventDefault());
    // First, because the drop may redraw the caller, which attaches all of these anew.
    on(window, 'drop', () => setHovered(false));
    on(enableDropFullscreen ? window : ref.current, 'drop', onDrop);
    return () => listening.abort();
  }, [ref, isOnlyOverElement, enableDropFullscreen, onDrop]);

  return { isHovered };
}
