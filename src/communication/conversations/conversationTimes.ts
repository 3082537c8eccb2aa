import { businessTimeFormat } from '#src/core/dates/businessTimeFormat.ts';
import { formatDate, formatDateTime, formatTime } from '#src/core/dates/formatDate.ts';
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { Temporal } from '#src/core/dates/temporal.ts';
import { __ } from '#src/communication/texts.ts';
import { localTimeOf } from './messageGroups.ts';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/** How long ago something was written, for a list: "Just now", "5 min", "Yesterday", "Mar 3". */
export function formatConversationTime(moment: string | null | undefined) {
  if (!moment) return '';
  const then = localTimeOf(moment);
  const age = Date.now() - then.epochMilliseconds;
  // Clocks differ a little, so "in the future" is now.
  if (age < MINUTE) return __('Just now');
  if (age < HOUR) return formatDuration({ minutes: age / MINUTE });
  if (age < DAY) return formatDuration({ hours: age / HOUR });
  const day = then.toPlainDate();
  const isYesterday = day.until(Temporal.Now.plainDateISO()).days === 1;
  return isYesterday ? __('Yesterday') : formatDate(day, { showYear: 'auto' });
}

/** "Thu, Mar 19, 10:05 AM" */
export const formatEscalationTime = (moment: string) =>
  formatDateTime(localTimeOf(moment), {
    format: 'weekday-short-day-time',
    timeFormat: businessTimeFormat(),
  });

/** The time of day in the device's time zone. */
export const formatMessageTime = (moment: Date | string) =>
  formatTime(localTimeOf(new Date(moment).toISOString()), { timeFormat: businessTimeFormat() });
