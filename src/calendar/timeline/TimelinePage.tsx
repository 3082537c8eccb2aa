import { memo, useState } from 'react';
import { cx } from '#src/design-system/foundations/css.ts';
import { calendarPayloadStore } from '#src/calendar/data/calendarPayloadStore.ts';
import { closedPeriodsStore, findClosedPeriod } from '#src/calendar/data/closedDatesStore.ts';
import { getVisibleColumnRange, intervalsWidth } from '#src/calendar/rules/gridGeometry.ts';
import type { TimelinePage as Timelines } from '#src/calendar/state/Timeline.ts';
import { useCalendar } from '#src/calendar/state/useCalendar.ts';
import { calendarClock } from './calendarClock.ts';
import { getColumnWidth } from './columnSizes.ts';
import { NoStaffPlaceholder } from './NoStaffPlaceholder.tsx';
import { TimelineColumn } from './TimelineColumn.tsx';
import { TimelineGround } from './TimelineGround.tsx';
import { TimelineHeads } from './TimelineHeads.tsx';
import type { VisiblePart } from './useVisiblePart.ts';

interface TimelinePageProps {
  timelines: Timelines;
  part: VisiblePart;
  /** Pixels for each second of the day. */
  scale: number;
  place: 'previous' | 'current' | 'next';
  /** The side that the page slides in from, unless a finger pulled it in. */
  arrival?: 'from-start' | 'from-end';
}

/** The columns side by side. Only the visible ones are rendered, and one more on each side. */
export const TimelinePage = memo(function TimelinePage({
  timelines,
  part,
  scale,
  place,
  arrival,
}: TimelinePageProps) {
  const [cameFrom] = useState(arrival);
  const columns = useDrawnColumns(timelines, part, place);
  const today = calendarClock((clock) => clock.today);
  const [from, to] = [part.top / scale, part.bottom / scale];
  const isToday = timelines.map(({ date }) => date === today);

  return (
    <div
      className={cx('timeline-page', place !== 'current' && `--${place}`)}
      style={{
        gridTemplateColumns: `repeat(${timelines.length || 1}, minmax(0, 1fr))`,
        // The track is as wide as the current page; the pages beside it may have more or fewer columns.
        width:
          place === 'current' ? undefined : getColumnWidth(part.width, timelines.length) * timelines.length,
      }}
    >
      {timelines.length === 0 && <EmptyPage />}
      <TimelineHeads columns={columns} />
      <div className={cx('timeline-days', cameFrom && `--${cameFrom}`)}>
        {columns.map((column) => (
          <TimelineGround key={column.timeline.key} {...column} scale={scale} />
        ))}
        {isToday.includes(true) && (
          <div
            className="timeline-now"
            style={{ gridColumn: `${isToday.indexOf(true) + 1} / ${isToday.lastIndexOf(true) + 2}` }}
          />
        )}
        {columns.map(({ timeline, column }) => {
          const day = timeline.date === today ? 'today' : timeline.date < today ? 'past' : 'future';
          return (
            <TimelineColumn
              key={timeline.key}
              timeline={timeline}
              column={column}
              scale={scale}
              from={from}
              to={to}
              day={day}
            />
          );
        })}
      </div>
    </div>
  );
});

function useDrawnColumns(
  timelines: Timelines,
  { left, width }: VisiblePart,
  place: TimelinePageProps['place'],
) {
  const periods = closedPeriodsStore(({ data }) => data);
  const locationId = useCalendar('params', ({ calendarLocationId = '' }) => calendarLocationId);
  const columnWidth = getColumnWidth(width, timelines.length);
  const availableWidth = width - intervalsWidth;
  // A page beside the current one shows the columns next to it first.
  const lefts = { previous: columnWidth * timelines.length - availableWidth, current: left, next: 0 };
  const { startIndex, endIndex } = getVisibleColumnRange({
    currentTotalDiffX: lefts[place],
    availableWidth,
    // `left` is counted from the start in both writing directions, so the calculation is always left to right.
    isRtl: false,
    columnCount: timelines.length,
    estimateColumnSize: () => columnWidth,
  });
  const first = Math.max(startIndex - 1, 0);
  return timelines.slice(first, endIndex + 2).map((timeline, index) => ({
    timeline,
    column: first + index,
    isClosed: findClosedPeriod(periods, locationId, timeline.date) !== undefined,
  }));
}

/** Shows that the day is loading, or that nobody works then. */
function EmptyPage() {
  const isComing = calendarPayloadStore(({ fetchingData }) => fetchingData);
  return <div className="timeline-empty">{!isComing && <NoStaffPlaceholder />}</div>;
}
