import { type RefObject, useEffect } from 'react';
import { clockLabel } from '#src/calendar/data/clockReading.ts';
import { calendarClock } from './calendarClock.ts';

const toPixels = (scale: number) => `${calendarClock.getState().nowSeconds * scale}px`;

/**
 * Gives the grid one property, and moves it with each minute. The now-line and the part of each booking that is over
 * follow it, and nothing is drawn again.
 */
export function useMovingNow(gridRef: RefObject<HTMLElement | null>, scale: number) {
  useEffect(
    () => calendarClock.subscribe(() => gridRef.current?.style.setProperty('--now', toPixels(scale))),
    [gridRef, scale],
  );
  return { '--now': toPixels(scale) };
}

/** What the business's clock shows, at its place on the axis. */
export function TimelineNowLabel() {
  const nowSeconds = calendarClock((clock) => clock.nowSeconds);
  return <time className="timeline-now-label">{clockLabel(nowSeconds)}</time>;
}
