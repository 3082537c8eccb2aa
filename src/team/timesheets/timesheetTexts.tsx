// Texts about a timesheet, for its drawer and for lists.
import type { ComponentProps } from 'react';
import { formatDate, formatTime } from '#src/core/dates/formatDate.ts';
import { Temporal, type TimeFormat } from '#src/core/dates/temporal.ts';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import { __, html__ } from '#src/team/texts.ts';
import { TIMESHEET_STATUSES, type TimesheetStatus } from '#src/team/wire.ts';
import { formatTimesheetDuration } from './formatTimesheetDuration.ts';

interface Stand {
  status: TimesheetStatus;
  paymentStatus?: string | null;
  size?: ComponentProps<typeof Tag>['size'];
}

export function TimesheetStatusBadge({ status, paymentStatus, size }: Stand) {
  const look = { size, css: { whiteSpace: 'nowrap' } } as const;
  // Payment is checked before the status, so a paid timesheet reads "Paid" and never "Clocked Out"
  // as well.
  if (paymentStatus === 'PAID')
    return (
      <Tag variant="positive" {...look}>
        <CheckIcon size="xs" />
        {__('Paid')}
      </Tag>
    );
  // Somebody whose clocking out is pending still counts as clocked in.
  if (status === TIMESHEET_STATUSES.ClockedIn || status === TIMESHEET_STATUSES.PendingClockOut)
    return (
      <Tag variant="accent" {...look}>
        {__('Clocked In')}
      </Tag>
    );
  // Every other status, such as `Pending` or `PendingClockIn`, ends in the plain tag.
  return status === TIMESHEET_STATUSES.ClockedOut ? (
    <Tag variant="positive" {...look}>
      {__('Clocked Out')}
    </Tag>
  ) : (
    <Tag {...look}>{__('Not clocked in')}</Tag>
  );
}

/** How early or late somebody was, compared with the plan. Nothing if they were on time. */
export function EarlyOrLate({ planned, actual }: { planned?: number; actual?: number }) {
  // Both values must be in the same unit. If either is missing the difference is 0, which shows
  // nothing, just like being on time. A positive one means late.
  const difference = planned === undefined || actual === undefined ? 0 : actual - planned;
  const time = formatTimesheetDuration(Math.abs(difference));
  if (difference < 0)
    return (
      <Text font="body-xs-regular" color="neutralFaded">
        {__('%{time} early', { time })}
      </Text>
    );
  // For a difference of 0 this is `false`, which React doesn't render.
  return (
    difference > 0 &&
    html__(
      '<p>%{time} late</p>',
      { time },
      {
        p: (text) => (
          <Text font="body-xs-regular" color="danger">
            {text}
          </Text>
        ),
      },
    )
  );
}

/** "(+1)" if the first date is a day after the second. */
export function describeDayShift(first: string | null | undefined, second: string | null | undefined) {
  // Without both dates there is nothing to compare, so the text is empty and `describeTime` drops
  // it.
  if (!first || !second) return '';
  // Counted from `second` to `first`: 2026-03-19 to 2026-03-20 gives 1, and a `first` that is
  // earlier gives a negative number. In days alone, 28 February to 1 April 2026 is 32 and not a
  // month and some days.
  const { days } = Temporal.PlainDate.from(second).until(first, { largestUnit: 'days' });
  return days ? `(${formatNumber(days, { signDisplay: 'always' })})` : '';
}

interface Reading {
  date?: string | null;
  time?: string | null;
}

/** "5:02 PM", with "(+1)" where it is the day after `from`. */
export function describeTime({ date, time }: Reading, timeFormat: TimeFormat, from?: string | null) {
  // The time decides: a date without one still gives a dash.
  if (!time) return '–';
  // An empty day shift is filtered out before joining, so no space is left at the end.
  return [formatTime(time, { timeFormat }), describeDayShift(date, from)].filter(Boolean).join(' ');
}

interface Clocked {
  roundedClockInDate?: string | null;
  roundedClockInTime?: string | null;
  roundedClockOutDate?: string | null;
  roundedClockOutTime?: string | null;
}

/** "9:02 AM – 5:30 PM", or "Since 9:02 AM" while somebody is at work. */
export function describeClocked(timesheet: Clocked, timeFormat: TimeFormat) {
  const {
    roundedClockInDate: date,
    roundedClockInTime,
    roundedClockOutDate,
    roundedClockOutTime,
  } = timesheet;
  // No `from` is passed, so the start never carries a day shift.
  const start = describeTime({ date, time: roundedClockInTime }, timeFormat);
  // Only the clock-out time tells whether the shift is over. With neither time there is just a
  // dash.
  if (!roundedClockOutTime) return roundedClockInTime ? __('Since %{time}', { time: start }) : '–';
  // Compared with the clock-in date, so 22:00 on 19 March to 02:00 on 20 March ends in "(+1)".
  const end = describeTime({ date: roundedClockOutDate, time: roundedClockOutTime }, timeFormat, date);
  return `${start} – ${end}`;
}

/** The day that a timesheet is about. */
export const dayOf = (timesheet: {
  /**
   * The day of clocking in goes before the planned one, which serves until somebody has clocked
   * in.
   */
  roundedClockInDate?: string | null;
  scheduledShiftDate?: string | null;
}) => timesheet.roundedClockInDate ?? timesheet.scheduledShiftDate;

export const describeDay = (day: string | null | undefined) =>
  day ? formatDate(day, { format: 'weekday-short-day' }) : '–';
