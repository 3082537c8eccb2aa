import { DAY_SECONDS } from './daySeconds.ts';

/** A moment, with the date and time that the business's clock shows. */
export interface ClockMoment {
  epoch: number;
  /** "2026-03-19" */
  dayKey: string;
  /** In seconds after midnight. */
  seconds: number;
}

interface DayPart {
  dayKey: string;
  startSeconds: number;
  endSeconds: number;
  startsHere: boolean;
  endsHere: boolean;
}

const dayAfter = (dayKey: string) =>
  new Date(Date.parse(dayKey) + DAY_SECONDS * 1000).toISOString().slice(0, 10);

/** The parts of an event on each of its days. One that ends at midnight has no part on the next day. */
export function splitEventByDay(start: ClockMoment, end: ClockMoment): DayPart[] {
  if (start.dayKey === end.dayKey) {
    // When the clocks go back, one hour happens twice, so the end may show an earlier time than the start.
    const isReadTwice = end.seconds <= start.seconds;
    const endSeconds = isReadTwice ? start.seconds + (end.epoch - start.epoch) / 1000 : end.seconds;
    return [
      {
        dayKey: start.dayKey,
        startSeconds: start.seconds,
        endSeconds: Math.min(endSeconds, DAY_SECONDS),
        startsHere: true,
        endsHere: true,
      },
    ];
  }
  const parts: DayPart[] = [];
  for (let dayKey = start.dayKey; dayKey <= end.dayKey; dayKey = dayAfter(dayKey)) {
    const isLast = dayKey === end.dayKey;
    if (isLast && end.seconds === 0) break;
    parts.push({
      dayKey,
      startSeconds: dayKey === start.dayKey ? start.seconds : 0,
      endSeconds: isLast ? end.seconds : DAY_SECONDS,
      startsHere: dayKey === start.dayKey,
      endsHere: isLast,
    });
  }
  parts.at(-1)!.endsHere = true;
  return parts;
}
