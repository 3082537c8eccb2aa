import { stillReaches } from '#sandbox/engines/messages/addresses.ts';
import type { World } from '#sandbox/world/World.ts';
import type { Conversation } from '#sandbox/model/conversations.ts';

/** Either is enough to read what clients write. */
export const MESSAGE_RIGHTS = ['VIEW_CUSTOMER_CONNECT_AT_ALL_LOCATIONS', 'MANAGE_CUSTOMER_CONNECT'] as const;

export const clientSidePath = (token: string) => `/client-messages/${token}`;

/** After the latest message. The salon's next one brings a new link. */
const LINK_HOLDS = 90 * 86_400_000;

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
  tables.conversations.change(id, { sentTo: null, isLinkSent: false, shownAfter });
  return true;
}

/**
 * Sends the client a link to the conversation, by text message or email, unless the earlier one still works.
 * `before` is the conversation without the news.
 */
export function sendLink(world: World, before: Conversation, news = '') {
  const { tables } = world;
  const { name } = tables.businesses.need(before.businessId);
  const client = tables.clients.need(before.clientId);
  const { mobileNumber, email } = client;
  const to = mobileNumber || email;
  const isOpen = opensConversation(world, before);
  if (!to || (isOpen && before.isLinkSent)) return;
  const token = isOpen ? before.token : crypto.randomUUID();
  tables.conversations.change(before.id, { token, sentTo: to, isLinkSent: true });
  world.send(client, ({ say }) => ({
    kind: mobileNumber ? 'text' : 'email',
    to,
    subject: say('A message from $1', name),
    text: say(
      '$1: $2',
      name,
      `${news || say('Continue our conversation here:')} ${world.addressOf(clientSidePath(token))}`,
    ),
  }));
}
