import { useEffect, useState } from 'react';
import { sleep, whenIdle } from '#src/core/browser/timers.ts';
import { isOffline } from '#src/core/rest/offline.ts';

/** The connection counts as idle after this many milliseconds without data. */
const QUIET = 500;
/** A page that loads data early can keep the connection busy for long: nothing waits longer than this. */
const LONGEST_WAIT = 2000;

/** How to load the views that areas have marked with `isOpenedNext`. */
export const openedNext = new Set<() => Promise<unknown>>();

/** Addresses of drawers whose record is already loaded: they are rendered early, like those that need no record. */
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

/** Settles once the page's requests have been answered and it has been rendered. */
export async function whenPageStands() {
  await whenLineIsIdle();
  // A slow device may still be rendering.
  await whenIdle();
}

const MARGIN = 1000;

/** True shortly after the first page is ready, if there is a connection: for anything that opens automatically. */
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

/** Loads the views that people open next, one after the other; returns false if the browser is saving data. */
export async function fetchOpenedNext(): Promise<boolean> {
  const { connection } = navigator as { connection?: { saveData?: boolean } };
  if (connection?.saveData) return false;
  await whenPageStands();
  for (const load of openedNext) {
    // If it fails, it is loaded when somebody opens it.
    await load().catch(() => {});
    openedNext.delete(load);
  }
  return true;
}
