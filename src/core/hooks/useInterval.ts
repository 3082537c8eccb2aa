import { useEffect, useEffectEvent } from 'react';

/** Calls the latest callback every `delay` ms; null stops it. */
export function useInterval(callback: () => void, delay: number | null = 0) {
  const tick = useEffectEvent(callback);
  useEffect(() => {
    if (delay === null) return undefined;
    const timer = setInterval(() => tick(), delay);
    return () => clearInterval(timer);
  }, [delay]);
}
