import { useEffect, useState } from 'react';
import { useInterval } from '#src/core/hooks/useInterval.ts';

/** The current time in milliseconds, updated every `interval` milliseconds. Null stops the updates. */
export function useNow(interval: number | null) {
  const [now, setNow] = useState(Date.now);
  useInterval(() => setNow(Date.now()), interval);
  // Timers pause while the device sleeps.
  useEffect(() => {
    if (interval === null) return;
    const catchUp = () => setNow(Date.now());
    const awake = new AbortController();
    document.addEventListener('visibilitychange', catchUp, { signal: awake.signal });
    window.addEventListener('focus', catchUp, { signal: awake.signal });
    return () => awake.abort();
  }, [interval]);
  return now;
}
