// Clients write to the salon from the page of their visit. They say themselves who they are when they book, so the page
// doesn't show what was written before: the link to the conversation goes to the client's own address. Until they have
// proven who they are, the team reads which address they have typed.
import { chatSettingOf, openWith, RISKY, whyClosed, write } from '#sandbox/engines/conversations/writing.ts';
import { sendLink } from '#sandbox/engines/conversations/sendLink.ts';
import { letAnswer } from '#sandbox/engines/conversations/letAnswer.ts';
import { mayRead, warnTeam } from '#sandbox/engines/conversations/reading.ts';
import { linksOfVisit } from '#sandbox/engines/calendar/linksOfVisit.ts';
import { openTo } from '#sandbox/engines/calendar/openTo.ts';
import type { PageWords } from '#sandbox/engines/messages/pageWords.ts';
import { BOOKING_COOKIE, readCookie } from '#sandbox/http/cookies.ts';
import type { RestRequest } from '#sandbox/http/routes.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Conversation } from '#sandbox/model/conversations.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { CONNECT_LIMITS, MESSAGE_BODY_TYPE, SENDER_TYPE } from '#src/communication/wire.ts';
import { line, section } from './sitePage.ts';

const isInvited = (tables: Tables, { businessId, clientId }: Appointment) =>
  clientId !== null &&
  chatSettingOf(tables, businessId).shouldShowContactAfterBooking &&
  whyClosed(tables, { businessId, clientId }) === null;

/**
 * So many a day are enough for whoever may be anybody. The receptionist answers no more either: that goes to the client’s
 * phone, and she may have passed on the link.
 */
const MOST_A_DAY = 10;
const DAY = 86_400_000;

function hasWrittenAllDay({ tables, clock }: World, { clientId }: Appointment, type: string): boolean {
  const written = tables
    .conversationsOfClient(clientId!)
    .flatMap(({ id }) => tables.messagesIn(id))
    .filter(({ senderType, body }) => senderType === SENDER_TYPE.CLIENT && body.type === type)
    .filter(({ sentAt }) => clock.milliseconds - Date.parse(sentAt) < DAY);
  return written.length >= MOST_A_DAY;
}

/** The same for a new client as for whoever has typed another’s name: it doesn’t tell whom the salon knows. */
function hasWrittenEnough(world: World, appointment: Appointment, key: string): boolean {
  const { talk } = openTo(world.tables, appointment, { page: key });
  const type = talk ? MESSAGE_BODY_TYPE.CONTENT : MESSAGE_BODY_TYPE.SYSTEM;
  return (!talk || appointment.booker !== undefined) && hasWrittenAllDay(world, appointment, type);
}

export function messageForm(
  world: World,
  appointment: Appointment,
  key: string,
  isSent: boolean,
  { say }: PageWords,
): string {
  const { tables } = world;
  if (!isInvited(tables, appointment) || (!isSent && hasWrittenEnough(world, appointment, key))) return '';
  const { name } = tables.businesses.need(appointment.businessId);
  return section(
    say('Any questions?'),
    isSent
      ? `<div role="status">${line(say('Your message has been sent. $1 will answer by text message or email.', name))}</div>`
      : `<form method="post"><input type="hidden" name="key" value="${crypto.randomUUID()}"><label>${say('Message')}<textarea name="message" rows="3" maxlength="${CONNECT_LIMITS.TEXT_LENGTH}" required></textarea></label><button>${say('Send message')}</button></form>`,
  );
}

const hasBookedHere = ({ headers }: RestRequest, { isClaimed, browser, saveKey }: Appointment, key: string) =>
  !isClaimed && (browser ? browser === readCookie(headers, BOOKING_COOKIE) : key === saveKey);

/** Clients pass on the link to their visit. */
function mayBeSomebodyElse(request: RestRequest, appointment: Appointment, conversation: Conversation) {
  const key = request.params.key!;
  const sentTo = linksOfVisit(appointment).find((link) => link.key === key)?.sentTo ?? null;
  return !hasBookedHere(request, appointment, key) && !mayRead(request, { ...conversation, sentTo });
}

/** Sent twice, it arrives once. Returns whether it was sent. */
export function sendMessage(
  request: RestRequest,
  appointment: Appointment,
  sent: Record<string, unknown>,
): boolean {
  const { world, tables } = request;
  const key = request.params.key!;
  const text = String(sent.message ?? '')
    .trim()
    .slice(0, CONNECT_LIMITS.TEXT_LENGTH);
  if (!text || !isInvited(tables, appointment) || hasWrittenEnough(world, appointment, key)) return false;
  const client = tables.clients.need(appointment.clientId);
  const conversation = openWith(world, client);
  if (!openTo(tables, appointment, { page: key }).talk) {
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
    return true;
  }
  if (mayBeSomebodyElse(request, appointment, conversation))
    warnTeam(world, conversation, String(sent.key ?? ''), text);
  const isForTeam = hasWrittenAllDay(world, appointment, MESSAGE_BODY_TYPE.CONTENT);
  const message = write(world, conversation, {
    clientMessageId: String(sent.key ?? '') || null,
    senderType: SENDER_TYPE.CLIENT,
    senderId: null,
    body: { type: MESSAGE_BODY_TYPE.CONTENT, text },
  });
  // They haven’t read there what the salon has written.
  tables.conversations.change(conversation.id, { clientReadAt: conversation.clientReadAt });
  if (!isForTeam) letAnswer(world, conversation, message, appointment.id);
  // Unless an answer has brought it.
  sendLink(world, tables.conversations.need(conversation.id));
  return true;
}
