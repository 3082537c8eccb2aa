import { memo, useState } from 'react';
import { cx } from '#src/design-system/foundations/css.ts';
import { createEventDrawer } from '#src/calendar/event-box/drawEvent.tsx';
import { useFindOwnStatus } from '#src/calendar/event-box/useFindOwnStatus.ts';
import { getTimelineSlots } from '#src/calendar/rules/timelineSlots.ts';
import type { Timeline } from '#src/calendar/state/Timeline.ts';
import { useCalendar } from '#src/calendar/state/useCalendar.ts';

interface TimelineColumnProps {
  timeline: Timeline;
  /** The index of the column in the grid. */
  column: number;
  /** Pixels for each second of the day. */
  scale: number;
  /** The part of the day that is drawn, in seconds after midnight. */
  from: number;
  to: number;
  day: 'past' | 'today' | 'future';
}

/** The bookings and blocked times of one column. It is rendered again only when one of them changes. */
export const TimelineColumn = memo(function TimelineColumn({
  timeline: { name, events },
  column,
  scale,
  from,
  to,
  day,
}: TimelineColumnProps) {
  const [drawEvent] = useState(createEventDrawer);
  const findOwnStatus = useFindOwnStatus();
  const slots = getTimelineSlots(events);
  const lifted = useCalendar('drag', ({ initialDraggingEvent }) => {
    const event = initialDraggingEvent?.event;
    // Dragging a booking lifts all its boxes. Of a blocked time that is shared or repeats, only the dragged box is
    // lifted.
    const isHere = event && (event.type === 'booking' ? slots.has(event.key) : events.includes(event));
    return isHere ? event.key : undefined;
  });
  return (
    <div className={cx('timeline-column', day !== 'future' && `--${day}`)} style={{ gridColumn: column + 1 }}>
      {events.map((event) =>
        event.startSeconds < to && event.endSeconds > from
          ? drawEvent(event, {
              person: name,
              scale,
              slot: slots.get(event.key),
              isToday: day === 'today',
              ownStatus: findOwnStatus(event),
              isLifted: event.key === lifted,
            })
          : null,
      )}
    </div>
  );
});
