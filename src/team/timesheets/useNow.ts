import { useEffect, useState } from 'react';
import { useInterval } from '#src/core/hooks/useInterval.ts';

/** The moment in milliseconds, told anew every `interval` of them. Null stops it. */
export function useNow(interval: number | null) {
  const [now, setNow] = useState(Date.now);
  useInterval(() => setNow(Date.now()), interval);
  // Timers stand still while the device sleeps.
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
