import { useState } from 'react';
import { useQuery } from 'urql';
import {
  CONNECT_LIMITS,
  CONVERSATION_STATUS,
  type ConnectConversationStatus,
} from '#src/communication/wire.ts';
import { nodesOf } from '#src/core/graphql/answers.ts';
import type { ConnectConversationsQuery } from '#src/core/graphql/types.ts';
import { ConnectConversations } from './conversations.graphql.ts';
import { REFETCH_ON_RECONNECT_CONTEXT } from './refetchOnReconnectExchange.ts';

const PAGE: number = CONNECT_LIMITS.CONVERSATIONS_PAGE_SIZE;

/**
 * The open or the closed conversations, newest first. Loading more reads the whole list again: every message changes
 * the order, so separate pages would miss conversations.
 */
export function useConversationList(status: ConnectConversationStatus, startingLength = PAGE) {
  const [asked, setAsked] = useState({ status, first: startingLength });
  const { first } = asked.status === status ? asked : { first: PAGE };
  const [{ data, fetching, error }, read] = useQuery({
    query: ConnectConversations,
    variables: { status, first },
    context: REFETCH_ON_RECONNECT_CONTEXT,
  });

  // If a further page fails, the conversations already loaded stay.
  const [kept, setKept] = useState<{ status: string; list: ConnectConversationsQuery['conversations'] }>();
  if (data && data.conversations !== kept?.list) setKept({ status, list: data.conversations });
  const list = kept?.status === status ? kept.list : undefined;

  const conversations = nodesOf(list);
  const hasNextPage = list?.pageInfo.hasNextPage ?? false;
  const isWaitingForMore = Boolean(list) && first > PAGE && conversations.length <= first - PAGE;
  const retry = () => read({ requestPolicy: 'network-only' });
  return {
    conversations,
    /** For a list that comes back as long as it was. */
    length: first,
    hasNextPage,
    loading: fetching,
    initialLoading: !list && !error,
    isLoadingMore: fetching && isWaitingForMore,
    hasFailedToLoadMore: Boolean(error && list),
    /** Only if the first page fails: otherwise the list stays. */
    error: list ? undefined : error,
    loadMore: () => (error ? retry() : setAsked({ status, first: first + PAGE })),
    retry,
  };
}

/** How many conversations are open, up to one page of them. */
export function useOpenConversationCount({ pinnedConversationId }: { pinnedConversationId?: string | null }) {
  const { conversations, hasNextPage, initialLoading } = useConversationList(CONVERSATION_STATUS.OPEN);
  const isPinnedBeside = pinnedConversationId && !conversations.some(({ id }) => id === pinnedConversationId);
  const count = conversations.length + (isPinnedBeside ? 1 : 0);
  return {
    count: Math.min(count, PAGE),
    hasMore: count > PAGE || hasNextPage,
    isLoading: initialLoading,
  };
}
