import { Temporal, type ZonedDateTime } from '#src/core/dates/temporal.ts';
import { CALENDAR_VIEW, type CalendarView } from '#src/calendar/wire.ts';

const toDate = (day: string | Temporal.PlainDate) => Temporal.PlainDate.from(day);

export const addDays = (day: string, days: number) => toDate(day).add({ days }).toString();

/** The days from the first one on: "2026-03-19", "2026-03-20". */
export function getCalendarDays(startDay: string, numberOfDaysToShow: number): { dates: string[] } {
  if (numberOfDaysToShow <= 0) throw new Error('numberOfDaysToShow must be greater than 0');
  const start = toDate(startDay);
  return { dates: Array.from({ length: numberOfDaysToShow }, (_, days) => start.add({ days }).toString()) };
}

/** The first and the last day of a date's week; 0 is Sunday. */
export function getWeekBounds(date: Temporal.PlainDate, weekStart = 0) {
  const startOfWeek = date.subtract({ days: ((date.dayOfWeek % 7) - weekStart + 7) % 7 });
  return { startOfWeek, endOfWeek: startOfWeek.add({ days: 6 }) };
}

export const isInWeek = (date: Temporal.PlainDate, reference: Temporal.PlainDate, weekStart = 0) =>
  getWeekBounds(date, weekStart).startOfWeek.equals(getWeekBounds(reference, weekStart).startOfWeek);

/** Six whole weeks, beginning with the one that contains the month's first day. */
export function getMonthViewStart(day: string, weekStartsOn: number) {
  const firstOfMonth = toDate(day).with({ day: 1 });
  const { startOfWeek } = getWeekBounds(firstOfMonth, weekStartsOn);
  return { firstDayOfMonthView: startOfWeek.toString(), numberOfDaysToShow: 42 };
}

/** The day, or today if the day has passed. */
export function notPastDay(day: string | undefined, now: ZonedDateTime): string {
  const today = now.toPlainDate().toString();
  if (!day) return '';
  return day > today ? day : today;
}

/** How many days a view shows at once. */
export const DAYS_IN_VIEW = { day: 1, day_3: 3, week: 7, month: 42 } as const satisfies Record<
  CalendarView,
  number
>;

/** The first day of the page that contains a day: in the week view, the first day of that week. */
export function getFirstDayInView(day: string, view: CalendarView, weekStart = 0): string {
  if (view === CALENDAR_VIEW.WEEK) return getWeekBounds(toDate(day), weekStart).startOfWeek.toString();
  if (view === CALENDAR_VIEW.MONTH) return getMonthViewStart(day, weekStart).firstDayOfMonthView;
  return day;
}

/** The first and the last day that a view shows. */
export function getCalendarDateRange(day: string, view: CalendarView, weekStart?: number) {
  const from = getFirstDayInView(day, view, weekStart);
  return { from, to: addDays(from, DAYS_IN_VIEW[view] - 1) };
}

export const addMonths = (day: string, months: number) => toDate(day).add({ months }).toString();

/** Like `notPastDay`, for the first day of the week or month in the views that show those. */
export function notPastViewStart(
  day: string | undefined,
  now: ZonedDateTime,
  view: CalendarView | undefined,
  weekStart?: number,
): string {
  if (!day || !view) return '';
  const start =
    view === CALENDAR_VIEW.MONTH ? `${day.slice(0, 8)}01` : getFirstDayInView(day, view, weekStart);
  return notPastDay(start, now);
}
