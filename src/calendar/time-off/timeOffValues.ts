/*
 * Converts a time-off record into the values of a form and back, checks those values, and words
 * the question asked before a deletion. A record has no all-day flag: `toTimeOffValues` derives it
 * from the times, and `toTimeOffInput` turns it into times again. Validation goes through
 * `toTimeOffInput` too, so it judges the times that the input would carry.
 */
import { __, html__ } from '#src/calendar/texts.ts';
import { formatDate, formatTime } from '#src/core/dates/formatDate.ts';
import { formatDateRange } from '#src/core/dates/formatRange.ts';
import { secondsToHms } from '#src/core/dates/secondsOfDay.ts';
import type { TimeFormat } from '#src/core/dates/temporal.ts';
import { SETTINGS_RICH_TEXT_TAGS } from '#src/settings/shared/richTextTags.tsx';
import type { TimeOffRecord } from '#src/calendar/data/absenceRecords.ts';
import type { TimeRange } from '#src/calendar/state/Timeline.ts';
import {
  LAST_TIME,
  type Shift,
  type Times,
  toTimes,
  USUAL_SHIFT,
  validateEndDateAfterStart,
  validateEndTimeAfterStart,
} from '#src/calendar/shifts/shiftRules.ts';

export const WHOLE_DAY: Times = { startTime: '00:00:00', endTime: '23:59:59' };

/**
 * Times are compared as text, so '23:59', '23:59:00' and '23:59:59' all count as the end of the
 * day, while the start must be exactly '00:00:00'.
 */
export const isWholeDay = ({ startTime, endTime }: Times) =>
  startTime === WHOLE_DAY.startTime && endTime >= '23:59';

/** What is left of a day’s shifts: who goes home ill has worked until `now`, in seconds of the day. */
export function timesLeft(shifts: readonly TimeRange[], now = 0): Times {
  // Relies on the shifts being in order of time. An empty list gives 0 and 0, which the next line
  // turns into the usual shift.
  const [start, end] = [shifts[0]?.startSeconds ?? 0, shifts.at(-1)?.endSeconds ?? 0];
  if (end <= start) return toTimes(USUAL_SHIFT);
  // With shifts from 10:00 to 18:00, a `now` of 15:10 becomes the start; 08:00 and 19:00 lie
  // outside, so the start stays 10:00. An end beyond `LAST_TIME` is cut to it.
  return toTimes([
    secondsToHms(now > start && now < end ? now : start),
    secondsToHms(Math.min(end, LAST_TIME)),
  ]);
}

/** `usual`: the times that are offered once somebody says that it isn’t all day. */
export function toTimeOffValues(
  time: Omit<TimeOffRecord, 'id' | 'date'>,
  usual: Times = toTimes(USUAL_SHIFT),
) {
  const { employeeId, title: typeName, startDate, endDate, note } = time;
  const isAllDay = isWholeDay(time);
  // A whole day gets the usual times here, so that unticking all day doesn't leave 00:00:00 to
  // 23:59:59 in the fields.
  const { startTime, endTime } = isAllDay ? usual : time;
  return { employeeId, typeName, startDate, endDate, isAllDay, startTime, endTime, note };
}

export type TimeOffValues = ReturnType<typeof toTimeOffValues>;

/**
 * `WHOLE_DAY` is spread last to overwrite the usual times kept in the values. When `isAllDay` is
 * false, the spread adds nothing.
 */
export const toTimeOffInput = ({ isAllDay, ...values }: TimeOffValues) => ({
  ...values,
  ...(isAllDay && WHOLE_DAY),
});

export function validateTimeOff(values: TimeOffValues) {
  const { typeName, startDate, endDate, startTime, endTime } = toTimeOffInput(values);
  const errors = {
    typeName: typeName ? undefined : __('Add a type of time off in the settings first'),
    endDate: validateEndDateAfterStart(endDate, startDate),
    endTime: validateEndTimeAfterStart(endTime, startTime),
  };
  // Fields without a message are dropped, so an empty object means that the values are valid.
  return Object.fromEntries(Object.entries(errors).filter(([, message]) => message));
}

export function timeOffDeletionText(
  [start, end]: readonly [string, string],
  times: Shift,
  timeFormat: TimeFormat,
) {
  const [startTime, endTime] = times.map((time) => formatTime(time, { timeFormat })) as [string, string];
  const format = 'longDateFormat';
  return start === end
    ? html__(
        'This will delete time off on <strong>%{date}</strong> from <strong>%{startTime}</strong> till <strong>%{endTime}</strong>. Previously scheduled shifts will be restored.',
        { date: formatDate(start, { format }), startTime, endTime },
        SETTINGS_RICH_TEXT_TAGS,
      )
    : html__(
        'This will delete time off between <strong>%{dateRange}</strong> from <strong>%{startTime}</strong> till <strong>%{endTime}</strong>. Previously scheduled shifts will be restored.',
        { dateRange: formatDateRange(start, end, { format }), startTime, endTime },
        SETTINGS_RICH_TEXT_TAGS,
      );
}
