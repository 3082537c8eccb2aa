import { useEffect, useState } from 'react';

export const inSeconds = (seconds: number) => new Date(Date.now() + seconds * 1000).toISOString();

const secondsUntil = (target: string | undefined) =>
  target ? Math.max(0, Math.ceil((Date.parse(target) - Date.now()) / 1000)) : 0;

/** The remaining whole seconds. A new target appears with the next tick, or immediately with a new `key`. */
export function useCountdown(target: string | undefined): number {
  const [seconds, setSeconds] = useState(() => secondsUntil(target));
  useEffect(() => {
    if (!target) return;
    const timer = setInterval(() => {
      const left = secondsUntil(target);
      setSeconds(left);
      if (left === 0) clearInterval(timer);
    }, 1000);
    return () => clearInterval(timer);
  }, [target]);
  return target ? seconds : 0;
}

export const formatCountdown = (seconds: number) =>
  `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
