import { useEffect, useState } from 'react';

function createObserver() {
  let callback: ResizeObserverCallback = () => {};
  let frame = 0;
  const observer =
    typeof ResizeObserver === 'undefined'
      ? undefined
      : new ResizeObserver((entries, self) => {
          frame = requestAnimationFrame(() => callback(entries, self));
        });
  return {
    observer,
    follow: (next: ResizeObserverCallback) => {
      callback = next;
    },
    stop: () => {
      observer?.disconnect();
      cancelAnimationFrame(frame);
    },
  };
}

/**
 * An observer to which the caller attaches elements; undefined if the browser has none. The callback runs in the next
 * frame, so it may change the layout.
 */
export function useResizeObserver(callback: ResizeObserverCallback): ResizeObserver | undefined {
  const [{ observer, follow, stop }] = useState(createObserver);
  useEffect(() => follow(callback), [follow, callback]);
  useEffect(() => stop, [stop]);
  return observer;
}
