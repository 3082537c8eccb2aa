/*
 * Pins down when a timeline object is reused, who counts as present on the calendar, and how a
 * date becomes three pages. Events are small stubs built from whole hours. Each test that makes
 * timelines creates its own maker, so nothing remembered in one can affect another.
 */
import { expect, test } from 'vitest';
import { isAtWork, timelineHasContent } from '#src/calendar/rules/timelineContent.ts';
import type { CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';
import { createTimelineMaker, getPageDates } from './timelines.ts';
import type { WorkingDay } from './workingDays.ts';

/**
 * Takes hours and gives seconds of the day: `at(9, 12)` runs from 32400 to 43200.
 */
const at = (start: number, end: number) => ({ startSeconds: start * 3600, endSeconds: end * 3600 });
/**
 * The cast hides that most event fields are absent, so code under test may rely on the key, type
 * and times only. Two events of one type that start at the same hour would share a key.
 */
const event = (type: string, start: number, end: number) =>
  ({ key: `${type} ${start}`, type, ...at(start, end) }) as unknown as CalendarEvent;

const column = { type: 'employee', id: '7', name: 'Amara' } as const;
const date = '2026-03-19';
const leave = (start: number, end: number) => event('time-off', start, end) as WorkingDay['events'][number];

test('a timeline stays the same object until something in it changes', () => {
  const { make } = createTimelineMaker();
  // The later booking is listed first, so the order of keys expected below can only come from
  // sorting.
  const bookings = [event('booking', 11, 12), event('booking', 9, 10)];
  const hours: WorkingDay = { shifts: [at(9, 12), at(13, 17)], events: [] };
  const first = make({ column, date, bookings, hours });
  expect(first).toMatchObject({ key: 'e-7,2026-03-19', hoursLabel: '9:00 – 5:00' });
  expect(first.events.map(({ key }) => key)).toEqual(['booking 9', 'booking 11']);
  // The very same arrays and objects are passed again. The maker compares by identity, so equal
  // copies would not give back `first`.
  expect(make({ column, date, bookings, hours })).toBe(first);

  // New working hours make a new timeline, but its boxes don't have to be drawn again.
  const later = make({ column, date, bookings, hours: { ...hours, shifts: [at(10, 17)] } });
  expect(later).not.toBe(first);
  expect(later.events).toBe(first.events);
});

// The last row has no hours at all, which `makeTimeline` treats as a whole open day. That is why
// it expects true where the empty shifts of a day off expect false.
test.each([
  ['works', { shifts: [at(9, 17)], events: [] }, [], true],
  ['has the day off', { shifts: [], events: [] }, [], false],
  ['has the day off, and a booking', { shifts: [], events: [] }, [event('booking', 9, 10)], true],
  ['is on leave all day', { shifts: [at(9, 17)], events: [leave(9, 17)] }, [], false],
  ['is on leave in the morning', { shifts: [at(9, 17)], events: [leave(9, 12)] }, [], true],
  ['has hours that nobody knows yet', undefined, [], true],
])('who %s is on the calendar: %#', (_, hours, bookings, expected) => {
  const timeline = createTimelineMaker().make({ column, date, bookings, hours });
  expect(timelineHasContent(timeline)).toBe(expected);
});

test('who is on leave all day is away, though a lunch is planned for them', () => {
  const onLeave = { shifts: [at(9, 17)], events: [leave(9, 17)] };
  const withBox = (type: string, hours: WorkingDay) =>
    isAtWork(createTimelineMaker().make({ column, date, bookings: [event(type, 12, 13)], hours }));
  // Leave from 9 to 17 covers the whole shift, so the kind of box decides: a blocked time doesn't
  // bring the person back, a booking does. Without the leave, the shift itself is enough.
  expect(withBox('blocked-time', onLeave)).toBe(false);
  expect(withBox('booking', onLeave)).toBe(true);
  expect(withBox('blocked-time', { ...onLeave, events: [] })).toBe(true);
});

test('pages are days, or the weeks that hold them', () => {
  expect(getPageDates({ calendarDate: date, calendarView: 'day' })).toEqual([
    ['2026-03-18'],
    ['2026-03-19'],
    ['2026-03-20'],
  ]);
  // 19 March 2026 is a Thursday. With weeks that start on Monday its week begins on the 16th, and
  // the neighbouring pages begin seven days to either side.
  const weeks = getPageDates({ calendarDate: date, calendarView: 'week' }, 1);
  expect(weeks.map((dates) => [dates.length, dates[0]])).toEqual([
    [7, '2026-03-09'],
    [7, '2026-03-16'],
    [7, '2026-03-23'],
  ]);
});
