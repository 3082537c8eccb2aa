import { useEffect } from 'react';
import { useStore } from 'zustand';
import { useAsyncState } from '#src/communication/team-chat-data/asyncSlice.ts';
import type { TeamChannel } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { useTeamChatClient } from '#src/communication/team-chat-data/TeamChatClientContext.ts';
import { fetchChannelByCid } from './channelFetching.ts';

/** The channel of a page. Another channel has another page, so this happens once. */
export function useActiveChannel(cid: string) {
  const client = useTeamChatClient();
  const channel = useAsyncState<TeamChannel>();
  useEffect(() => {
    const { execute, resolve, reject, forceUpdate } = channel.getState();
    const watched = client.activeChannels[cid];
    if (!watched) {
      void execute(() => fetchChannelByCid(cid, client));
      return;
    }
    if (watched.disconnected) {
      reject("You can't use a channel after it was disconnected");
      return;
    }
    resolve(watched);
    // The channel is already shown: `watch` brings what is new in it.
    watched.watch().then(forceUpdate, () => {});
  }, [channel, cid, client]);
  return useStore(channel, ({ state }) => state);
}
