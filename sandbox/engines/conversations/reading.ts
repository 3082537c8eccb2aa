// Clients forward what the salon writes, with the link to their conversation. Whoever has only the link can write to the
// team. Reading on, and agreeing something with the assistant, is for the phone that opens a text message first, and for
// the client’s own browsers.
import { browserOfClient, isProven, recognise } from '#sandbox/engines/calendar/provenBrowsers.ts';
import { noContent } from '#sandbox/http/answers.ts';
import type { RestRequest } from '#sandbox/http/routes.ts';
import type { Conversation } from '#sandbox/model/conversations.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { MESSAGE_BODY_TYPE, SENDER_TYPE } from '#src/communication/wire.ts';
import { write } from './writing.ts';

export const mayRead = (request: Pick<RestRequest, 'tables' | 'headers'>, conversation: Conversation) =>
  isProven(request, conversation) ||
  (conversation.firstPhone !== null && conversation.firstPhone === browserOfClient(request));

/**
 * A mail may have been forwarded without having been opened. So may a text message whose link the client has opened in a
 * browser that was theirs already.
 */
export const awaitsFirstPhone = (tables: Tables, { clientId, sentTo, firstPhone }: Conversation) =>
  !firstPhone && !sentTo?.includes('@') && !tables.provenBrowsersOf(clientId).length;

/** Opens the conversation alone: it takes a code to see what else is the client’s. */
export function admitFirstPhone(request: RestRequest, { id }: Conversation) {
  const { browser, headers } = recognise(request);
  request.tables.conversations.change(id, { firstPhone: browser });
  return { ...noContent(), headers };
}

/**
 * Goes before what somebody writes to whom `mayRead` doesn’t open the conversation. `key` and `text` are those of the
 * message: sent twice, both arrive once.
 */
export const warnTeam = (world: World, conversation: Conversation, key: string, text: string) =>
  write(world, conversation, {
    clientMessageId: key && `${key} warning ${text}`,
    senderType: SENDER_TYPE.CLIENT,
    senderId: null,
    body: {
      type: MESSAGE_BODY_TYPE.SYSTEM,
      text: 'The next message may be from somebody else: it was written without the code for this conversation.',
    },
  });
