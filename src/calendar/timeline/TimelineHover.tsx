import { cx } from '#src/design-system/foundations/css.ts';
import { clockLabel, clockRangeLabel } from '#src/calendar/data/clockReading.ts';
import { gridPointerStore } from '#src/calendar/event-box/gridPointerStore.ts';
import { gridTaskStore } from '#src/calendar/picking/gridTaskStore.ts';
import { DAY_SECONDS } from '#src/calendar/rules/daySeconds.ts';
import type { TimelinePage } from '#src/calendar/state/Timeline.ts';
import { takenLabel } from './pressSlot.ts';

interface TimelineHoverProps {
  timelines: TimelinePage;
  /** The length of a slot in seconds. */
  timelineInterval: number;
  /** Pixels for each second of the day. */
  scale: number;
}

/**
 * The slot under the pointer or the keyboard's cursor, with its time. While a time is being picked, it is as long as
 * the booking and says what is in the way.
 */
export function TimelineHover({ timelines, timelineInterval, scale }: TimelineHoverProps) {
  const slot = gridPointerStore((pointer) => pointer.slot);
  const task = gridTaskStore(({ slotTask }) => slotTask);
  const timeline = slot && timelines[slot.column];
  if (!timeline) return null;
  const { column, seconds } = slot;
  const length = task?.length ?? timelineInterval;
  const taken = task && takenLabel(timeline, seconds, length);
  const width = 100 / timelines.length;
  return (
    <div
      data-qa="time-selection"
      className={cx('timeline-slot', task && '--picking', taken && '--taken')}
      style={{
        insetInlineStart: `${column * width}%`,
        width: `${width}%`,
        marginTop: seconds * scale,
        height: Math.min(length, DAY_SECONDS - seconds) * scale,
      }}
    >
      <span>{task?.length ? clockRangeLabel(seconds, seconds + length) : clockLabel(seconds)}</span>
      {taken && <small>{taken}</small>}
    </div>
  );
}
