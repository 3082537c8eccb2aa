import { clockLabel } from '#src/calendar/data/clockReading.ts';
import { gridPointerStore } from '#src/calendar/event-box/gridPointerStore.ts';

interface TimelineHoverProps {
  columnCount: number;
  /** The length of a slot in seconds. */
  timelineInterval: number;
  /** Pixels for each second of the day. */
  scale: number;
}

/** The free slot under the pointer, with its time. */
export function TimelineHover({ columnCount, timelineInterval, scale }: TimelineHoverProps) {
  const slot = gridPointerStore((pointer) => pointer.slot);
  if (!slot) return null;
  const width = 100 / columnCount;
  return (
    <div
      className="timeline-slot"
      style={{
        insetInlineStart: `${slot.column * width}%`,
        width: `${width}%`,
        marginTop: slot.seconds * scale,
        height: timelineInterval * scale,
      }}
    >
      {clockLabel(slot.seconds)}
    </div>
  );
}
