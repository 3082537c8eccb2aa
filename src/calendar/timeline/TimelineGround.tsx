import { memo } from 'react';
import { getOffRanges } from '#src/calendar/rules/getOffRanges.ts';
import type { Timeline, TimeRange } from '#src/calendar/state/Timeline.ts';
import { __ } from '#src/calendar/texts.ts';
import { elsewhereLabel } from './hoursLabel.ts';

interface TimelineGroundProps {
  timeline: Timeline;
  /** The index of the column in the grid. */
  column: number;
  /** Pixels for each second of the day. */
  scale: number;
  isClosed: boolean;
}

/** The background of a column: free time is white, and leave shows its reason. */
export const TimelineGround = memo(function TimelineGround({
  timeline: { events, highlights },
  column,
  scale,
  isClosed,
}: TimelineGroundProps) {
  const place = ({ startSeconds, endSeconds }: TimeRange) => ({
    top: startSeconds * scale,
    height: (endSeconds - startSeconds) * scale,
  });
  return (
    <div className="timeline-ground" style={{ gridColumn: column + 1 }}>
      {getOffRanges(isClosed ? [] : highlights).map((range) => (
        <div key={range.startSeconds} className="timeline-off" style={place(range)} />
      ))}
      {events.map((event) => {
        if (event.type !== 'time-off' && event.type !== 'unavailability-indicator') return null;
        const title = event.type === 'time-off' ? event.title || __('Time off') : elsewhereLabel(event);
        return (
          <div key={event.key} className="timeline-off" style={place(event)}>
            <span className="timeline-off__title">{title}</span>
          </div>
        );
      })}
    </div>
  );
});
