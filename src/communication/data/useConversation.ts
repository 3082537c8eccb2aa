import { useEffect } from 'react';
import { useQuery } from 'urql';
import { ConnectConversationByCustomer, ConnectConversationById } from './conversations.graphql.ts';
import { demoConversation, isDemoConversation } from './demoConversation.ts';
import { useConnectDrafts } from './drafts.tsx';
import { pendingMessageKey } from './pendingMessageKey.ts';
import { usePendingMessagesStore } from './pendingMessages.tsx';
import { REFETCH_ON_RECONNECT_CONTEXT } from './refetchOnReconnectExchange.ts';

/** One conversation. Null when there is none of this id, or none that the person may see. */
export function useConversation(conversationId: string | null | undefined) {
  const isDemo = isDemoConversation(conversationId);
  const [{ data, fetching, error }, read] = useQuery({
    query: ConnectConversationById,
    variables: { id: conversationId ?? '' },
    requestPolicy: 'cache-first',
    pause: !conversationId || isDemo,
    context: REFETCH_ON_RECONNECT_CONTEXT,
  });
  const retry = () => read({ requestPolicy: 'network-only' });
  if (isDemo)
    return {
      conversation: demoConversation().conversation,
      loading: false,
      initialLoading: false,
      error: undefined,
      retry,
    };
  // While another conversation loads, the query still returns the previous one.
  const conversation = data?.conversation?.id === conversationId ? (data?.conversation ?? null) : null;
  return { conversation, loading: fetching, initialLoading: fetching && !conversation, error, retry };
}

/**
 * The conversation with a client, or null. It follows the first message: as soon as that has made a conversation, the
 * answer is no longer null, and what was pending or half typed is found under the conversation, too.
 */
export function useConversationByCustomer(customerId: string | null | undefined) {
  const [{ data, fetching, error }] = useQuery({
    query: ConnectConversationByCustomer,
    variables: { customerId: customerId ?? '' },
    requestPolicy: 'network-only',
    pause: !customerId,
    context: REFETCH_ON_RECONNECT_CONTEXT,
  });
  const conversation = data?.conversation?.customer?.id === customerId ? (data?.conversation ?? null) : null;
  const conversationId = conversation?.id;
  const pending = usePendingMessagesStore();
  const drafts = useConnectDrafts();
  useEffect(() => {
    if (!conversationId || !customerId) return;
    const [from, to] = [pendingMessageKey({ customerId }), pendingMessageKey({ conversationId })];
    pending.getState().move(from, to);
    drafts?.getState().moveDraft(from, to);
  }, [conversationId, customerId, pending, drafts]);
  return { conversation, loading: fetching, error };
}
