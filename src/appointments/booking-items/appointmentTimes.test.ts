/*
 * Checks how seconds on the business's clock become real moments and the texts that are sent. Most
 * cases use London's clock changes of 2026, forward on 29 March and back on 25 October, where
 * clock time and elapsed time part.
 */
import { expect, test } from 'vitest';
import { momentIn } from '#src/core/entities/momentIn.ts';
import {
  isAppointmentInPast,
  momentsOfSpan,
  realTimeOfDay,
  toDateAndTimeOfDay,
  toProviderInstantText,
  toWallClockUtcText,
} from './appointmentTimes.ts';

/**
 * Builds the function that the code under test asks for the moment: without an argument it gives
 * the fixed `now`, otherwise the value as read in London.
 */
const londonAt =
  (now: string) =>
  (value = now) =>
    momentIn('Europe/London', value);

// On 29 March 14:00 is already summer time, so 13:00 UTC: 13:01 is past it, 12:59 isn't. On 25
// October it is 14:00 UTC again, so 13:30 is still before it. Hour 0 counts as a start, but an
// item without one isn't past, even a day later.
test.each([
  ['2026-03-29', 14, '2026-03-29T13:01:00Z', true],
  ['2026-03-29', 14, '2026-03-29T12:59:00Z', false],
  ['2026-10-25', 14, '2026-10-25T13:30:00Z', false],
  ['2026-03-19', 0, '2026-03-19T00:01:00Z', true],
  ['2026-03-18', null, '2026-03-19T00:01:00Z', false],
])('%s at %s, seen at %s, is past: %s', (startDate, hour, now, isPast) => {
  const completeBookingItems = [{ key: '1', startInSeconds: hour === null ? null : hour * 3600 }];
  expect(isAppointmentInPast({ startDate, completeBookingItems }, londonAt(now))).toBe(isPast);
});

test('in the night in which the clocks go forward, 1:30 is 2:30, and three hours from 0:30 end at 4:30', () => {
  const hour = 3600;
  const at = (date: string, time: number) => realTimeOfDay(date, time * hour, 'Europe/London') / hour;
  expect([0.5, 1.5, 2, 25].map((time) => at('2026-03-29', time))).toEqual([0.5, 2.5, 2, 25]);
  // 25.5 hours from 28 March is 1:30 on the 29th, which is skipped, hence 26.5. In October 1:30
  // comes twice and needs no shift.
  expect([at('2026-03-28', 25.5), at('2026-10-25', 1.5)]).toEqual([26.5, 1.5]);
  const span = { start: 0.5 * hour, end: 3.5 * hour };
  const [start, end] = momentsOfSpan('2026-03-29', span, 'Europe/London');
  expect([start, end].map((moment) => moment.toPlainTime().toString())).toEqual(['00:30:00', '04:30:00']);
});

test('each service gets the time in its own form', () => {
  // 37,805 seconds are 10:30:05. The 50,430 below are 14:00:30, whose seconds are dropped, and
  // 14:00 in summer time is 13:00 UTC.
  expect(toWallClockUtcText('2024-05-01', 37_805)).toBe('2024-05-01T10:30:05.000Z');
  expect(toProviderInstantText('2026-03-29', 50_430, londonAt(''))).toBe('2026-03-29T13:00:00.000Z');
  expect(toDateAndTimeOfDay('2026-03-29', 0)).toEqual({
    date: '2026-03-29',
    timeOfDay: { hours: 0, minutes: 0, seconds: 0 },
  });
  expect([toDateAndTimeOfDay('', 0), toDateAndTimeOfDay('2026-03-29', null)]).toEqual([null, null]);
});
