import { mapExchange, type Exchange } from '@urql/core';
import type { ConnectConversationFragment } from '#src/core/graphql/types.ts';

type Told = Record<string, { conversation?: ConnectConversationFragment | null } | null>;

const timeOf = (moment: string | null) => (moment ? Date.parse(moment) : 0);

/** What an answer says about a conversation, except for what an event has already told of the time after it. */
function withNewer(answered: ConnectConversationFragment, heard: ConnectConversationFragment) {
  const { lastMessageAt, lastMessage, unreadCount, isUnread, status, customerReadAt } = heard;
  return {
    ...answered,
    ...(timeOf(lastMessageAt) > timeOf(answered.lastMessageAt) && {
      lastMessageAt,
      lastMessage,
      unreadCount,
      isUnread,
      status,
    }),
    ...(timeOf(customerReadAt) > timeOf(answered.customerReadAt) && { customerReadAt }),
  };
}

/**
 * The answer to a write may arrive after the events that followed it. Without this, "read" would disappear from a
 * message again, and a new reply would count as read.
 */
export const lateAnswerExchange: Exchange = (input) => {
  const latest = new Map<string, ConnectConversationFragment>();
  return mapExchange({
    onResult(result) {
      const { kind } = result.operation;
      if (!result.data || (kind !== 'subscription' && kind !== 'mutation')) return result;
      const data = { ...(result.data as Told) };
      for (const [field, told] of Object.entries(data)) {
        const conversation = told?.conversation;
        if (!conversation) continue;
        const heard = latest.get(conversation.id);
        if (kind === 'subscription') latest.set(conversation.id, conversation);
        else if (heard) data[field] = { ...told, conversation: withNewer(conversation, heard) };
      }
      return { ...result, data };
    },
  })(input);
};
