/*
 * Works out the title of a channel, once as a plain function for callers that have the data and
 * the user id, and once as a hook that follows changes.
 */
import { useChannelValue } from '#src/communication/team-chat-data/channelValues.ts';
import type { ChannelSnapshot, TeamChannel } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { useTeamChatSession } from '#src/communication/team-chat-data/TeamChatStores.tsx';
import { getDMPartner, isDirectMessage } from './channelRules.ts';

/**
 * Just the parts the title needs, so both a channel and a snapshot completed with its type will
 * do.
 */
type Titled = Pick<ChannelSnapshot, 'data' | 'state'> & Pick<TeamChannel, 'type'>;

/** A channel's name; for a direct message, the other person's. */
export const titleOf = (channel: Titled, userId: string) =>
  isDirectMessage(channel) ? getDMPartner(channel, userId).name : (channel.data.name ?? '');

export function useChannelTitle(channel: TeamChannel) {
  const { userId } = useTeamChatSession();
  return useChannelValue(channel, ({ data, state }) => titleOf({ type: channel.type, data, state }, userId));
}
