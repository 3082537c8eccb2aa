import { useEffect, useEffectEvent } from 'react';
import { pipe, subscribe } from 'wonka';
import { useCustomerChatStatus } from '#src/communication/data/access.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { watchChannelSocketReconnect } from '#src/core/graphql/liveCalendarSocket.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { ConnectShared_badgeSubscription, ConnectShared_clientInbox } from './unreadConversations.graphql.ts';

// Every page loads this: it stands on what the frame has with it, and asks once.

const useClientInbox = () =>
  useGatewayQuery({
    query: ConnectShared_clientInbox,
    variables: { isReader: useCustomerChatStatus() === 'enabled' },
    requestPolicy: 'cache-first',
  });

/** Whether the business has the client inbox; undefined until that is known. */
export const useHasClientInbox = (): boolean | undefined => useClientInbox()[0].data?.feature.isEnabled;

/** How many conversations wait to be read. It follows the clients' messages, and what colleagues read. */
export function useUnreadConversations({ isPaused }: { isPaused: boolean }): number {
  const [{ data }, read] = useClientInbox();
  const readAgain = useEffectEvent(() => read({ requestPolicy: 'network-only' }));
  // Whoever comes back from the inbox has read something there.
  const readIfOld = useEffectEvent(() => data && readAgain());
  useEffect(() => {
    if (isPaused) return;
    readIfOld();
    const forget = watchChannelSocketReconnect(() => readAgain());
    const { unsubscribe } = pipe(
      mainGraphqlClient.subscription(ConnectShared_badgeSubscription, {}),
      subscribe(() => readAgain()),
    );
    return () => {
      forget();
      unsubscribe();
    };
  }, [isPaused]);
  return isPaused ? 0 : (data?.unreadCount ?? 0);
}
