import { useEffect, useState } from 'react';
import { flushSync } from 'react-dom';
import {
  areFiltersTheirs,
  rebindVisibilityFilters,
  visibilityFiltersStore,
} from '#src/calendar/state/visibilityFiltersStore.ts';

/** Loads the signed-in person's filters for this business. The calendar waits for them. */
export function useVisibilityFiltersReady() {
  const [attempt, setAttempt] = useState(0);
  // If the days were loaded in advance, the filters are already there.
  const [settled, setSettled] = useState(() => ({ attempt: areFiltersTheirs() ? 0 : -1, hasFailed: false }));
  const isSettled = settled.attempt === attempt;

  useEffect(() => {
    if (isSettled) return undefined;
    let isCurrent = true;
    // Renders at once, so that the day is requested before the browser lays out the page.
    const settle = (hasFailed: boolean) => isCurrent && flushSync(() => setSettled({ attempt, hasFailed }));
    rebindVisibilityFilters().then(
      () => settle(false),
      () => settle(true),
    );
    return () => {
      isCurrent = false;
    };
  }, [attempt, isSettled]);

  return {
    isReady: isSettled && !settled.hasFailed,
    isError: isSettled && settled.hasFailed,
    retry() {
      visibilityFiltersStore.reset();
      setAttempt(attempt + 1);
    },
  };
}
