import { type RefObject, useEffect, useState } from 'react';

interface WindowFileDragOptions {
  /** The element that accepts drops. */
  ref: RefObject<HTMLElement | null>;
  /** Counts a drag only while it is over that element. */
  disableHoverEffectOnDragInWindow?: boolean;
  /** Accepts a drop anywhere on the page. */
  enableDropFullscreen?: boolean;
  onDrop: (event: DragEvent) => void;
}

/** Follows a drag over the window, and passes on the dropped files. */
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
      // Every element on the way fires a leave event, after the enter event of the next one.
      const hasMovedOn =
        event.relatedTarget !== null || (lastEntered !== null && lastEntered !== event.target);
      if (isOnlyOverElement ? event.target === ref.current : !hasMovedOn) setHovered(false);
    });
    if (enableDropFullscreen) on(window, 'dragover', (event) => event.preventDefault());
    // Comes first, because the drop may re-render the caller, which attaches all of these again.
    on(window, 'drop', () => setHovered(false));
    on(enableDropFullscreen ? window : ref.current, 'drop', onDrop);
    return () => listening.abort();
  }, [ref, isOnlyOverElement, enableDropFullscreen, onDrop]);

  return { isHovered };
}
