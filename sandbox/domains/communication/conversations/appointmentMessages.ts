/*
 * Turns a client's appointments into messages, so that a conversation can show them among the
 * written ones; nothing is stored here. appointmentMessages picks the appointments whose last
 * change falls into a span of time and that the visitor may see, and appointmentBody words each of
 * them. The demo conversations use appointmentBody on its own.
 */
import { serviceOf } from '#sandbox/engines/calendar/calendarDay.ts';
import { seesAppointment } from '#sandbox/engines/access/sight.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { momentText } from '#sandbox/world/wallClock.ts';
import { MESSAGE_BODY_TYPE, SENDER_TYPE } from '#src/communication/wire.ts';
import type { Conversation, Message } from '#sandbox/model/conversations.ts';

/** The message that a conversation shows for an appointment. */
export function appointmentBody(tables: Tables, { id, businessId, status }: Appointment): Message['body'] {
  // The service names and the start follow the order of the day, whatever order the table gives.
  const bookings = tables.bookingsOf(id).toSorted((a, b) => a.startInSeconds - b.startInSeconds);
  const { timeZone } = tables.businesses.need(businessId);
  // Without bookings the text is empty, and bookingId and appointmentStart are left out.
  const [first] = bookings;
  return {
    type: MESSAGE_BODY_TYPE.APPOINTMENT,
    text: bookings.map(({ pricingLevelId }) => serviceOf(tables, pricingLevelId).service.name).join(', '),
    appointmentId: id,
    appointmentStatus: status,
    ...(first && {
      bookingId: first.id,
      appointmentStart: Temporal.ZonedDateTime.from(momentText(first.date, first.startInSeconds, timeZone))
        .toInstant()
        .toString(),
    }),
  };
}

/**
 * Messages for the client's appointments that last changed between two messages, as far as the person may see them.
 */
export function appointmentMessages(
  visit: Visit,
  { id, clientId, businessId }: Conversation,
  first: Message | undefined,
  next: Message | undefined,
): Message[] {
  const { tables } = visit;
  // Without a first message nothing passes, as no date reaches Infinity; without a next one the
  // span has no end. A change at exactly next.sentAt belongs to the following span, so
  // neighbouring spans don't both show it.
  const from = first ? Date.parse(first.sentAt) : Infinity;
  const to = next ? Date.parse(next.sentAt) : Infinity;
  return tables
    .appointmentsOfClient(clientId)
    .map((appointment) => ({
      appointment,
      sentAt: appointment.cancellation?.cancelledAt ?? appointment.createdAt,
    }))
    .filter(({ sentAt }) => Date.parse(sentAt) >= from && Date.parse(sentAt) < to)
    .filter(({ appointment }) => seesAppointment(visit, appointment.id))
    .map(({ appointment, sentAt }) => ({
      id: `appointment-${appointment.id}-${appointment.status}`,
      businessId,
      conversationId: id,
      clientMessageId: null,
      senderType: SENDER_TYPE.TEAM,
      senderId: null,
      sentAt,
      body: appointmentBody(tables, appointment),
      attachments: [],
      isUnsafe: false,
    }));
}
