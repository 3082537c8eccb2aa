/*
 * Carries typing notices both ways for one conversation. Outgoing ones pass through a rate
 * limiter, incoming ones arrive by subscription and are remembered together with the conversation
 * and its last message. The second hook includes the first, so one call serves both directions.
 * Without a conversation, or with the demo one, nothing is sent or subscribed.
 */
import { useEffect, useMemo, useState } from 'react';
import { pipe, subscribe } from 'wonka';
import { TYPING_MS } from '#src/communication/wire.ts';
import { rateLimit } from '#src/core/browser/rateLimit.ts';
import { connectGraphqlClient } from './connectGraphqlClient.ts';
import { ConnectCustomerTyping, ConnectIndicateTyping } from './conversations.graphql.ts';
import { isDemoConversation } from './demoConversation.ts';

const PAUSE = 2000;

/** Tells the client that somebody is writing, every two seconds at most. */
export function useTypingIndicator(conversationId: string | null | undefined) {
  const indicateTyping = useMemo(
    () =>
      rateLimit(
        () => {
          if (!conversationId || isDemoConversation(conversationId)) return;
          // It doesn't matter if one of these notices gets lost.
          void connectGraphqlClient
            .mutation(ConnectIndicateTyping, { input: { conversationId } })
            .toPromise();
        },
        { interval: PAUSE, eager: true },
      ),
    [conversationId],
  );
  // Runs when the conversation changes and on unmount, so a notice still waiting isn't sent for a
  // conversation that has been left.
  useEffect(() => () => indicateTyping.abort(), [indicateTyping]);
  return { indicateTyping };
}

/** Whether the client is typing. This ends when their message arrives, at `lastMessageAt`. */
export function useConversationTyping(
  conversationId: string | null | undefined,
  { lastMessageAt }: { lastMessageAt?: string } = {},
) {
  const [heard, setHeard] = useState<{ conversationId: string; lastMessageAt?: string }>();
  useEffect(() => {
    if (!conversationId || isDemoConversation(conversationId)) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const { unsubscribe } = pipe(
      connectGraphqlClient.subscription(ConnectCustomerTyping, { conversationId }),
      subscribe(({ data }) => {
        if (!data) return;
        // Each event starts the time anew, so the sign stays while notices keep coming.
        clearTimeout(timer);
        setHeard({ conversationId, lastMessageAt });
        timer = setTimeout(() => setHeard(undefined), TYPING_MS);
      }),
    );
    return () => {
      clearTimeout(timer);
      unsubscribe();
    };
  }, [conversationId, lastMessageAt]);
  // A new message changes `lastMessageAt`, so what was heard before it no longer matches, without
  // waiting for the timer. With nothing heard and no conversation, both comparisons hold as
  // undefined equals undefined; `Boolean(heard)` makes that false.
  const isCustomerTyping = heard?.conversationId === conversationId && heard?.lastMessageAt === lastMessageAt;
  return { isCustomerTyping: Boolean(heard) && isCustomerTyping, ...useTypingIndicator(conversationId) };
}
