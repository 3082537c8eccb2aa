/*
 * Turns the calendar's date and view into the text for the days shown. A day and a month are
 * formatted from the date alone, while the other views first work out the ends of their range.
 */
import { formatDate } from '#src/core/dates/formatDate.ts';
import { formatDateRange } from '#src/core/dates/formatRange.ts';
import { getCalendarDateRange } from '#src/calendar/rules/calendarDays.ts';
import { CALENDAR_VIEW, type CalendarView } from '#src/calendar/wire.ts';

interface ShownDays {
  date: string;
  view: CalendarView;
  weekStart?: number;
  today: string;
  isShort: boolean;
}

/** The days on the screen: "Thursday, March 19", "Mar 16 – 22". The year is added unless it is the current one. */
export function formatCalendarRange({ date, view, weekStart, today, isShort }: ShownDays): string {
  // Compares the first four characters, so both strings must begin with the year: 2025-12-31 seen
  // on 2026-01-02 gets its year.
  const showYear = date.slice(0, 4) !== today.slice(0, 4);
  if (view === CALENDAR_VIEW.DAY)
    return formatDate(date, { format: isShort ? 'weekday-short-date' : 'weekday-long-date', showYear });
  if (view === CALENDAR_VIEW.MONTH) return formatDate(date, { format: 'monthYearDate' });
  const { from, to } = getCalendarDateRange(date, view, weekStart);
  return formatDateRange(from, to, {
    format: isShort ? 'mediumDateFormat' : 'longDateFormat',
    showYear,
  });
}
