import { hasOnlyTypedNumber, mayWriteTo } from '#sandbox/engines/automatedMessages/fewMessages.ts';
import { ownAddressesOf } from '#sandbox/engines/calendar/unprovenEmail.ts';
import { stillReaches, tokenFor } from '#sandbox/engines/messages/addresses.ts';
import type { Conversation, Message } from '#sandbox/model/conversations.ts';
import type { Span } from '#sandbox/world/everyMinute.ts';
import type { World } from '#sandbox/world/World.ts';
import { MESSAGE_BODY_TYPE, SENDER_TYPE } from '#src/communication/wire.ts';
import { isInChat } from './typing.ts';

/** Either is enough to read what clients write. */
export const MESSAGE_RIGHTS = ['VIEW_CUSTOMER_CONNECT_AT_ALL_LOCATIONS', 'MANAGE_CUSTOMER_CONNECT'] as const;

export const clientSidePath = (token: string) => `/client-messages/${token}`;

/** After the latest message. The salon's next one brings a new link. */
const LINK_HOLDS = 90 * 86_400_000;
/** What the salon writes within this time goes out together. */
const GATHERING = 2 * 60_000;

export const isRecent = ({ clock }: World, { lastMessageAt }: Conversation) =>
  clock.milliseconds - Date.parse(lastMessageAt) < LINK_HOLDS;

/** Whoever has a client's former or mistyped number doesn't read on. */
export const opensConversation = (world: World, conversation: Conversation) =>
  isRecent(world, conversation) &&
  stillReaches(world.tables.clients.get(conversation.clientId), conversation.sentTo);

/**
 * Whoever has a new address may be somebody else. They get what the client hadn't read yet or, if the address comes from
 * somebody who may not read the messages, only what is written from now on. Returns whether the address is a new one.
 */
export function leaveAddress(
  world: World,
  { id, sentTo, clientId, clientReadAt }: Conversation,
  mayRead: boolean,
) {
  const { tables, clock } = world;
  if (!sentTo || stillReaches(tables.clients.get(clientId), sentTo)) return false;
  const shownAfter = mayRead ? clientReadAt : clock.now().toString();
  tables.conversations.change(id, { sentTo: null, isLinkSent: false, shownAfter, newsSince: null });
  return true;
}

const join = (news: readonly Message[]) => news.flatMap(({ body }) => body.text || []).join('\n');

/**
 * By text message or email. Somebody who has typed the client’s number online may have used up the texts that it gets from
 * outside, so what the team writes goes there all the same if there is no other address.
 */
function send(world: World, conversation: Conversation, news: readonly Message[] = []) {
  const { tables } = world;
  const { name } = tables.businesses.need(conversation.businessId);
  const client = tables.clients.need(conversation.clientId);
  const { mobileNumber, email } = ownAddressesOf(tables, client);
  const isUrgent = !email && news.some(({ senderType }) => senderType === SENDER_TYPE.TEAM);
  const isText =
    mobileNumber && (isUrgent || !hasOnlyTypedNumber(tables, client) || mayWriteTo(world, mobileNumber));
  const to = isText ? mobileNumber : email;
  if (!to) return;
  // Whoever reads at one address needn't be the person who reads at the other.
  const token = tokenFor(to, opensConversation(world, conversation) ? conversation : undefined);
  const firstPhone = token === conversation.token ? conversation.firstPhone : null;
  tables.conversations.change(conversation.id, { token, sentTo: to, isLinkSent: true, firstPhone });
  world.send(client, ({ say }) => ({
    kind: isText ? 'text' : 'email',
    to,
    subject: say('A message from $1', name),
    text: say(
      '$1: $2',
      name,
      `${join(news) || say('Continue our conversation here:')} ${world.addressOf(clientSidePath(token))}`,
    ),
  }));
}

/** Sends the client a link to the conversation, unless the earlier one still works. */
export function sendLink(world: World, conversation: Conversation) {
  if (!conversation.isLinkSent || !opensConversation(world, conversation)) send(world, conversation);
}

/** What the system notes is for the team alone. */
const isForClient = ({ senderType, body }: Message) =>
  senderType !== SENDER_TYPE.CLIENT &&
  body.type !== MESSAGE_BODY_TYPE.SYSTEM &&
  body.type !== MESSAGE_BODY_TYPE.ESCALATION;

/**
 * Sends the client what the salon has written. It waits for what else is written within minutes, and for clients who
 * are in the chat: they may read it there. `before` is the conversation without the message.
 */
export function sendNews(world: World, conversation: Conversation, message: Message) {
  const { id, newsSentAt, newsSince } = conversation;
  if (!isForClient(message) || newsSince) return;
  const { sentAt } = message;
  const isSoon = newsSentAt && Date.parse(sentAt) - Date.parse(newsSentAt) < GATHERING;
  if (isSoon || isInChat(world, id)) world.tables.conversations.change(id, { newsSince: sentAt });
  else {
    send(world, conversation, [message]);
    world.tables.conversations.change(id, { newsSentAt: sentAt });
  }
}

/** What the client hasn't read of the salon's messages since that moment. */
function unreadSince({ tables }: World, { id, clientReadAt }: Conversation, since: number) {
  const readAt = clientReadAt ? Date.parse(clientReadAt) : 0;
  return tables
    .messagesIn(id)
    .filter(isForClient)
    .filter(({ sentAt }) => Date.parse(sentAt) >= since && Date.parse(sentAt) > readAt);
}

/** To a new address: what has gone to the former one. */
export function sendUnread(world: World, conversation: Conversation) {
  const news = isRecent(world, conversation) ? unreadSince(world, conversation, 0) : [];
  if (news.length) send(world, conversation, news);
}

/** Sends what has waited long enough, unless the client has read it meanwhile. */
export function sendGathered(world: World, { until }: Span) {
  const { tables } = world;
  for (const conversation of tables.conversationsWithNews('waiting')) {
    const { id, clientId, newsSince } = conversation;
    const since = Date.parse(newsSince!);
    if (until - since < GATHERING) continue;
    const news = unreadSince(world, conversation, since);
    world.alone(() => {
      tables.conversations.change(id, { newsSince: null });
      const client = tables.clients.get(clientId);
      if (!news.length || !client || client.deletedAt || client.blocked) return;
      send(world, conversation, news);
      tables.conversations.change(id, { newsSentAt: new Date(until).toISOString() });
    });
  }
}
