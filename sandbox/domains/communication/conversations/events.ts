import { Repeater } from 'graphql-yoga';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Change } from '#sandbox/world/World.ts';
import { MESSAGE_RIGHTS } from '#sandbox/engines/conversations/sendLink.ts';
import { onTyping } from '#sandbox/engines/conversations/typing.ts';

/** What a change means to the inbox; nothing for changes elsewhere. */
function toEvent({ tables }: Visit, { table, ids }: Change) {
  if (table === 'conversationMessages') {
    const message = tables.conversationMessages.need(ids[0]);
    const conversation = tables.conversations.need(message.conversationId);
    return { __typename: 'CustomerConnect_LocationNewMessage', conversation, message };
  }
  if (table !== 'conversations') return undefined;
  const conversation = tables.conversations.need(ids[0]);
  const message = tables.conversationMessages.get(ids[1]);
  return message
    ? { __typename: 'CustomerConnect_LocationMessageChanged', conversation, message }
    : // Marking as read and assigning don't involve the client, so their details are left out.
      {
        __typename: 'CustomerConnect_LocationReadReceipt',
        conversation: { ...conversation, isOfNobody: true },
      };
}

/** Over an open connection, too: meanwhile somebody may have lost the right, left the team or signed out. */
export function seesMessages(visit: Visit) {
  try {
    return visit.may(...MESSAGE_RIGHTS);
  } catch (error) {
    if (error instanceof Refusal) return false;
    throw error;
  }
}

export function inboxEvents(visit: Visit) {
  const { id } = visit.workspace;
  return new Repeater<ReturnType<typeof toEvent>>(async (push, stop) => {
    const forget = visit.world.onChange((change) => {
      const event = change.businessId === id && seesMessages(visit) && toEvent(visit, change);
      if (event) void push(event);
    });
    await stop;
    forget();
  });
}

export const typingOf = (visit: Visit, conversationId: string) =>
  new Repeater<{ conversationId: string }>(async (push, stop) => {
    const forget = onTyping(visit.world, (id, side) => {
      if (id === conversationId && side === 'client' && seesMessages(visit)) void push({ conversationId });
    });
    await stop;
    forget();
  });
