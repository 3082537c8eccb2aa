// Dates and times of a timesheet are in the business's time zone. Lengths are calculated from moments, because the
// clocks may change during a shift.
import { wallClockToEpochMs } from '#src/core/dates/readDateTime.ts';
import { Temporal } from '#src/core/dates/temporal.ts';
import {
  isOnShift,
  type OngoingBreak,
  type ScheduledBreak,
  type Timesheet,
} from '#src/team/timesheets/Timesheet.ts';
import { momentOf } from '#src/team/timesheets/timesheetMoments.ts';
import { LATEST_RETURN } from '#src/team/wire.ts';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;

const dayAfter = (date: string) => Temporal.PlainDate.from(date).add({ days: 1 }).toString();

export function shiftTimes(
  { scheduledShiftDate: date, scheduledShiftStartTime: start, scheduledShiftEndTime: end }: Timesheet,
  timeZone: string,
) {
  const isOvernight = date && start && end && end < start;
  return {
    start: momentOf({ date, time: start }, timeZone),
    end: momentOf({ date: isOvernight ? dayAfter(date) : date, time: end }, timeZone),
  };
}

const toMinute = (moment: number) => Math.round(moment / MINUTE) * MINUTE;

/**
 * The time from clocking in to clocking out, including breaks; nothing during the shift. Calculated in whole minutes,
 * like the timesheet.
 */
export function workedTime(timesheet: Timesheet, timeZone: string) {
  const { clockInDate, clockInTime, clockOutDate, clockOutTime } = timesheet;
  const start = momentOf({ date: clockInDate, time: clockInTime }, timeZone);
  const end = momentOf({ date: clockOutDate, time: clockOutTime }, timeZone);
  return start === undefined || end === undefined ? undefined : toMinute(end) - toMinute(start);
}

/** When a break begins and when it should end: as planned, or otherwise by the usual length of its kind. */
export function breakTimes(item: OngoingBreak | ScheduledBreak, timeZone: string) {
  const [date, startTime, endTime] =
    item.__typename === 'OngoingBreak'
      ? [item.startDate, item.startTime, item.scheduledEndTime]
      : [item.scheduledStartDate, item.scheduledStartTime, item.scheduledEndTime];
  const start = wallClockToEpochMs(date, startTime, timeZone);
  if (!endTime) {
    const end = start + item.breakType.duration * 1000;
    return { start, end: end - (end % MINUTE) };
  }
  const end = wallClockToEpochMs(date, endTime, timeZone);
  // If the planned end is a little before the start, the break began late. If it is half a day or more before, the
  // break ends after midnight.
  const isOvernight = end < start - DAY / 2;
  return { start, end: isOvernight ? wallClockToEpochMs(dayAfter(date), endTime, timeZone) : end };
}

/** When somebody should be back. Of a break that began after its planned end, the usual length counts. */
export function dueReturn(item: OngoingBreak, timeZone: string) {
  const { start, end } = breakTimes(item, timeZone);
  return end > start ? end : start + item.breakType.duration * 1000;
}

export const isForgottenBreak = (item: OngoingBreak, timeZone: string, now = Date.now()) =>
  now - dueReturn(item, timeZone) > LATEST_RETURN;

/** A planned break is due from 10 minutes before it until its end. */
export function isScheduledBreakDue(
  now: number,
  timesheet: Timesheet,
  item: ScheduledBreak,
  timeZone: string,
) {
  const { start, end } = breakTimes(item, timeZone);
  return isOnShift(timesheet) && Math.floor((start - now) / MINUTE) < 10 && end - now >= 1000;
}
