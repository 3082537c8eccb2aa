// Messages that were sent automatically, and what clients did afterwards.
import { appointments } from '#sandbox/domains/reports/figures/appointments.ts';
import { sales } from '#sandbox/domains/reports/figures/sales.ts';
import type { Source } from '#sandbox/domains/reports/figures/Source.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { ClientMessage } from '#sandbox/model/automatedMessages.ts';
import { dayOnClock } from '#sandbox/world/wallClock.ts';
import { MESSAGE_CHANNEL } from '#src/communication/wire.ts';

/**
 * In milliseconds, like the results of Date.parse that it is compared with.
 */
const WITHIN = 30 * 86_400_000;

/**
 * Serves both as the names of the channel grouping and as the full list of channels in the
 * dashboard's breakdown.
 */
export const CHANNELS = {
  [MESSAGE_CHANNEL.EMAIL]: 'Email',
  [MESSAGE_CHANNEL.SMS]: 'Text message',
  [MESSAGE_CHANNEL.WHATSAPP]: 'WhatsApp',
};

const messagesOf = ({ tables, workspace }: Visit) =>
  tables.clientMessages.where(({ businessId }) => businessId === workspace.id);

export function messages(visit: Visit): Source<ClientMessage> {
  const dayOf = dayOnClock(visit.workspace);
  return {
    changedBy: ['clientMessages'],
    rows: () => messagesOf(visit),
    // Messages belong to no location.
    locationOf: () => null,
    dates: { sent: { title: 'Sent on', dayOf: ({ createdAt }) => dayOf(createdAt) } },
    momentOf: ({ createdAt }) => createdAt,
    groupings: {
      channel: {
        title: 'Channel',
        type: 'TEXT',
        keyOf: ({ channel }) => channel,
        nameOf: ({ channel }) => visit.words.say(CHANNELS[channel]),
      },
    },
    measures: { messages: { title: 'Messages sent', type: 'INTEGER', count: ({ id }) => id } },
    filters: {},
  };
}

/** The appointments that clients booked within 30 days of a message, and kept. */
function visitsAfterMessages(visit: Visit) {
  const { tables } = visit;
  const found = new Set<string>();
  // Grouped by client, so that an appointment is compared only with messages to the same client,
  // and each client's appointments are fetched once.
  for (const [clientId, heard] of Map.groupBy(messagesOf(visit), (message) => message.clientId)) {
    const moments = heard.map(({ createdAt }) => Date.parse(createdAt));
    for (const { id, createdAt, status } of tables.appointmentsOfClient(clientId)) {
      const booked = Date.parse(createdAt);
      // The message must come strictly before the booking, and the limit itself still counts. For
      // a message sent on 1 March at 10:00 UTC, a booking at that same moment is no answer, one on
      // 31 March at 10:00 is, and one a millisecond later isn't. What counts is when the
      // appointment was made, not when it takes place.
      const isAnswer = moments.some((sent) => sent < booked && booked - sent <= WITHIN);
      if (isAnswer && status !== 'CANCELLED' && status !== 'NO_SHOW') found.add(id);
    }
  }
  return found;
}

export function visitsThatFollowed(visit: Visit): ReturnType<typeof appointments> {
  const source = appointments(visit);
  // Worked out once when the source is opened, from messages of any date. An appointment in the
  // chosen period can thus follow a message sent before it.
  const followed = visitsAfterMessages(visit);
  // Adds clientMessages to what the source depends on, since a new message can change which
  // appointments count.
  return {
    ...source,
    changedBy: [...source.changedBy, 'clientMessages'],
    rows: (period) => source.rows(period).filter(({ booking }) => followed.has(booking.appointmentId)),
  };
}

export function salesThatFollowed(visit: Visit): ReturnType<typeof sales> {
  const source = sales(visit);
  const followed = visitsAfterMessages(visit);
  // A sale that points to an original one is judged by the original's appointments, so that both
  // are kept or dropped together. Without such an original, the sale stands for itself.
  const originalOf = ({ sale }: ReturnType<typeof source.rows>[number]) =>
    visit.tables.sales.get(sale.originalSaleId) ?? sale;
  return {
    ...source,
    changedBy: [...source.changedBy, 'clientMessages'],
    // One followed appointment is enough to keep all of the sale's lines, even if the sale covers
    // others too.
    rows: (period) =>
      source.rows(period).filter((line) => originalOf(line).appointmentIds.some((id) => followed.has(id))),
  };
}
