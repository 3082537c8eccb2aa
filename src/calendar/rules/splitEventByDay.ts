import { DAY_SECONDS } from './daySeconds.ts';

/** A moment, and what the business's clock and calendar show at it. */
export interface ClockMoment {
  epoch: number;
  /** "2026-03-19" */
  dayKey: string;
  /** After midnight. */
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

/** An event as it stands on each of its days. One that ends at midnight has nothing on the next day. */
export function splitEventByDay(start: ClockMoment, end: ClockMoment): DayPart[] {
  if (start.dayKey === end.dayKey) {
    // When the clocks go back, an hour is read twice: the end may show an earlier time than the start.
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
