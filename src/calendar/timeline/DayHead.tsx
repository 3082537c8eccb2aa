/*
 * Draws the head of a column that stands for a date: the day's number, the weekday and the hours.
 * A press passes the date to `openDay` together with the calendar state. Unlike the heads of the
 * day view, it has no menu, so it needs nothing from its parent but the column.
 */
import { formatDate } from '#src/core/dates/formatDate.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { useCalendarState } from '#src/calendar/state/useCalendar.ts';
import { calendarClock } from './calendarClock.ts';
import { hoursLabel } from './hoursLabel.ts';
import { openDay } from './navigateCalendar.ts';
import type { DrawnColumn } from './DrawnColumn.ts';

/** The head of one of several days. Pressing it opens that day. */
export function DayHead({ timeline, column, isClosed }: DrawnColumn) {
  const { date } = timeline;
  const state = useCalendarState();
  // The selector compares inside the clock's store, so the head gets a new value when the day
  // changes, not at each tick.
  const isToday = calendarClock(({ today }) => today === date);
  return (
    <button
      type="button"
      // The arrow keys lead here from the bookings.
      tabIndex={-1}
      data-column={column}
      className={cx('timeline-head', isToday && '--today')}
      style={{ gridColumn: column + 1 }}
      onClick={() => openDay(state, date)}
    >
      <span className="timeline-head__day">{formatDate(date, { format: 'day-numeric' })}</span>
      <span className="timeline-head__texts">
        <b>{formatDate(date, { format: 'weekday-long' })}</b>
        <small>{hoursLabel(timeline, isClosed)}</small>
      </span>
    </button>
  );
}
