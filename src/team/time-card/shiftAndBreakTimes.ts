// Days and times of a timesheet are the business's. Lengths between them go by moments: clocks change at night.
import { wallClockToEpochMs } from '#src/core/dates/readDateTime.ts';
import { Temporal } from '#src/core/dates/temporal.ts';
import {
  isOnShift,
  type OngoingBreak,
  type ScheduledBreak,
  type Timesheet,
} from '#src/team/timesheets/Timesheet.ts';
import { momentOf } from '#src/team/timesheets/timesheetMoments.ts';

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
 * From clock-in to clock-out, breaks included; nothing while somebody is on shift. It goes by whole minutes, as the
 * timesheet does.
 */
export function workedTime(timesheet: Timesheet, timeZone: string) {
  const { clockInDate, clockInTime, clockOutDate, clockOutTime } = timesheet;
  const start = momentOf({ date: clockInDate, time: clockInTime }, timeZone);
  const end = momentOf({ date: clockOutDate, time: clockOutTime }, timeZone);
  return start === undefined || end === undefined ? undefined : toMinute(end) - toMinute(start);
}

/** When a break begins, and when it should be over: as planned, else by the length of its kind. */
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
  // One that begins after it should be over is late. One that ends half a day earlier ends after midnight.
  const isOvernight = end < start - DAY / 2;
  return { start, end: isOvernight ? wallClockToEpochMs(dayAfter(date), endTime, timeZone) : end };
}

/** Time for a planned break: from 10 minutes before it until it is over. */
export function isScheduledBreakDue(
  now: number,
  timesheet: Timesheet,
  item: ScheduledBreak,
  timeZone: string,
) {
  const { start, end } = breakTimes(item, timeZone);
  return isOnShift(timesheet) && Math.floor((start - now) / MINUTE) < 10 && end - now >= 1000;
}
