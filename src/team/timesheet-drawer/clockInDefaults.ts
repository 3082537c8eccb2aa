import { Temporal } from '#src/core/dates/temporal.ts';
import { momentOf } from '#src/team/timesheets/timesheetMoments.ts';

interface ScheduledShift {
  scheduledShiftDate?: string | null;
  scheduledShiftStartTime?: string | null;
  scheduledShiftEndTime?: string | null;
}

/** The initial times of a new timesheet: those of the shift if they have passed, otherwise now and no end. */
export function getClockInDefaults(
  timeZone: string,
  shift?: ScheduledShift | null,
  now = Temporal.Now.zonedDateTimeISO(timeZone),
): [clockIn: string, clockOut: string] {
  const {
    scheduledShiftDate: date,
    scheduledShiftStartTime: start,
    scheduledShiftEndTime: end,
  } = shift ?? {};
  const isPast = (time?: string | null) => {
    const moment = momentOf({ date, time }, timeZone);
    return moment !== undefined && moment <= now.epochMilliseconds;
  };
  return [
    start && isPast(start)
      ? start
      : now.toPlainTime().round({ smallestUnit: 'minute', roundingMode: 'floor' }).toString(),
    end && isPast(end) ? end : '',
  ];
}
