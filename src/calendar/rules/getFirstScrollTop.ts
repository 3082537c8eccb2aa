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

/** Scrolls the last whole hour before a time to the top, with its label fully visible. */
const showHour = (seconds: number, scale: number) =>
  Math.max(Math.floor(seconds / HOUR) * HOUR * scale - ROOM_ABOVE_LABEL, 0);

/** Places the now-line so that what has just passed is visible above it, and what comes next below. */
export const getNowScrollTop = (nowSeconds: number, scale: number) =>
  showHour(nowSeconds - ROOM_ABOVE_NOW / scale, scale);

/**
 * How far down a calendar opens: today at the current time, and after work where the last shift ends; before work and
 * on other days at the first shift.
 */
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
  const hasBegun = clock.nowSeconds >= start && timelines.some(({ date }) => date === clock.today);
  if (hasBegun) return getNowScrollTop(Math.min(clock.nowSeconds, end), scale);
  return showHour(shifts.length ? start : USUAL_START, scale);
}
