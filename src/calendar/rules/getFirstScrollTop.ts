import type { Timeline } from '#src/calendar/state/Timeline.ts';
import { DAY_SECONDS } from './daySeconds.ts';

interface Clock {
  today: string;
  nowSeconds: number;
}

const HOUR = 3600;
const USUAL_START = 8 * HOUR;
const ROOM_ABOVE_NOW = 192;
const ROOM_ABOVE_LABEL = 16;

/** The last whole hour before a time comes to the top, with its label in full. */
const showHour = (seconds: number, scale: number) =>
  Math.max(Math.floor(seconds / HOUR) * HOUR * scale - ROOM_ABOVE_LABEL, 0);

/** Where the now-line has what just was above it and what comes below. */
export const getNowScrollTop = ({ nowSeconds }: Clock, scale: number) =>
  showHour(nowSeconds - ROOM_ABOVE_NOW / scale, scale);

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
  return showHour(shifts.length ? start : USUAL_START, scale);
}
