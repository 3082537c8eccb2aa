// What both sides do to a conversation.
import { randomUUID } from 'node:crypto';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import {
  CONNECT_LIMITS,
  CONVERSATION_STATUS,
  MESSAGE_BODY_TYPE,
  SENDER_TYPE,
} from '#src/communication/wire.ts';
import type { ChatSetting, Conversation, Message } from '#sandbox/model/conversations.ts';
import { isRecent, sendNews } from './sendLink.ts';
import { endTyping } from './typing.ts';

export const chatSettingOf = (tables: Tables, businessId: string): ChatSetting =>
  tables.chatSettings.get(businessId) ?? {
    id: businessId,
    isClientMessagesEnabled: true,
    shouldShowContactAfterBooking: true,
    isReadReceiptsEnabled: true,
    isTypingIndicatorEnabled: true,
    updatedAt: '2026-01-05T09:00:00Z',
  };

/** Why a client can't write, if they can't. */
export function whyClosed(
  tables: Tables,
  { businessId, clientId }: { businessId: string; clientId: string | null },
): string | null {
  const { name } = tables.businesses.need(businessId);
  if (!chatSettingOf(tables, businessId).isClientMessagesEnabled)
    return `${name} isn’t accepting messages at the moment.`;
  return tables.clients.get(clientId)?.blocked ? `You can’t message ${name}.` : null;
}

/** Merged clients keep their conversations, and the most recently used one counts. */
export const conversationWith = (tables: Tables, clientId: string): Conversation | undefined =>
  tables
    .conversationsOfClient(clientId)
    .toSorted((a, b) => Date.parse(b.lastMessageAt) - Date.parse(a.lastMessageAt))[0];

export const newConversation = (
  client: Pick<Client, 'id' | 'businessId'>,
  id: string,
  at: string,
): Conversation => ({
  id,
  businessId: client.businessId,
  clientId: client.id,
  token: randomUUID(),
  firstPhone: null,
  sentTo: null,
  shownAfter: null,
  isLinkSent: false,
  newsSentAt: null,
  newsSince: null,
  status: CONVERSATION_STATUS.OPEN,
  lastMessageId: null,
  lastMessageAt: at,
  unreadCount: 0,
  isMarkedUnread: false,
  clientReadAt: null,
  teamReadAt: null,
  receptionistStatus: null,
});

/** The conversation with a client, who may never have written yet. */
export function openWith({ tables, clock }: World, client: Pick<Client, 'id' | 'businessId'>): Conversation {
  const { conversations } = tables;
  return (
    conversationWith(tables, client.id) ??
    conversations.add(newConversation(client, conversations.newId(client.businessId), clock.now().toString()))
  );
}

export function changeConversation(world: World, id: string, changes: Partial<Conversation>): Conversation {
  const conversation = world.tables.conversations.change(id, changes);
  world.publish({ table: 'conversations', businessId: conversation.businessId, ids: [id] });
  return conversation;
}

/** Links that hide where they lead, or download a program. */
export const RISKY = /https?:\/\/(\S*@|\d+\.\d+\.\d+\.\d+|\S*xn--|\S+\.(exe|scr|apk|msi)\b)/i;

type Written = Pick<Message, 'senderType' | 'senderId'> & Partial<Message>;

/** People who answer have read what was written. What the system notes is read by nobody yet. */
function reading(
  { unreadCount }: Conversation,
  { senderType, sentAt, body }: Message,
): Partial<Conversation> {
  if (body.type === MESSAGE_BODY_TYPE.SYSTEM) return { unreadCount: unreadCount + 1 };
  return senderType === SENDER_TYPE.CLIENT
    ? { unreadCount: unreadCount + 1, clientReadAt: sentAt }
    : { unreadCount: 0, isMarkedUnread: false, teamReadAt: sentAt };
}

/** Adds a message, once for each `clientMessageId`, and tells everybody. The client gets what the salon writes. */
export function write(
  world: World,
  conversation: Conversation,
  { clientMessageId = null, body = { type: MESSAGE_BODY_TYPE.CONTENT, text: '' }, ...written }: Written,
): Message {
  const { tables, clock } = world;
  const { id: conversationId, businessId } = conversation;
  const text = body.text.trim();
  // Other words are another message: whoever goes back in the browser writes with the same id.
  const earlier = clientMessageId
    ? tables
        .messagesWithClientId(`${conversationId} ${clientMessageId}`)
        .find((one) => one.body.text === text)
    : undefined;
  if (earlier) return earlier;

  const { attachments = [] } = written;
  if (body.type === MESSAGE_BODY_TYPE.CONTENT && !text && !attachments.length)
    throw new Refusal(422, 'Write a message or add a file.');
  if (text.length > CONNECT_LIMITS.TEXT_LENGTH || attachments.length > CONNECT_LIMITS.ATTACHMENTS)
    throw new Refusal(422, 'This message is too long or has too many files.');

  const sentAt = clock.now().toString();
  const before = tables.conversations.need(conversationId);
  const isFromClient = written.senderType === SENDER_TYPE.CLIENT;
  const message = tables.conversationMessages.add({
    id: tables.conversationMessages.newId(businessId),
    businessId,
    conversationId,
    clientMessageId,
    sentAt,
    attachments,
    isUnsafe: isFromClient && RISKY.test(text),
    ...written,
    body: { ...body, text },
  });
  const changed = tables.conversations.change(conversationId, {
    // A link that has expired stays so.
    ...(!isRecent(world, before) && { token: randomUUID(), sentTo: null, isLinkSent: false }),
    lastMessageId: message.id,
    lastMessageAt: sentAt,
    status: CONVERSATION_STATUS.OPEN,
    ...reading(before, message),
  });
  sendNews(world, changed, message);
  endTyping(world, conversationId, isFromClient ? 'client' : 'team');
  world.publish({ table: 'conversationMessages', businessId, ids: [message.id] });
  return message;
}
