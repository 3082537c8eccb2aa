import { useEffect, useState } from 'react';
import { flushSync } from 'react-dom';
import {
  rebindVisibilityFilters,
  visibilityFiltersStore,
} from '#src/calendar/state/visibilityFiltersStore.ts';

/** Brings the filters of the signed-in person in this business: the calendar waits for them. */
export function useVisibilityFiltersReady() {
  const [attempt, setAttempt] = useState(0);
  const [settled, setSettled] = useState({ attempt: -1, hasFailed: false });

  useEffect(() => {
    let isCurrent = true;
    // At once, so that the day is asked for before the browser lays out the page.
    const settle = (hasFailed: boolean) => isCurrent && flushSync(() => setSettled({ attempt, hasFailed }));
    rebindVisibilityFilters().then(
      () => settle(false),
      () => settle(true),
    );
    return () => {
      isCurrent = false;
    };
  }, [attempt]);

  const isSettled = settled.attempt === attempt;
  return {
    isReady: isSettled && !settled.hasFailed,
    isError: isSettled && settled.hasFailed,
    retry() {
      visibilityFiltersStore.reset();
      setAttempt(attempt + 1);
    },
  };
}
