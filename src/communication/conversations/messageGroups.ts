import { formatDate } from '#src/core/dates/formatDate.ts';
import { Temporal } from '#src/core/dates/temporal.ts';
import { __ } from '#src/communication/texts.ts';

interface Entry {
  node: { senderType: string; senderId: string | null; sentAt: string };
}

/** In the device's time zone, since the reader sits in front of it. */
export const localTimeOf = (moment: string) =>
  Temporal.Instant.from(moment).toZonedDateTimeISO(Temporal.Now.timeZoneId());

/** The line above the messages of one day. */
export function formatDayLine(day: Temporal.PlainDate, today = Temporal.Now.plainDateISO()) {
  const { days } = day.until(today);
  if (days === 0) return __('Today');
  if (days === 1) return __('Yesterday');
  return formatDate(day, { format: 'day-numeric-month-long-year-numeric', showYear: 'auto' });
}

/** Messages in the order of their time, by calendar days. */
export function groupMessagesByDay<Message extends Entry>(
  messages: readonly Message[],
  today?: Temporal.PlainDate,
) {
  const days: { date: string; label: string; messages: Message[] }[] = [];
  for (const message of messages) {
    const day = localTimeOf(message.node.sentAt).toPlainDate();
    const date = day.toString();
    if (days.at(-1)?.date !== date) days.push({ date, label: formatDayLine(day, today), messages: [] });
    days.at(-1)!.messages.push(message);
  }
  return days;
}

/** What one sender wrote in a row. */
export function groupMessagesBySender<Message extends Entry>(messages: readonly Message[]) {
  const groups: [Message, ...Message[]][] = [];
  for (const message of messages) {
    const group = groups.at(-1);
    const first = group?.[0].node;
    const { senderType, senderId } = message.node;
    if (first?.senderType === senderType && first.senderId === senderId) group!.push(message);
    else groups.push([message]);
  }
  return groups;
}
