/*
 * Draws the calendar as a grid with people or resources down the side and days across the top. The
 * flat list of timelines is grouped into rows, and the scroll position from useOverview decides
 * which rows are drawn. The full height is kept on the track and a margin below the heads stands
 * in for the rows skipped above, so scrolling behaves as if all rows were there. Cells and heads
 * get positions in the whole grid, which lets them share one highlighted cell.
 */
import './overview.css';
import { type CSSProperties, useMemo } from 'react';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { HoveredBooking } from '#src/calendar/booking-popover/HoveredBooking.tsx';
import { calendarTimelinesStore } from '#src/calendar/data/calendarTimelinesStore.ts';
import { closedPeriodsStore, findClosedPeriod } from '#src/calendar/data/closedDatesStore.ts';
import { EventMarks } from '#src/calendar/event-box/EventMarks.tsx';
import { useShowQuickActions } from '#src/calendar/quick-actions/quickActionsStore.ts';
import { COLLAPSED_CELL_HEIGHT } from '#src/calendar/rules/cellEvents.ts';
import { calendarColumnToken } from '#src/calendar/rules/columnTokens.ts';
import { useCalendarParams } from '#src/calendar/state/useCalendar.ts';
import { __ } from '#src/calendar/texts.ts';
import { HEADS_HEIGHT, isCoveredAt } from '#src/calendar/timeline/columnSizes.ts';
import { NoStaffPlaceholder } from '#src/calendar/timeline/NoStaffPlaceholder.tsx';
import { useDayInView } from '#src/calendar/timeline/useDayInView.ts';
import { CollapsedCell } from './CollapsedCell.tsx';
import { CollapsedColumnHeader, CollapsedRowHeader } from './collapsedHeads.tsx';
import { useOverview } from './useOverview.ts';

/** Extra rows drawn beyond the visible ones, so that Tab always finds the next row. */
const SPARE_ROWS = 2;

/** Several days of several people: a row for each, a column for each day. Only the rows in view are drawn. */
export default function CalendarCollapsedView() {
  const timelines = calendarTimelinesStore(({ calendarExtendedTimelines }) => calendarExtendedTimelines[1]);
  // Rows keep the order in which their tokens first appear, and days keep their order within a
  // row. Timelines A1, B1, A2, B2 become A with 1 and 2, then B with 1 and 2.
  const rows = useMemo(() => [...Map.groupBy(timelines, calendarColumnToken)], [timelines]);
  // The first row supplies the dates for the whole grid, so the rows must cover the same days in
  // the same order. With no rows the list is empty.
  const dates = rows[0]?.[1].map(({ date }) => date) ?? [];
  const { locationId } = useCalendarParams();
  const periods = closedPeriodsStore(({ data }) => data);
  // Worked out once for each day and then found by column index, so heads and cells of a day
  // agree.
  const closed = dates.map((date) => findClosedPeriod(periods, locationId, date) !== undefined);
  const shouldShowQuickActionsOnCalendar = useShowQuickActions();
  const isCovered = useLocationValue(({ pathname }) => isCoveredAt(pathname));
  const { scrollingRef, trackRef, view, handlers } = useOverview(timelines, dates.length);
  useDayInView(scrollingRef, dates);

  // Few rows share the height; many rows scroll.
  const height = Math.max(
    Math.floor((view.height - HEADS_HEIGHT) / (rows.length || 1)),
    COLLAPSED_CELL_HEIGHT,
  );
  // With rows of 100 pixels and a scroll offset of 450, the fourth full row has passed, and taking
  // off two spare rows gives 2. Near the top the result would be negative, which slice would count
  // from the end of the list, hence the lower bound of 0.
  const first = Math.max(Math.floor(view.top / height) - SPARE_ROWS, 0);
  // In a view 600 pixels high at that same offset, 10.5 rounds up to 11 and the spare rows make it
  // 13. The end is exclusive, so rows 2 to 12 are drawn; an end beyond the list does no harm.
  const last = Math.ceil((view.top + view.height) / height) + SPARE_ROWS;
  // The height counts all rows, drawn or not, so the length of the scroll area doesn't change
  // while scrolling.
  const sizes = {
    '--days': dates.length,
    '--row-height': `${height}px`,
    height: HEADS_HEIGHT + rows.length * height,
  };

  // The track stays in place but hidden when there are no rows, so its ref remains attached. Row
  // indexes start from first, because the index within the slice would change with scrolling.
  return (
    <>
      <section
        ref={scrollingRef}
        aria-label={__('Bookings')}
        className={cx('overview', isCovered && '--covered')}
        {...handlers}
      >
        <EventMarks />
        {rows.length === 0 && (
          <div className="overview-empty">
            <NoStaffPlaceholder />
          </div>
        )}
        <div
          ref={trackRef}
          className="overview-rows"
          hidden={rows.length === 0}
          style={sizes as CSSProperties}
        >
          <div className="overview-row --heads" style={{ marginBottom: first * height }}>
            <div className="overview-corner" />
            {dates.map((date, index) => (
              <CollapsedColumnHeader key={date} date={date} dateIndex={index} isClosed={closed[index]!} />
            ))}
          </div>
          {rows.slice(first, last).map(([key, days], index) => (
            <div key={key} className="overview-row">
              <CollapsedRowHeader timeline={days[0]!} timelineIndex={first + index} />
              {days.map((timeline, columnIndex) => (
                <CollapsedCell
                  key={timeline.key}
                  timeline={timeline}
                  columnIndex={columnIndex}
                  height={height}
                  shouldShowQuickActionsOnCalendar={shouldShowQuickActionsOnCalendar}
                  rowIndex={first + index}
                  isClosed={closed[columnIndex]!}
                />
              ))}
            </div>
          ))}
        </div>
      </section>
      <HoveredBooking />
    </>
  );
}
