/*
 * Checks the order of Temporal values, the counting of days and the measuring of times. London
 * serves as the zone because its clocks go forward on 29 March 2026.
 */
import { expect, test } from 'vitest';
import { resolveCompare, timeBetween } from './compareDates.ts';
import { hmsToSeconds } from './secondsOfDay.ts';
import { type DateTimeValue, Temporal } from './temporal.ts';
import { daysBetween, getMonthName, isSameSecond } from './zonedDates.ts';

const zoned = (text: string) => Temporal.ZonedDateTime.from(`${text}[Europe/London]`);

test.each<[DateTimeValue, DateTimeValue]>([
  [Temporal.PlainDate.from('2026-05-03'), Temporal.PlainDate.from('2026-05-04')],
  [Temporal.PlainTime.from('09:00'), Temporal.PlainTime.from('10:00')],
  [Temporal.Instant.from('2026-05-03T09:00Z'), Temporal.Instant.from('2026-05-03T09:01Z')],
  [zoned('2026-05-03T09:00'), zoned('2026-05-03T10:00')],
])('%s comes before %s', (earlier, later) => {
  expect([
    resolveCompare(earlier, later),
    resolveCompare(later, earlier),
    resolveCompare(later, later),
  ]).toEqual([-1, 1, 0]);
});

test('a kind without an order is refused', () => {
  // A duration is none of the five kinds that can be compared; the cast only gets it past the
  // compiler. The error names it by its string tag.
  const duration = Temporal.Duration.from('PT1H') as unknown as Temporal.PlainDate;
  expect(() => resolveCompare(duration, duration)).toThrow('Temporal.Duration');
});

test('days are counted by the calendar, also when the clocks change', () => {
  // Only two minutes apart, but midnight lies between them.
  expect(daysBetween(zoned('2026-03-28T23:59'), zoned('2026-03-29T00:01'))).toBe(1);
  // These are exactly 24 hours apart, because the night loses an hour, yet the calendar dates
  // differ by two.
  expect(daysBetween(zoned('2026-03-30T00:30'), zoned('2026-03-28T23:30'))).toBe(-2);
});

test('times are measured, compared to the second, and read from a text', () => {
  expect(
    timeBetween(
      Temporal.PlainDateTime.from('2026-05-03T09:00'),
      Temporal.PlainDateTime.from('2026-05-03T10:30'),
      'hour',
    ),
  ).toBe(1.5);
  expect(isSameSecond(zoned('2026-05-03T09:00:01.2'), zoned('2026-05-03T09:00:01.9'))).toBe(true);
  expect([getMonthName(zoned('2026-05-31T23:30')), getMonthName(null)]).toEqual(['May', '']);
  // 10:30 is 10 × 3600 + 30 × 60 = 37,800 seconds. An empty text counts as 0, an unreadable one as
  // NaN.
  expect(['10:30', '01:02:03', '', 'x'].map(hmsToSeconds)).toEqual([37_800, 3723, 0, NaN]);
});
