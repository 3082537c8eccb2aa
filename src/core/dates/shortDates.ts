import { __ } from '#src/core/texts.ts';
import { formatDate, formatTime } from './formatDate.ts';
import type { TimeFormat, ZonedDateTime } from './temporal.ts';

interface RelativeOptions {
  /** Show a date for yesterday and today, too. */
  numberDate?: boolean;
}

/** "Today at 9:30 AM", "Mar 3, 2026 at 6:05 PM". The time zone is that of `now`. */
export function formatRelativeDateTime(
  now: ZonedDateTime,
  moment: ZonedDateTime,
  { numberDate = false }: RelativeOptions = {},
  timeFormat: TimeFormat = '12h',
) {
  const then = moment.withTimeZone(now.timeZoneId);
  const time = formatTime(then, { timeFormat });
  const { days } = now.toPlainDate().until(then.toPlainDate());
  if (!numberDate && days === 0) return __('Today at %{time}', { time });
  if (!numberDate && days === -1) return __('Yesterday at %{time}', { time });
  return __('%{date} at %{time}', { date: formatDate(then), time });
}
