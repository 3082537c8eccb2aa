/*
 * Draws the month as a grid of seven columns and six rows under a line of weekday names. The days
 * come from useMonthDays with both their events and their total counts, since the events at hand
 * may be fewer than the day has. Each cell lists the matching events that fit and leaves the rest
 * to a count that opens the day. Pointing at a cell highlights the weekday above it through a
 * shared store.
 */
import './overview.css';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { HoveredBooking } from '#src/calendar/booking-popover/HoveredBooking.tsx';
import { closedPeriodsStore, findClosedPeriod } from '#src/calendar/data/closedDatesStore.ts';
import { EventMarks } from '#src/calendar/event-box/EventMarks.tsx';
import { getHiddenEventCounts, maxMonthCellEvents } from '#src/calendar/rules/cellEvents.ts';
import { useCalendarParams, useCalendarState } from '#src/calendar/state/useCalendar.ts';
import { __ } from '#src/calendar/texts.ts';
import { calendarClock } from '#src/calendar/timeline/calendarClock.ts';
import { drawLine, LeftOut, matchingEvents } from './cellParts.tsx';
import { highlightedCellStore } from './highlightedCellStore.ts';
import { useMonthDays } from './useMonthDays.ts';
import { openDay } from '#src/calendar/timeline/navigateCalendar.ts';
import { useOverview } from './useOverview.ts';

/**
 * Used both to work out the cell height and as the first grid row, so the two can't drift apart.
 */
const WEEKDAYS_HEIGHT = 36;
const LEAST_CELL_HEIGHT = 100;

/** Six weeks, each day with its first few events. */
export default function MonthView() {
  // Handed to openDay when a day is pressed; this view doesn't change the state itself.
  const state = useCalendarState();
  const days = useMonthDays();
  const { locationId } = useCalendarParams();
  const periods = closedPeriodsStore(({ data }) => data);
  const isPhone = useIsMobile();
  const { scrollingRef, trackRef, view, handlers } = useOverview(days, 1);
  // A view 756 pixels high leaves 720 for six weeks, so 120 each. At 500 pixels the division gives
  // 77, the minimum of 100 applies, and the grid becomes taller than the view.
  const height = Math.max(Math.floor((view.height - WEEKDAYS_HEIGHT) / 6), LEAST_CELL_HEIGHT);
  // A phone has no room beside the day's number, so the counts take up one of the lines.
  const limit = maxMonthCellEvents(height) - (isPhone ? 1 : 0);

  // The first seven days also supply the weekday names, so the list must start on the first day of
  // a week. Heads and cells then share a column index from 0 to 6.
  return (
    <>
      <section ref={scrollingRef} aria-label={__('Bookings')} className="overview" {...handlers}>
        <EventMarks />
        <div
          ref={trackRef}
          className="overview-month"
          style={{ gridTemplateRows: `${WEEKDAYS_HEIGHT}px repeat(6, ${height}px)` }}
        >
          {days.slice(0, 7).map(({ date }, index) => (
            <MonthWeekdayHeader key={index} day={date} index={index} isShort={isPhone} />
          ))}
          {days.map(({ date, events, count, matchingCount, isOutside, isDayOff }, index) => {
            // A closed period and a day off both dim the cell, but only a closed period puts the
            // word in it, and only when the day has no events at all.
            const isClosed = findClosedPeriod(periods, locationId, date) !== undefined;
            // A tall cell could show more events than the server has sent.
            const listed = matchingEvents(events).slice(0, limit);
            // The number of lines really drawn is passed, not the limit. If 9 events match, 5 were
            // sent and 7 would fit, only 5 are listed, and a count based on 7 would leave two
            // events unmentioned. The filters are judged by the day's totals for the same reason.
            const leftOut = getHiddenEventCounts({
              areAnyFiltersApplied: matchingCount < count,
              countOfAllEvents: count,
              countOfFetchedEvents: events.length,
              countOfEventsMatchingFilters: matchingCount,
              maxNumberOfDisplayedEvents: listed.length,
            });
            const showDay = () => openDay(state, date);
            // The index modulo 7 is the weekday's column: the tenth day has index 9 and highlights
            // column 2. No row is given, as the month has no row heads.
            return (
              <div
                key={date}
                data-date={date}
                className={cx('overview-cell', (isClosed || isDayOff) && '--off')}
                onPointerEnter={() => highlightedCellStore.setHighlightedCell({ column: index % 7 })}
              >
                <button
                  type="button"
                  className="overview-cell__area"
                  aria-label={formatDate(date, { format: 'weekday-long-day' })}
                  onClick={showDay}
                />
                <MonthDayLabel date={date} isFaded={isOutside} isShort={isPhone} />
                {listed.map(drawLine)}
                <LeftOut {...leftOut} onOpenDay={showDay} />
                {isClosed && count === 0 && <span className="overview-cell__reason">{__('Closed')}</span>}
              </div>
            );
          })}
        </div>
      </section>
      <HoveredBooking />
    </>
  );
}

function MonthWeekdayHeader({ day, index, isShort }: { day: string; index: number; isShort: boolean }) {
  // The selector yields a boolean, so moving the pointer redraws only the head that loses the
  // highlight and the one that gains it.
  const isHighlighted = highlightedCellStore(({ column }) => column === index);
  return (
    <div className={cx('overview-weekday', isHighlighted && '--highlighted')}>
      {formatDate(day, { format: isShort ? 'weekday-short' : 'weekday-long' })}
    </div>
  );
}

/** The day's number; the first of a month includes the month's name, and today is marked. */
function MonthDayLabel({ date, isFaded, isShort }: { date: string; isFaded: boolean; isShort: boolean }) {
  // Today has its own branch because only the number is marked. If today is also the first of a
  // month, the short month name follows outside the mark, whatever the width.
  const isToday = calendarClock(({ today }) => today === date);
  // This relies on dates being strings that end in a two-digit day.
  const isFirst = date.endsWith('-01');
  const month = isShort ? 'short' : 'long';
  // Hidden from screen readers because the button in the same cell already carries the full date
  // as its label.
  return (
    <div aria-hidden className={cx('overview-day', isFaded && '--faded')}>
      {isToday ? (
        <>
          <mark>{formatDate(date, { format: 'day-numeric' })}</mark>
          {isFirst && formatDate(date, { format: 'month-short' })}
        </>
      ) : (
        formatDate(date, { format: isFirst ? `day-numeric-month-${month}` : 'day-numeric' })
      )}
    </div>
  );
}
