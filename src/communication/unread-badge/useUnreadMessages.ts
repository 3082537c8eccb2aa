import { useEffect, useEffectEvent } from 'react';
import { pipe, subscribe } from 'wonka';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { useCustomerChatStatus } from '#src/communication/data/access.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { watchChannelSocketReconnect } from '#src/core/graphql/liveCalendarSocket.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import {
  ConnectShared_badgeSubscription,
  ConnectShared_inboxes,
  ConnectShared_teamBadgeSubscription,
} from './unreadMessages.graphql.ts';

// Every page loads this, so it imports only what the frame has anyway, and asks once.

const useInboxes = () =>
  useGatewayQuery({
    query: ConnectShared_inboxes,
    variables: {
      isReader: useCustomerChatStatus() === 'enabled',
      isInTeamChat: usePermissions().canAccessPartnerConnect,
    },
    requestPolicy: 'cache-first',
  });

/** Which of the two the business has; undefined until that is known. */
export function useOfferedInboxes() {
  const [{ data }] = useInboxes();
  return { hasClientInbox: data?.feature.isEnabled, hasTeamChat: data?.teamFeature.isEnabled };
}

interface Wanted {
  ofClients: boolean;
  ofTeam: boolean;
}

/** How many client conversations and team messages are unread. Both numbers stay up to date. */
export function useUnreadMessages({ ofClients, ofTeam }: Wanted) {
  const [{ data }, read] = useInboxes();
  const readAgain = useEffectEvent(() => read({ requestPolicy: 'network-only' }));
  // Somebody who comes back from the inbox has read something there.
  const readIfOld = useEffectEvent(() => data && readAgain());
  // The live connection sends the number at the start and after each change.
  const compare = useEffectEvent((count: number | undefined) => {
    if (data && count !== data.teamUnreadCount) readAgain();
  });
  useEffect(() => {
    if (!ofClients && !ofTeam) return;
    readIfOld();
    const forget = watchChannelSocketReconnect(() => readAgain());
    const { subscription } = mainGraphqlClient;
    const ends = [
      ofClients &&
        pipe(
          subscription(ConnectShared_badgeSubscription, {}),
          subscribe(() => readAgain()),
        ),
      ofTeam &&
        pipe(
          subscription(ConnectShared_teamBadgeSubscription, {}),
          subscribe((told) => compare(told.data?.PartnerConnect_unreadMessagesCount)),
        ),
    ];
    return () => {
      forget();
      for (const end of ends) if (end) end.unsubscribe();
    };
  }, [ofClients, ofTeam]);
  return {
    clientCount: ofClients ? (data?.unreadCount ?? 0) : 0,
    teamCount: ofTeam ? (data?.teamUnreadCount ?? 0) : 0,
  };
}
