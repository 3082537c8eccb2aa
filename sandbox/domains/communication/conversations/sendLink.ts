import { stillReaches } from '#sandbox/engines/addresses.ts';
import type { World } from '#sandbox/world/World.ts';
import type { Conversation } from './model.ts';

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
    text: `${name}: ${news || say('Continue our conversation here:')} ${world.addressOf(clientSidePath(token))}`,
  }));
}
