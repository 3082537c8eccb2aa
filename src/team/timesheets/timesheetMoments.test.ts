/*
 * Checks `workingTimeOf` with timesheets built by `sheet` and breaks built by `pause`. Both
 * helpers split "date time" readings into the separate fields that a timesheet stores. The zone is
 * given as Europe/London throughout, so the expected lengths don't depend on the device's own
 * zone.
 */
import { expect, test } from 'vitest';
import type { TimesheetBreak } from './Timesheet.ts';
import { workingTimeOf } from './timesheetMoments.ts';

const HOUR = 3_600_000;
const at = (reading: string) => reading.split(' ') as [string, string];

function sheet(start: string, end: string | null, breaks: TimesheetBreak[] = []) {
  const [roundedClockInDate, roundedClockInTime] = at(start);
  const [roundedClockOutDate, roundedClockOutTime] = end ? at(end) : [null, null];
  return { roundedClockInDate, roundedClockInTime, roundedClockOutDate, roundedClockOutTime, breaks };
}

function pause(start: string, end: string, compensationType: string): TimesheetBreak {
  const [[startDate, startTime], [endDate, endTime]] = [at(start), at(end)];
  return {
    __typename: 'TimeRangeBreak',
    breakId: start,
    startDate,
    startTime,
    endDate,
    endTime,
    roundedStartDate: startDate,
    roundedStartTime: startTime,
    roundedEndDate: endDate,
    roundedEndTime: endTime,
    breakType: { breakTypeId: '1', name: 'Lunch', emoji: '', duration: 1800, compensationType },
  };
}

// London's clocks go forward at 01:00 on 29 March 2026, so 00:30 to 08:30 is 00:30 to 07:30 in
// UTC: 7 hours. In October an hour is repeated, which makes it 9.
test.each([
  ['a day', '2026-03-19 09:00:00', '2026-03-19 17:00:00', 8],
  ['the night in which summer time begins', '2026-03-29 00:30:00', '2026-03-29 08:30:00', 7],
  ['the night in which it ends', '2026-10-25 00:30:00', '2026-10-25 08:30:00', 9],
  ['past midnight', '2026-03-19 22:00:00', '2026-03-20 02:00:00', 4],
])('%s has its hours, wherever the device is', (_, start, end, hours) => {
  expect(workingTimeOf(sheet(start, end), 'Europe/London')?.worked).toBe(hours * HOUR);
});

test('only breaks that nobody pays for are taken off', () => {
  const breaks = [
    pause('2026-03-19 12:00:00', '2026-03-19 12:30:00', 'UNPAID'),
    pause('2026-03-19 15:00:00', '2026-03-19 16:00:00', 'PAID'),
    // Somebody has corrected this break by hand, so that it ends before it starts.
    pause('2026-03-19 16:30:00', '2026-03-19 16:00:00', 'UNPAID'),
  ];
  const time = workingTimeOf(sheet('2026-03-19 09:00:00', '2026-03-19 17:00:00', breaks), 'Europe/London');
  // The breaks last 0.5, 1 and 0 hours, since a negative length counts as 0. Only the first is
  // unpaid, so 8 - 0.5 hours are worked.
  expect(time).toEqual({ onShift: 8 * HOUR, breaks: 1.5 * HOUR, unpaid: 0.5 * HOUR, worked: 7.5 * HOUR });
});

test('somebody on shift has worked until now, and who has not come nothing', () => {
  // London is still on UTC on this day, so this is 11:00 there, two hours after clocking in.
  const now = Date.parse('2026-03-19T11:00:00Z');
  expect(workingTimeOf(sheet('2026-03-19 09:00:00', null), 'Europe/London', now)?.worked).toBe(2 * HOUR);
  const notYet = {
    ...sheet('2026-03-19 09:00:00', null),
    roundedClockInDate: null,
    roundedClockInTime: null,
  };
  expect(workingTimeOf(notYet, 'Europe/London', now)).toBeUndefined();
});
