/*
 * Checks the day arithmetic of the calendar views: where a view starts, which days it lists and
 * how past days are moved up to today. The current moment is passed in, so the results don't
 * depend on when the tests run.
 */
import { expect, test } from 'vitest';
import { Temporal } from '#src/core/dates/temporal.ts';
import {
  getCalendarDays,
  getFirstDayInView,
  getMonthViewStart,
  notPastDay,
  notPastViewStart,
} from './calendarDays.ts';

// The number is the first weekday, 0 for Sunday and 1 for Monday. As 2026-06-07 is a Sunday, a
// week begun on Monday starts six days earlier.
test.each([
  ['a day stands for itself', 'day', 1, '2026-06-07'],
  ['the week of a Sunday, begun on Monday', 'week', 1, '2026-06-01'],
  ['the week of a Sunday, begun on Sunday', 'week', 0, '2026-06-07'],
  ['the month, from the week of its first', 'month', 0, '2026-05-31'],
] as const)('%s', (_, view, weekStart, expected) =>
  expect(getFirstDayInView('2026-06-07', view, weekStart)).toBe(expected),
);

test('a month is six weeks', () => {
  // The 1st of July 2026 is a Wednesday.
  expect(getMonthViewStart('2026-07-15', 0)).toEqual({
    firstDayOfMonthView: '2026-06-28',
    numberOfDaysToShow: 42,
  });
  expect(getCalendarDays('2026-02-27', 3).dates).toEqual(['2026-02-27', '2026-02-28', '2026-03-01']);
  expect(() => getCalendarDays('2026-02-27', 0)).toThrow('numberOfDaysToShow must be greater than 0');
});

test('no day lies in the past', () => {
  const now = Temporal.ZonedDateTime.from('2026-06-10T23:30[Europe/London]');
  expect(['2026-06-09', '2026-06-11', ''].map((day) => notPastDay(day, now))).toEqual([
    '2026-06-10',
    '2026-06-11',
    '',
  ]);
  // The week of 12 June begins before today, so it is cut to the 10th. July lies ahead and keeps
  // its first day.
  expect(notPastViewStart('2026-06-12', now, 'week')).toBe('2026-06-10');
  expect(notPastViewStart('2026-07-15', now, 'month')).toBe('2026-07-01');
});
