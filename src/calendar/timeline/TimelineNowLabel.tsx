import { type RefObject, useEffect } from 'react';
import { clockLabel } from '#src/calendar/data/clockReading.ts';
import { calendarClock } from './calendarClock.ts';

const toPixels = (scale: number) => `${calendarClock.getState().nowSeconds * scale}px`;

/**
 * Updates one CSS variable on the grid every minute. The now-line and the faded part of each booking follow it, without
 * being rendered again.
 */
export function useMovingNow(gridRef: RefObject<HTMLElement | null>, scale: number) {
  useEffect(
    () => calendarClock.subscribe(() => gridRef.current?.style.setProperty('--now', toPixels(scale))),
    [gridRef, scale],
  );
  return { '--now': toPixels(scale) };
}

/** The current time on the business's clock, at its place on the axis. */
export function TimelineNowLabel() {
  const nowSeconds = calendarClock((clock) => clock.nowSeconds);
  return <time className="timeline-now-label">{clockLabel(nowSeconds)}</time>;
}
