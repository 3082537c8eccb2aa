/*
 * Shows one time on the axis, taken from the drag or else from the slot under the pointer, and
 * moves its label there by `scale` pixels per second.
 */
import { clockLabel } from '#src/calendar/data/clockReading.ts';
import { gridPointerStore } from '#src/calendar/event-box/gridPointerStore.ts';
import { useCalendar } from '#src/calendar/state/useCalendar.ts';

/** On the axis: when the dragged event begins, or the time that would be picked. */
export function TimeColumnSelectionIndicator({ scale }: { scale: number }) {
  const dragged = useCalendar('drag', ({ draggingEvent }) => draggingEvent?.start);
  const selected = gridPointerStore(({ slot }) => slot?.seconds);
  // `??` lets midnight through: a drag to second 0 still wins over the slot.
  const seconds = dragged ?? selected;
  if (seconds === undefined || seconds < 0) return null;
  return (
    <span
      aria-hidden
      data-qa="time-column-selection"
      className="timeline-selection-label"
      style={{ translate: `0 ${seconds * scale}px` }}
    >
      {clockLabel(seconds)}
    </span>
  );
}
