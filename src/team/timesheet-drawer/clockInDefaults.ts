import { Temporal } from '#src/core/dates/temporal.ts';
import { momentOf } from '#src/team/timesheets/timesheetMoments.ts';

interface ScheduledShift {
  scheduledShiftDate?: string | null;
  scheduledShiftStartTime?: string | null;
  scheduledShiftEndTime?: string | null;
}

/** What a timesheet that is added begins with: the shift's times as far as they are past, else now and nothing. */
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
