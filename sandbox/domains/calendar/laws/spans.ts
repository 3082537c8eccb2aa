// Times of a day in seconds, worked out apart from the salon.
import type { Booking } from '#sandbox/model/appointments.ts';

export type Span = readonly [start: number, end: number];

export const overlap = (some: readonly Span[], others: readonly Span[]) =>
  some.some(([start, end]) => others.some(([from, until]) => start < until && from < end));

/** When somebody is at work on it. While colour takes effect, they can serve somebody else. */
export function workOf({ startInSeconds, segments }: Booking): Span[] {
  let end = startInSeconds;
  return segments.flatMap(({ type, durationInSeconds }): Span[] => {
    const start = end;
    end += durationInSeconds;
    return type === 'PROCESSING' ? [] : [[start, end]];
  });
}
