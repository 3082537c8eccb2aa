import { __ } from '#src/core/texts.ts';
import { getDatePattern } from '#src/localisation/dates/datePatterns.ts';
import { formatDateWithPattern } from '#src/localisation/dates/formatDateWithPattern.ts';
import type { TimeFormat, ZonedDateTime } from './temporal.ts';

export const formatShortDate = (moment: string | ZonedDateTime, timeZone?: string) =>
  formatDateWithPattern(moment, 'D MMM YYYY', timeZone);

/** "Today at 9:30 AM", "3 Mar 2026 at 18:05". Days are those of the clock of `now`. */
export function formatRelativeDateTime(
  now: ZonedDateTime,
  moment: ZonedDateTime,
  { numberDate = false }: { numberDate?: boolean } = {},
  timeFormat: TimeFormat = '12h',
) {
  const then = moment.withTimeZone(now.timeZoneId);
  const time = formatDateWithPattern(then, getDatePattern(`moment.time.${timeFormat}`));
  const { days } = now.toPlainDate().until(then.toPlainDate());
  if (!numberDate && days === 0) return __('Today at %{time}', { time });
  if (!numberDate && days === -1) return __('Yesterday at %{time}', { time });
  return __('%{date} at %{time}', { date: formatShortDate(then), time });
}
