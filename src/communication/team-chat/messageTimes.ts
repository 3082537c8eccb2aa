import { formatMessageTime } from '#src/communication/conversations/conversationTimes.ts';
import { localTimeOf } from '#src/communication/conversations/messageGroups.ts';
import { __ } from '#src/communication/texts.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { Temporal } from '#src/core/dates/temporal.ts';

/** When something was said, as short as it is clear: the time, "Yesterday" or the day. */
export function formatMessageDay(moment: Date | string) {
  const day = localTimeOf(new Date(moment).toISOString()).toPlainDate();
  const { days } = day.until(Temporal.Now.plainDateISO());
  if (days === 0) return formatMessageTime(moment);
  if (days === 1) return __('Yesterday');
  return formatDate(day, { format: 'day-numeric-month-long-year-numeric', showYear: 'auto' });
}
