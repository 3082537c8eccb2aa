/*
 * Compares the two calendar days, then either formats the whole moment at once or joins a relative
 * day name to a separately formatted time.
 */
import { __ } from '#src/accounts/texts.ts';
import { formatDateTime, formatTime } from '#src/core/dates/formatDate.ts';
import { formatRelativeDate } from '#src/core/dates/relativeDate.ts';
import { getCurrentLocale } from '#src/localisation/languages/currentLanguage.ts';

/** "Today at 9:30 AM", "Yesterday at 17:00", and the full date for any other day. */
export function formatRelativeDayDateTime(
  reference: Temporal.ZonedDateTime,
  moment: Temporal.ZonedDateTime,
  use24Hour: boolean,
): string {
  const timeFormat = use24Hour ? '24h' : '12h';
  const day = moment.toPlainDate();
  // Counts calendar days, not hours: with a reference at 00:10, a moment at 23:50 the evening
  // before gives -1, although just 20 minutes lie between them.
  const { days } = reference.toPlainDate().until(day);
  if (days !== 0 && days !== -1)
    return formatDateTime(moment, { format: 'veryLongDateTimeFormat', timeFormat });
  const date = formatRelativeDate(day, { referenceDate: reference }).replace(/^./u, (letter) =>
    letter.toLocaleUpperCase(getCurrentLocale().locale),
  );
  return __('%{date} at %{time}', { date, time: formatTime(moment.toPlainTime(), { timeFormat }) });
}
