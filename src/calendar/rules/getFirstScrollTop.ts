import type { Timeline } from '#src/calendar/state/Timeline.ts';
import { DAY_SECONDS } from './daySeconds.ts';

interface Clock {
  today: string;
  nowSeconds: number;
}

const ROOM_ABOVE_NOW = 256;
const ROOM_ABOVE_WORK = 24;
const USUAL_START = 8 * 3600;

/** Where the now-line has what just was above it and what comes below. */
export const getNowScrollTop = ({ nowSeconds }: Clock, scale: number) =>
  Math.max(nowSeconds * scale - ROOM_ABOVE_NOW, 0);

/** How far down a calendar opens: at the time it is while people work, else where they begin. */
export function getFirstScrollTop(
  timelines: readonly Pick<Timeline, 'date' | 'highlights'>[],
  clock: Clock,
  scale: number,
): number {
  const shifts = timelines
    .flatMap(({ highlights }) => highlights)
    .filter(({ startSeconds, endSeconds }) => endSeconds - startSeconds < DAY_SECONDS);
  const start = Math.min(...shifts.map(({ startSeconds }) => startSeconds), DAY_SECONDS);
  const end = Math.max(...shifts.map(({ endSeconds }) => endSeconds), 0);
  const isWorkingTime = clock.nowSeconds >= start && clock.nowSeconds < end;
  if (isWorkingTime && timelines.some(({ date }) => date === clock.today))
    return getNowScrollTop(clock, scale);
  return Math.max((shifts.length ? start : USUAL_START) * scale - ROOM_ABOVE_WORK, 0);
}
