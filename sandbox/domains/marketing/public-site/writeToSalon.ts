// Clients write to the salon from the page of their visit. They say themselves who they are when they book, so the page
// doesn't show what was written before: the link to the conversation goes to the client's own address. Until they have
// proven who they are, the team reads which address they have typed.
import { chatSettingOf, openWith, RISKY, whyClosed, write } from '#sandbox/engines/conversations/writing.ts';
import { sendLink } from '#sandbox/engines/conversations/sendLink.ts';
import { letAnswer } from '#sandbox/engines/conversations/letAnswer.ts';
import { isOwnLink, isPageOfOther } from '#sandbox/engines/calendar/clientsVisitPage.ts';
import type { PageWords } from '#sandbox/engines/messages/pageWords.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { CONNECT_LIMITS, MESSAGE_BODY_TYPE, SENDER_TYPE } from '#src/communication/wire.ts';
import { line, section } from './sitePage.ts';

const isInvited = (tables: Tables, { businessId, clientId }: Appointment) =>
  clientId !== null &&
  chatSettingOf(tables, businessId).shouldShowContactAfterBooking &&
  whyClosed(tables, { businessId, clientId }) === null;

export function messageForm(
  tables: Tables,
  appointment: Appointment,
  isSent: boolean,
  { say }: PageWords,
): string {
  if (!isInvited(tables, appointment)) return '';
  const { name } = tables.businesses.need(appointment.businessId);
  return section(
    say('Any questions?'),
    isSent
      ? `<div role="status">${line(say('Your message has been sent. $1 will answer by text message or email.', name))}</div>`
      : `<form method="post"><input type="hidden" name="key" value="${crypto.randomUUID()}"><label>${say('Message')}<textarea name="message" rows="3" maxlength="${CONNECT_LIMITS.TEXT_LENGTH}" required></textarea></label><button>${say('Send message')}</button></form>`,
  );
}

/** Sent twice, it arrives once. `key` is that of the page on which it was written. */
export function sendMessage(
  world: World,
  appointment: Appointment,
  sent: Record<string, unknown>,
  key: string,
) {
  const { tables } = world;
  const text = String(sent.message ?? '').trim();
  if (!text || !isInvited(tables, appointment)) return;
  const client = tables.clients.need(appointment.clientId);
  const conversation = openWith(world, client);
  const isOpen = appointment.isClaimed || isPageOfOther(appointment, key);
  if (isOpen && !isOwnLink(tables, appointment, key)) {
    // For the team alone. It isn't the client's word until they have opened a link of theirs.
    write(world, conversation, {
      clientMessageId: sent.key ? `${String(sent.key)} ${text}` : null,
      senderType: SENDER_TYPE.CLIENT,
      senderId: null,
      isUnsafe: RISKY.test(text),
      body: {
        type: MESSAGE_BODY_TYPE.SYSTEM,
        text: 'Written by whoever booked online with $1: “$2”',
        values: [appointment.typedEmail ?? client.email ?? client.mobileNumber ?? '', text],
      },
    });
    return;
  }
  const message = write(world, conversation, {
    clientMessageId: String(sent.key ?? '') || null,
    senderType: SENDER_TYPE.CLIENT,
    senderId: null,
    body: { type: MESSAGE_BODY_TYPE.CONTENT, text },
  });
  letAnswer(world, conversation, message, appointment.id);
  // Unless an answer has brought it.
  sendLink(world, tables.conversations.need(conversation.id));
}
