/*
 * Checks how wall-clock times become moments and lengths: across midnight, across a change of the
 * clocks, and for breaks that begin late or have no planned end. The builders return partial
 * objects, which is why they need casts.
 */
import { expect, test } from 'vitest';
import type { OngoingBreak, ScheduledBreak, Timesheet } from '#src/team/timesheets/Timesheet.ts';
import { TIMESHEET_STATUSES } from '#src/team/wire.ts';
import { breakTimes, isScheduledBreakDue, shiftTimes, workedTime } from './shiftAndBreakTimes.ts';

const LONDON = 'Europe/London';
const MINUTE = 60_000;
const breakType = { breakTypeId: '1', name: 'Lunch', emoji: '🥪', duration: 1800, compensationType: 'PAID' };

const timesheet = (changes: Partial<Timesheet>) =>
  ({ status: TIMESHEET_STATUSES.ClockedIn, breaks: [], ...changes }) as unknown as Timesheet;
const begun = (startTime: string, scheduledEndTime: string | null = null) =>
  ({
    __typename: 'OngoingBreak',
    breakType,
    startDate: '2026-03-19',
    startTime,
    scheduledEndTime,
  }) as OngoingBreak;
const planned = (scheduledStartTime: string, scheduledEndTime: string) =>
  ({
    __typename: 'ScheduledBreak',
    breakType,
    scheduledStartDate: '2026-03-19',
    scheduledStartTime,
    scheduledEndTime,
  }) as ScheduledBreak;

// London skips the hour from 01:00 to 02:00 that night, so eight hours on the clock are seven
// worked. Both ends are rounded to 00:30 and 08:30 first, so the odd seconds don't shorten the
// result.
test('in the night in which the clocks change, a shift is as long as it was, to the minute', () => {
  const shift = timesheet({
    clockInDate: '2026-03-29',
    clockInTime: '00:30:05',
    clockOutDate: '2026-03-29',
    clockOutTime: '08:30:01',
  });
  expect(workedTime(shift, LONDON)).toBe(7 * 60 * MINUTE);
});

test('a shift after midnight ends on the next day', () => {
  const { start = 0, end = 0 } = shiftTimes(
    timesheet({
      scheduledShiftDate: '2026-03-19',
      scheduledShiftStartTime: '22:00:00',
      scheduledShiftEndTime: '02:00:00',
    }),
    LONDON,
  );
  expect(end - start).toBe(4 * 60 * MINUTE);
});

// Without a planned end, 12:00:20 plus 1800 seconds is 12:30:20, cut to 12:30:00, which leaves 29
// minutes and 40 seconds. An end of 00:20 lies over half a day before 23:50 and moves to the next
// day, whereas 12:30 is just a minute before 12:31 and stays.
test.each([
  ['by its kind, to the minute', begun('12:00:20'), 29 + 40 / 60],
  ['as planned', begun('12:10:00', '12:30:00'), 20],
  ['after midnight', begun('23:50:00', '00:20:00'), 30],
  ['before it was begun, where that was late', begun('12:31:00', '12:30:00'), -1],
])('a break ends %s', (_, item, minutes) => {
  const { start, end } = breakTimes(item, LONDON);
  expect((end - start) / MINUTE).toBeCloseTo(minutes);
});

test.each([
  ['9 minutes before it', '11:51:00', {}, true],
  ['10 minutes before it', '11:50:00', {}, false],
  ['in its last second', '12:29:59', {}, true],
  ['when it is over', '12:30:00', {}, false],
  ['for somebody who isn’t there', '12:00:00', { status: TIMESHEET_STATUSES.Pending }, false],
])('a planned break is due: %s', (_, time, changes, expected) => {
  // London is on UTC on this date, so the Z time equals the wall clock.
  const now = Date.parse(`2026-03-19T${time}Z`);
  expect(isScheduledBreakDue(now, timesheet(changes), planned('12:00:00', '12:30:00'), LONDON)).toBe(
    expected,
  );
});
