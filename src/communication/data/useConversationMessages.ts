/*
 * Joins what the view shows of a conversation from pages read from the server, the client's
 * appointments and messages still pending on this device. Pages are written to the shared
 * `messageStore` and rendered from there, so whatever else writes to that store shows up too. The
 * newest page is read per conversation and again after a reconnect, older ones on request with the
 * oldest loaded message as cursor. Pending messages that the merge reports as confirmed are then
 * removed from their store.
 */
import { useEffect, useMemo, useState } from 'react';
import { useStore } from 'zustand';
import { CONNECT_LIMITS } from '#src/communication/wire.ts';
import { dataOf, nodesOf } from '#src/core/graphql/answers.ts';
import { askAnew } from '#src/core/graphql/queryAnew.ts';
import { useAfterReconnect } from '#src/core/graphql/useAfterReconnect.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { connectGraphqlClient } from './connectGraphqlClient.ts';
import { ConnectMessages } from './conversations.graphql.ts';
import { demoConversation, isDemoConversation } from './demoConversation.ts';
import { mergeAppointmentMessages, mergeConversationEntries } from './mergeConversationEntries.ts';
import {
  messageStore,
  NOTHING_LOADED,
  takeNewestPage,
  takeOlderPage,
  type LoadedMessages,
} from './messageStore.ts';
import { pendingMessageKey, type MessageTarget } from './pendingMessageKey.ts';
import { usePendingMessages, usePendingMessagesStore } from './pendingMessages.tsx';

/**
 * Without `before` this is the newest page, with it the page that precedes that message. A
 * conversation that comes back as null gives an empty page, not an error.
 */
async function readPage(id: string, before?: string) {
  const variables = { id, first: CONNECT_LIMITS.MESSAGES_PAGE_SIZE, before };
  const answer = await askAnew(connectGraphqlClient, ConnectMessages, variables, {
    requestPolicy: 'network-only',
  });
  const { conversation } = dataOf(answer);
  return {
    messages: nodesOf(conversation?.messages),
    hasOlder: conversation?.messages.hasPreviousPage ?? false,
    appointments: conversation?.messages.appointmentMessages ?? [],
  };
}

const toEntry = (node: LoadedMessages['messages'][number]) => ({ node });

/** The messages from the server, and the client's appointments for the same period. */
function toServerEntries({ messages, hasOlder, appointments }: LoadedMessages) {
  // Relies on `messages[0]` being the oldest. If messages are loaded back to 10 May and older ones
  // remain, an appointment message of 8 May waits for its page; with nothing older left, the bound
  // is -Infinity and all of them show.
  const since = hasOlder && messages[0] ? Date.parse(messages[0].sentAt) : -Infinity;
  const inSight = appointments.filter(({ sentAt }) => Date.parse(sentAt) >= since);
  return mergeAppointmentMessages(messages, inSight).messages.map(toEntry);
}

/** The messages of a conversation. Those still being sent come last. */
export function useConversationMessages(target: MessageTarget) {
  const isDemo = isDemoConversation(target.conversationId);
  // Without an id, `loadOlder` returns at once and the loading flags stay false.
  const conversationId = isDemo ? undefined : (target.conversationId ?? undefined);
  const { error, reload, retry } = useNewestRead(conversationId, async (id) =>
    takeNewestPage(id, await readPage(id)),
  );
  useAfterReconnect(reload);
  const loaded = useStore(messageStore, (all) => all[conversationId ?? '']) ?? NOTHING_LOADED;

  // `of` ties the state to its conversation, so another one doesn't show this spinner or failure.
  const [older, setOlder] = useState<{ of?: string; state: 'loading' | 'failed' }>();
  const olderState = older?.of === conversationId ? older?.state : undefined;
  async function loadOlder() {
    const [oldest] = loaded.messages;
    if (!conversationId || !oldest || olderState === 'loading') return;
    setOlder({ of: conversationId, state: 'loading' });
    // The page is stored under the id captured here, even if the target has changed meanwhile.
    const readOlder = readPage(conversationId, oldest.id).then((page) => takeOlderPage(conversationId, page));
    await readOlder.then(
      () => setOlder(undefined),
      () => setOlder({ of: conversationId, state: 'failed' }),
    );
  }

  const pendingStore = usePendingMessagesStore();
  const pending = usePendingMessages(pendingMessageKey(target));
  const serverEntries = useMemo(
    () => (isDemo ? demoConversation().messages.map(toEntry) : toServerEntries(loaded)),
    [isDemo, loaded],
  );
  const { messages: messageEntries, confirmedCmids } = useMemo(
    () => mergeConversationEntries(serverEntries, pending),
    [serverEntries, pending],
  );
  // Writing to another store during render would disturb its subscribers, so the removal waits for
  // the effect.
  useEffect(() => {
    for (const id of confirmedCmids) pendingStore.getState().remove(id);
  }, [confirmedCmids, pendingStore]);

  // An undefined `hasOlder` counts as no page stored yet. A failed reload after that brings back
  // neither the loading state nor an error.
  const isFirstPage = Boolean(conversationId) && loaded.hasOlder === undefined;
  const loading = isFirstPage && !error;
  return {
    messages: useMemo(() => messageEntries.map(({ node }) => node), [messageEntries]),
    messageEntries,
    loading,
    initialLoading: loading && pending.length === 0,
    hasOlderMessages: loaded.hasOlder ?? false,
    isLoadingOlder: olderState === 'loading',
    hasFailedToLoadOlder: olderState === 'failed',
    /** Only if the first page fails: otherwise the messages stay. */
    error: isFirstPage ? error : undefined,
    loadOlder,
    retry,
  };
}
