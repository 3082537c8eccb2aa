/*
 * Checks which times `timesLeft` offers for a split working day, seen before, during and after it,
 * and for a day without shifts.
 */
import { expect, test } from 'vitest';
import { hmsToSeconds } from '#src/core/dates/secondsOfDay.ts';
import { timesLeft } from './timeOffValues.ts';

test.each([
  ['before the shift', '08:00', '10:00:00', '18:00:00'],
  ['at 15:10', '15:10', '15:10:00', '18:00:00'],
  ['after it', '19:00', '10:00:00', '18:00:00'],
])('a day off that isn’t whole begins %s', (_, now, startTime, endTime) => {
  // The break from 13:00 to 14:00 leaves no trace in the results, which run from the first start
  // to the last end.
  const shifts = [
    { startSeconds: hmsToSeconds('10:00'), endSeconds: hmsToSeconds('13:00') },
    { startSeconds: hmsToSeconds('14:00'), endSeconds: hmsToSeconds('18:00') },
  ];
  expect(timesLeft(shifts, hmsToSeconds(now))).toEqual({ startTime, endTime });
});

test('without known hours, it has the usual ones', () =>
  expect(timesLeft([], hmsToSeconds('15:10'))).toEqual({ startTime: '09:00:00', endTime: '17:00:00' }));
