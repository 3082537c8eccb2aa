import { useEffect, useState } from 'react';
import { sleep, whenIdle } from '#src/core/browser/timers.ts';
import { isOffline } from '#src/core/rest/offline.ts';

/** The line counts as idle when nothing has arrived for so long, in milliseconds. */
const QUIET = 500;
/** A page that reads ahead by itself keeps the line busy for long: nothing waits for that. */
const LONGEST_WAIT = 2000;

/** How to load the views that areas have marked with `isOpenedNext`. */
export const openedNext = new Set<() => Promise<unknown>>();

/** Drawers whose record has been read ahead, by address: they are drawn ahead like those that need none. */
export const readAheadDrawers = new Set<string>();

function whenLineIsIdle() {
  return new Promise<void>((resolve) => {
    const stop = () => {
      observer.disconnect();
      resolve();
    };
    let timer = setTimeout(stop, QUIET);
    setTimeout(stop, LONGEST_WAIT);
    const observer = new PerformanceObserver(() => {
      clearTimeout(timer);
      timer = setTimeout(stop, QUIET);
    });
    observer.observe({ type: 'resource' });
  });
}

/** For what follows a page: its requests have been answered, and it has been drawn. */
export async function whenPageStands() {
  await whenLineIsIdle();
  // A slow device may still be drawing.
  await whenIdle();
}

const MARGIN = 1000;

/** True a moment after the first page stands, with a line that is up: for what comes by itself. */
export function useIsPageDone() {
  const [isDone, setIsDone] = useState(false);
  useEffect(() => {
    const begin = () => setIsDone(true);
    void whenPageStands()
      .then(() => sleep(MARGIN))
      .then(() => (isOffline() ? window.addEventListener('online', begin, { once: true }) : begin()));
    return () => window.removeEventListener('online', begin);
  }, []);
  return isDone;
}

/** Fetches what people open next, one view after the other; false if the browser saves data. */
export async function fetchOpenedNext(): Promise<boolean> {
  const { connection } = navigator as { connection?: { saveData?: boolean } };
  if (connection?.saveData) return false;
  await whenPageStands();
  for (const load of openedNext) {
    // What doesn't arrive is asked for again when somebody opens it.
    await load().catch(() => {});
    openedNext.delete(load);
  }
  return true;
}
