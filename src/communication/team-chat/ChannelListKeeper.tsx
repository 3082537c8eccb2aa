import { useEffect, useEffectEvent, useState } from 'react';
import { TEAM_CONNECT_ROUTES } from '#src/communication/paths.ts';
import type { TeamChatClient } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { useTeamChatClient } from '#src/communication/team-chat-data/TeamChatClientContext.ts';
import { useTeamChatConnection } from '#src/communication/team-chat-data/TeamChatConnection.tsx';
import { useTeamChatStore } from '#src/communication/team-chat-data/TeamChatStores.tsx';
import { TEAM_CHAT_LIMITS } from '#src/communication/wire.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { useChannelListEvents } from './useChannelListEvents.ts';

/** The channels that the person belongs to, those with the latest messages first. */
export const queryChannelPage = (client: TeamChatClient, offset = 0) =>
  client.queryChannels({ isMember: true, frozen: false }, 'last_message_at', {
    limit: TEAM_CHAT_LIMITS.CHANNELS_PAGE_SIZE,
    offset,
    state: true,
    watch: true,
  });

/** Reads the list, also once more after a failure. */
export function useLoadChannelList() {
  const client = useTeamChatClient();
  const { channelList } = useTeamChatStore();
  return () =>
    channelList
      .getState()
      .execute(
        async () => new Map((await queryChannelPage(client)).map((channel) => [channel.cid, channel])),
      );
}

function Keeper() {
  const { channelList } = useTeamChatStore();
  const isConnected = useTeamChatConnection().status === 'connected';
  const load = useLoadChannelList();
  const open = useEffectEvent(() => {
    if (channelList.getState().state.status === 'idle') void load();
  });
  useChannelListEvents();
  useEffect(() => {
    if (isConnected) open();
  }, [isConnected]);
  return null;
}

/** The list of channels stays up to date whatever is open, once somebody has looked at the team's chat. */
export function ChannelListKeeper() {
  const isHere = useLocationValue(({ pathname }) =>
    pathname.startsWith(TEAM_CONNECT_ROUTES.team_connect_root),
  );
  const [wasHere, setWasHere] = useState(isHere);
  if (isHere && !wasHere) setWasHere(true);
  return wasHere && <Keeper />;
}
