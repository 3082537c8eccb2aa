import { useStore } from 'zustand';
import type { ChannelSnapshot, MessageListState, TeamChannel, TeamMessageList } from './TeamChatClient.ts';

/** One part of a channel, drawn anew when that part changes: `useChannelValue(channel, ({ data }) => data.name)`. */
export const useChannelValue = <Value>(
  channel: TeamChannel,
  select: (channel: ChannelSnapshot) => Value,
): Value => useStore(channel.store, select);

/** The messages of a channel or a thread, as far as they are there. */
export const useMessageList = (list: TeamMessageList): MessageListState => useStore(list.store);
