import type { Visit } from '#sandbox/http/Visit.ts';
import type { Message } from './model.ts';

export const clientSidePath = (token: string) => `/client-messages/${token}`;

/** With the salon's first message, the client gets a link to the conversation, by text message or email. */
export function sendLink(visit: Visit, conversationId: string, { body }: Message) {
  const { tables, world, workspace } = visit;
  const { isLinkSent, clientId, token } = tables.conversations.need(conversationId);
  const { mobileNumber, email } = tables.clients.need(clientId);
  const to = mobileNumber ?? email;
  if (isLinkSent || !to) return;
  tables.conversations.change(conversationId, { isLinkSent: true });
  const text = `${workspace.name}: ${body.text} ${visit.addressOf(clientSidePath(token))}`;
  world.send({
    kind: mobileNumber ? 'text' : 'email',
    to,
    subject: `A message from ${workspace.name}`,
    text,
  });
}
