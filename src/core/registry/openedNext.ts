import { whenIdle } from '#src/core/browser/timers.ts';

/** The line counts as idle when nothing has arrived for so long, in milliseconds. */
const QUIET = 500;
/** A page that reads ahead by itself keeps the line busy for long: nothing waits for that. */
const LONGEST_WAIT = 2000;

/** How to load the views that areas have marked with `isOpenedNext`. */
export const openedNext = new Set<() => Promise<unknown>>();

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

/** Fetches what people open next, one view after the other, unless the browser saves data. */
export async function fetchOpenedNext() {
  const { connection } = navigator as { connection?: { saveData?: boolean } };
  if (connection?.saveData) return;
  await whenLineIsIdle();
  // A slow device may still be drawing the first page.
  await whenIdle();
  for (const load of openedNext) {
    await load();
    openedNext.delete(load);
  }
}
