/*
 * Passes its children through unchanged and logs one measurement of them. The start time is taken
 * in the first render and the frame callback fills in the duration. Each change of the timelines
 * restarts a timer, which at its end unsubscribes and reports.
 */
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { logInfo } from '#src/core/monitoring/reportError.ts';
import { calendarTimelinesStore } from '#src/calendar/data/calendarTimelinesStore.ts';

const QUIET_FOR = 2000;

/**
 * Reports once, when the view has settled: how long the first frame took, and how often the days have changed since
 * then.
 */
export function RenderMeasurement({ id, view, children }: { id: string; view: string; children: ReactNode }) {
  const [startedAt] = useState(() => performance.now());
  const report = useEffectEvent((measured: object) =>
    logInfo(`${id}:performance`, { ...measured, id, view }),
  );
  useEffect(() => {
    const measured = { mountDuration: 0, renderCount: 0 };
    const frame = requestAnimationFrame(
      () => (measured.mountDuration = Math.round(performance.now() - startedAt)),
    );
    let timer: ReturnType<typeof setTimeout> | undefined;
    const stop = calendarTimelinesStore.subscribe(count);
    function count() {
      measured.renderCount += 1;
      clearTimeout(timer);
      timer = setTimeout(() => {
        stop();
        report(measured);
      }, QUIET_FOR);
    }
    // Starts the timer even if the store never changes. It also counts as one, so three later
    // changes give a renderCount of 4.
    count();
    return () => {
      stop();
      clearTimeout(timer);
      cancelAnimationFrame(frame);
    };
  }, [startedAt]);
  return children;
}
