import { useEffect, useRef } from 'react';
import { reportError } from '#src/core/monitoring/reportError.ts';

interface IntervalPollerProps {
  callback?: () => unknown;
  /** The longest time between two runs, in milliseconds. */
  timeout?: number;
  checkInterval?: number;
}

/** Runs a task at once and then repeatedly. It goes by the clock, so a device that was asleep catches up. */
export function IntervalPoller({ callback, timeout = 1_500_000, checkInterval = 5000 }: IntervalPollerProps) {
  const lastRun = useRef(-Infinity);

  useEffect(() => {
    if (!callback) return undefined;
    // Up to a fifth earlier, so that devices which started together don't keep sending requests at the same time.
    const period = timeout - Math.round(timeout * Math.random() * 0.2);

    async function tick() {
      if (Date.now() - lastRun.current < period) return;
      lastRun.current = Date.now();
      try {
        await callback?.();
      } catch (error) {
        reportError(error, {}, { errorType: 'Interval settings pooling error' });
      }
    }

    void tick();
    const timer = setInterval(() => void tick(), checkInterval);
    return () => clearInterval(timer);
  }, [callback, timeout, checkInterval]);

  return null;
}
