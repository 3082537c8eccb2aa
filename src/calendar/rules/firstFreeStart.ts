import type { TimeRange } from '#src/calendar/state/Timeline.ts';
import { DAY_SECONDS } from './daySeconds.ts';

interface Day {
  /** The working hours. */
  highlights: readonly TimeRange[];
  events: readonly TimeRange[];
}

const isWithin = (slot: TimeRange) => (shift: TimeRange) =>
  shift.startSeconds <= slot.startSeconds && slot.endSeconds <= shift.endSeconds;
const overlaps = (slot: TimeRange) => (event: TimeRange) =>
  event.startSeconds < slot.endSeconds && slot.startSeconds < event.endSeconds;

/** The first slot of the day in which one of the columns is at work and has nothing on. */
export function firstFreeStart(columns: readonly Day[], slotSeconds: number): number | undefined {
  for (let startSeconds = 0; startSeconds < DAY_SECONDS; startSeconds += slotSeconds) {
    const slot = { startSeconds, endSeconds: startSeconds + slotSeconds };
    const isFree = ({ highlights, events }: Day) =>
      highlights.some(isWithin(slot)) && !events.some(overlaps(slot));
    if (columns.some(isFree)) return startSeconds;
  }
  return undefined;
}
