/*
 * Connects the chat client's events to the views that show channels. One hook passes on additions,
 * removals and changes to a callback; the other translates events into edits of the shared channel
 * list. Both subscribe once per client and use effect events, so a handler sees the latest props
 * and the open channel without subscribing again.
 */
import { useEffect, useEffectEvent } from 'react';
import type { TeamChatEvent, TeamChatEventType } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { useTeamChatClient } from '#src/communication/team-chat-data/TeamChatClientContext.ts';
import { useTeamChatStore } from '#src/communication/team-chat-data/TeamChatStores.tsx';
import { fetchChannelByCid } from './channelFetching.ts';
import { useOpenChannelCid } from './teamConnectAddresses.ts';

type Handlers = Partial<Record<TeamChatEventType, (event: TeamChatEvent) => void>>;

const CHANGES: readonly TeamChatEventType[] = ['channel.created', 'channel.deleted', 'channel.updated'];

/** Tells a view of channels beside the list when a channel is added, removed or changed. */
export function useChannelListChangeListener(onChange: (event: TeamChatEvent) => void) {
  const client = useTeamChatClient();
  const hear = useEffectEvent(onChange);
  // The effect returns what `client.on` gives back, which React runs as the cleanup when the
  // client changes or the view goes away.
  useEffect(() => client.on('all', (event) => CHANGES.includes(event.type) && hear(event)), [client]);
}

/** Keeps the list of channels up to date. The open channel stays in it while it is open. */
export function useChannelListEvents() {
  const client = useTeamChatClient();
  const { channelList } = useTeamChatStore();
  const openCid = useOpenChannelCid();

  const hear = useEffectEvent((event: TeamChatEvent) => {
    const { append, deleteById, updateById, updateUser, forceUpdate } = channelList.getState();
    const remove = ({ cid }: TeamChatEvent) => cid && deleteById(cid);
    // A channel that can no longer be read is no loss.
    const fetch = ({ cid }: TeamChatEvent) =>
      cid &&
      fetchChannelByCid(cid, client).then(
        (channel) => append([channel]),
        () => {},
      );

    const handlers: Handlers = {
      'channel.deleted': remove,
      'channel.hidden': remove,
      'channel.updated': ({ cid, channel }) => {
        // An update without a cid or without channel data can't be applied, so it is skipped.
        if (!cid || !channel) return;
        updateById(cid, channel);
        // The open channel takes the new data but is neither removed nor added, even when it has
        // just been frozen.
        if (cid === openCid) return;
        const watched = client.activeChannels[cid];
        // A frozen channel leaves the list. One that isn't frozen is put in if the client already
        // holds it, which also brings back a channel that was unfrozen.
        if (channel.frozen) deleteById(cid);
        else if (watched) append([watched]);
      },
      'connection.recovered': forceUpdate,
      'notification.added_to_channel': fetch,
      'notification.message_new': fetch,
      'notification.removed_from_channel': (removed) => removed.cid !== openCid && remove(removed),
      'user.presence.changed': ({ user }) => user && updateUser(user),
    };
    // Event types without an entry in the table are ignored.
    handlers[event.type]?.(event);
  });
  useEffect(() => client.on('all', (event) => hear(event)), [client]);
}
