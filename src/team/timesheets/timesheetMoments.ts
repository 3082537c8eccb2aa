// Lengths of working time. Dates and times are in the business's time zone, so that the device's time zone and clock
// changes don't matter.
import { wallClockToEpochMs } from '#src/core/dates/readDateTime.ts';
import type { TimesheetBreak } from './Timesheet.ts';

/** Some have no day or time yet. */
interface Reading {
  date?: string | null;
  time?: string | null;
}

export const momentOf = ({ date, time }: Reading, timeZone: string) =>
  date && time ? wallClockToEpochMs(date, time, timeZone) : undefined;

/** A break that is still going on gets longer all the time. One that ends before it starts counts as 0. */
export function getBreakDurationSeconds(
  taken: TimesheetBreak | null | undefined,
  timeZone: string,
  now = Date.now(),
): number {
  if (!taken || taken.__typename === 'ScheduledBreak') return 0;
  if (taken.__typename === 'DurationBreak') return taken.duration;
  const start = momentOf({ date: taken.roundedStartDate, time: taken.roundedStartTime }, timeZone);
  const end =
    taken.__typename === 'OngoingBreak'
      ? now
      : momentOf({ date: taken.roundedEndDate, time: taken.roundedEndTime }, timeZone);
  return start === undefined || end === undefined ? 0 : Math.max(0, (end - start) / 1000);
}

/** In milliseconds. */
const lengthOf = (breaks: readonly TimesheetBreak[], timeZone: string, now?: number) =>
  breaks.reduce((sum, taken) => sum + getBreakDurationSeconds(taken, timeZone, now) * 1000, 0);

export const unpaidTimeIn = (breaks: readonly TimesheetBreak[], timeZone: string, now?: number) =>
  lengthOf(
    breaks.filter(({ breakType }) => breakType.compensationType !== 'PAID'),
    timeZone,
    now,
  );

interface Clocked {
  roundedClockInDate?: string | null;
  roundedClockInTime?: string | null;
  roundedClockOutDate?: string | null;
  roundedClockOutTime?: string | null;
  breaks: readonly TimesheetBreak[];
}

/** In milliseconds; nothing before clocking in. `worked` excludes unpaid breaks. */
export function workingTimeOf(timesheet: Clocked, timeZone: string, now = Date.now()) {
  const { roundedClockInDate, roundedClockInTime, roundedClockOutDate, roundedClockOutTime } = timesheet;
  const start = momentOf({ date: roundedClockInDate, time: roundedClockInTime }, timeZone);
  if (start === undefined) return undefined;
  const end = momentOf({ date: roundedClockOutDate, time: roundedClockOutTime }, timeZone) ?? now;
  const onShift = Math.max(0, end - start);
  const unpaid = unpaidTimeIn(timesheet.breaks, timeZone, now);
  const breaks = lengthOf(timesheet.breaks, timeZone, now);
  return { onShift, breaks, unpaid, worked: Math.max(0, onShift - unpaid) };
}

interface Shift extends Clocked {
  scheduledShiftDate?: string | null;
  scheduledShiftStartTime?: string | null;
  scheduledShiftEndTime?: string | null;
}

/** How much of the planned time is left for somebody on shift. Negative after that. */
export function remainingShiftTime(timesheet: Shift, timeZone: string, now = Date.now()) {
  const { scheduledShiftDate: date, scheduledShiftStartTime, scheduledShiftEndTime } = timesheet;
  const [start, end] = [scheduledShiftStartTime, scheduledShiftEndTime].map((time) =>
    momentOf({ date, time }, timeZone),
  );
  const clockIn = momentOf(
    { date: timesheet.roundedClockInDate, time: timesheet.roundedClockInTime },
    timeZone,
  );
  if (start === undefined || end === undefined || clockIn === undefined) return undefined;
  return end - start - Math.max(0, now - clockIn);
}
