import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { TEAM_CONNECT_ROUTES } from '#src/communication/paths.ts';
import { type TeamChannel, TeamChatRequestError } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { useTeamChatClient } from '#src/communication/team-chat-data/TeamChatClientContext.ts';
import { useTeamChatSession, useTeamChatStore } from '#src/communication/team-chat-data/TeamChatStores.tsx';
import { withTeamChatGuard } from '#src/communication/team-chat-data/withTeamChatGuard.tsx';
import { TEAM_CHANNEL_TYPE } from '#src/communication/wire.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { refusedChannels } from './channelFetching.ts';
import { isChannelMember, isUnlisted } from './channelRules.ts';
import { ChannelView } from './ChannelView.tsx';
import { useOpenChannelCid } from './teamConnectAddresses.ts';
import { useActiveChannel } from './useActiveChannel.ts';
import { useIsChannelMember } from './useChannelState.ts';

const ROOT = TEAM_CONNECT_ROUTES.team_connect_root;

/** Leads back to the root, which skips this channel from now on. */
function LeaveRefused({ cid }: { cid: string }) {
  const client = useTeamChatClient();
  useEffect(() => {
    refusedChannels(client).add(cid);
    redirectTo(ROOT);
  }, [client, cid]);
  return null;
}

/** Keeps the open channel listed. An archived one, or one that the person isn't in, goes again with the page. */
function useKeepOpenChannelListed(channel: TeamChannel) {
  const { channelList } = useTeamChatStore();
  const { userId } = useTeamChatSession();
  const isListLoaded = useStore(channelList, ({ state }) => state.status === 'resolved');
  useEffect(() => {
    if (!isListLoaded) return undefined;
    const { state, append, deleteById } = channelList.getState();
    if (!state.data?.has(channel.cid)) append([channel]);
    return () => {
      if (!isUnlisted(channel, userId)) return;
      deleteById(channel.cid);
      // Otherwise the next change of its name would bring it back.
      if (!isChannelMember(channel, userId)) void channel.stopWatching();
    };
  }, [channel, channelList, isListLoaded, userId]);
}

function OpenChannel({ channel }: { channel: TeamChannel }) {
  const { cid, type } = channel;
  const isMember = useIsChannelMember(channel);
  useKeepOpenChannelListed(channel);
  const client = useTeamChatClient();
  useEffect(() => {
    refusedChannels(client).delete(cid);
    const leave = () => redirectTo(ROOT);
    const ends = [channel.on('channel.deleted', leave), channel.on('channel.hidden', leave)];
    return () => ends.forEach((end) => end());
  }, [client, channel, cid]);
  // Somebody who was removed from a private channel may no longer open it.
  if (!isMember && type !== TEAM_CHANNEL_TYPE.MESSAGING_PUBLIC) return <LeaveRefused cid={cid} />;
  return <ChannelView channel={channel} />;
}

/** If the service fails or can't be reached, that says nothing about the channel. */
const mayComeYet = (error: unknown) =>
  error instanceof TeamChatRequestError && (!error.status || error.status >= 500);

function ChannelOfAddress({ cid, onRetry }: { cid: string; onRetry: () => void }) {
  const { data: channel, status, error } = useActiveChannel(cid);
  if (mayComeYet(error)) return <LoadFailure onRetry={onRetry} />;
  if (status === 'rejected') return <LeaveRefused cid={cid} />;
  return channel && <OpenChannel channel={channel} />;
}

/** The channel that the address names. */
export const TeamChannelPage = withTeamChatGuard(function TeamChannelPage() {
  const cid = useOpenChannelCid();
  const [tries, setTries] = useState(0);
  if (!cid) return <Redirect to={ROOT} />;
  return <ChannelOfAddress key={`${cid} ${tries}`} cid={cid} onRetry={() => setTries(tries + 1)} />;
});
