/*
 * Translates a stored timesheet into the shape sent to clients. Moments in milliseconds become
 * dates and times in the workspace's time zone, both exact and rounded, and the breaks taken are
 * followed by the planned ones in the same list. The status isn't stored but worked out from the
 * clock-in and clock-out.
 */
import type { Visit } from '#sandbox/http/Visit.ts';
import type { BlockedTimeType } from '#sandbox/model/shifts.ts';
import { TIMESHEET_STATUSES } from '#src/team/wire.ts';
import type { TakenBreak, Timesheet } from '#sandbox/model/timesheets.ts';
import { plannedBreaks } from '#sandbox/engines/work/timesheets.ts';

/** The day and time of a moment on the business's clock, exactly and in whole minutes. */
function textsOf(moment: number | null, timeZone: string) {
  // The fields read from this empty object are undefined, as for the end of a break that is still
  // going on.
  if (moment === null) return {};
  const exact = Temporal.Instant.fromEpochMilliseconds(moment).toZonedDateTimeISO(timeZone);
  // Date and time are rounded together so that the day can roll over: 23:59:40 becomes 00:00:00 of
  // the next day.
  const rounded = exact.round('minute');
  // Cuts off fractions of a second and doesn't round them.
  const timeOf = (at: Temporal.ZonedDateTime) => at.toPlainTime().toString({ smallestUnit: 'second' });
  return {
    date: exact.toPlainDate().toString(),
    time: timeOf(exact),
    roundedDate: rounded.toPlainDate().toString(),
    roundedTime: timeOf(rounded),
  };
}

export const breakTypeOnWire = ({
  id,
  name,
  emoji,
  duration,
  compensationType,
}: Omit<BlockedTimeType, 'businessId'>) => ({
  breakTypeId: id,
  name,
  emoji,
  duration,
  compensationType,
});

export function breakOnWire({ workspace: { timeZone } }: Visit, taken: TakenBreak) {
  const own = { breakId: taken.id, breakType: breakTypeOnWire(taken.breakType) };
  // Has to come before the look at the end: a break entered by its length can have no end either,
  // and would pass for an ongoing one.
  if (taken.duration !== null) return { __typename: 'DurationBreak', ...own, duration: taken.duration };
  const [start, end] = [textsOf(taken.start, timeZone), textsOf(taken.end, timeZone)];
  return {
    ...own,
    __typename: taken.end === null ? 'OngoingBreak' : 'TimeRangeBreak',
    startDate: start.date,
    startTime: start.time,
    roundedStartDate: start.roundedDate,
    roundedStartTime: start.roundedTime,
    endDate: end.date,
    endTime: end.time,
    roundedEndDate: end.roundedDate,
    roundedEndTime: end.roundedTime,
    scheduledEndTime: taken.plannedEnd,
  };
}

function statusOf({ clockIn, clockOut }: Timesheet) {
  // A missing clock-in decides first, whatever the clock-out holds.
  if (clockIn === null) return TIMESHEET_STATUSES.PendingClockIn;
  return clockOut === null ? TIMESHEET_STATUSES.ClockedIn : TIMESHEET_STATUSES.ClockedOut;
}

export function timesheetOnWire(visit: Visit, timesheet: Timesheet) {
  // Used for both clock moments here, while breakOnWire takes the zone from the visit itself.
  const { timeZone } = visit.workspace;
  const { id, employeeId, locationId, businessId, date, shift, isPaid, breaks } = timesheet;
  const [clockIn, clockOut] = [textsOf(timesheet.clockIn, timeZone), textsOf(timesheet.clockOut, timeZone)];
  return {
    timesheetId: id,
    status: statusOf(timesheet),
    employeeId,
    locationId,
    providerId: businessId,
    clockInDate: clockIn.date,
    clockInTime: clockIn.time,
    roundedClockInDate: clockIn.roundedDate,
    roundedClockInTime: clockIn.roundedTime,
    clockOutDate: clockOut.date,
    clockOutTime: clockOut.time,
    roundedClockOutDate: clockOut.roundedDate,
    roundedClockOutTime: clockOut.roundedTime,
    scheduledShiftDate: shift && date,
    scheduledShiftStartTime: shift && shift.start,
    scheduledShiftEndTime: shift && shift.end,
    paymentStatus: isPaid ? 'PAID' : null,
    breaks: [
      ...breaks.map((taken) => breakOnWire(visit, taken)),
      ...plannedBreaks(visit.tables, timesheet).map((planned) => ({
        __typename: 'ScheduledBreak',
        breakId: planned.id,
        externalSourceId: planned.time.id,
        scheduledStartDate: date,
        scheduledStartTime: planned.time.start,
        scheduledEndDate: date,
        scheduledEndTime: planned.time.end,
        breakType: breakTypeOnWire(planned.type),
      })),
    ],
  };
}
