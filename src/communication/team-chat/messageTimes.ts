import { localTimeOf } from '#src/communication/conversations/messageGroups.ts';
import { __ } from '#src/communication/texts.ts';
import { formatDate, formatTime } from '#src/core/dates/formatDate.ts';
import { Temporal } from '#src/core/dates/temporal.ts';

const readMoment = (moment: Date | string) => localTimeOf(new Date(moment).toISOString());

/** The time of day in front of the screen. */
export const formatMessageTime = (moment: Date | string) => formatTime(readMoment(moment));

/** When something was said, as short as it is clear: the time, "Yesterday" or the day. */
export function formatMessageDay(moment: Date | string) {
  const day = readMoment(moment).toPlainDate();
  const { days } = day.until(Temporal.Now.plainDateISO());
  if (days === 0) return formatMessageTime(moment);
  if (days === 1) return __('Yesterday');
  return formatDate(day, { format: 'day-numeric-month-long-year-numeric', showYear: 'auto' });
}
