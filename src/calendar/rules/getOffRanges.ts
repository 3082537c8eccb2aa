import type { TimeRange } from '#src/calendar/state/Timeline.ts';
import { DAY_SECONDS } from './daySeconds.ts';

/** The times of a day between the shifts, before the first and after the last one. */
export function getOffRanges(shifts: readonly TimeRange[]): TimeRange[] {
  const ranges: TimeRange[] = [];
  let end = 0;
  for (const shift of shifts.toSorted((a, b) => a.startSeconds - b.startSeconds)) {
    if (shift.startSeconds > end) ranges.push({ startSeconds: end, endSeconds: shift.startSeconds });
    end = Math.max(end, shift.endSeconds);
  }
  return end < DAY_SECONDS ? [...ranges, { startSeconds: end, endSeconds: DAY_SECONDS }] : ranges;
}
