/*
 * Small hooks that each read one fact about a channel through `useChannelValue`, so components
 * needn't know where in the channel it is kept. Those that depend on who is asking take the user
 * id from the session and leave the decision to the channel rules.
 */
import { useChannelValue } from '#src/communication/team-chat-data/channelValues.ts';
import type { TeamChannel } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { useTeamChatSession } from '#src/communication/team-chat-data/TeamChatStores.tsx';
import { isChannelMember, isPartnerDeactivated } from './channelRules.ts';

/** Whether the channel is archived. */
export const useChannelFrozen = (channel: TeamChannel) =>
  useChannelValue(channel, ({ data }) => Boolean(data.frozen));

export const useChannelMembers = (channel: TeamChannel) =>
  useChannelValue(channel, ({ state }) => state.members);

export const useChannelMuted = (channel: TeamChannel) => useChannelValue(channel, ({ isMuted }) => isMuted);

export function useIsChannelMember(channel: TeamChannel) {
  const { userId } = useTeamChatSession();
  return useChannelValue(channel, ({ state }) => isChannelMember({ state }, userId));
}

/**
 * The type is read from the channel itself and joined with the current state, because the rule
 * needs both: only a direct message has a partner.
 */
export function useIsDMPartnerDeactivated(channel: TeamChannel) {
  const { userId } = useTeamChatSession();
  return useChannelValue(channel, ({ state }) => isPartnerDeactivated({ type: channel.type, state }, userId));
}
