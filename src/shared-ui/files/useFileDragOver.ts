import { type RefObject, useEffect, useRef, useState } from 'react';
import { isFileDrag } from '#src/core/files/isFileDrag.ts';

/** Accepts files that are dropped on an element, or anywhere. `highlight` is true while files are held over it. */
export function useFileDragOver(
  onDrop: ((event: DragEvent) => void) | undefined,
  ref?: RefObject<HTMLElement | null>,
) {
  const [highlight, setHighlight] = useState(false);
  // A drag enters each child before it leaves the parent.
  const depth = useRef(0);

  // Runs after every render, because the element may appear later.
  useEffect(() => {
    const target: GlobalEventHandlers | null = ref ? ref.current : document;
    if (!target || !onDrop) return undefined;
    const listening = new AbortController();
    const on = (type: 'dragenter' | 'dragleave' | 'dragover' | 'drop', hear: (event: DragEvent) => void) =>
      target.addEventListener(type, (event) => isFileDrag(event) && hear(event), {
        signal: listening.signal,
      });
    function setDepth(next: number) {
      depth.current = Math.max(next, 0);
      setHighlight(depth.current > 0);
    }

    on('dragenter', () => setDepth(depth.current + 1));
    on('dragleave', () => setDepth(depth.current - 1));
    on('dragover', (event) => event.preventDefault());
    on('drop', (event) => {
      event.preventDefault();
      setDepth(0);
      onDrop(event);
    });
    return () => listening.abort();
  });

  return { highlight };
}
