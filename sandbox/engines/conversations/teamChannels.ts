import type { Employee } from '#sandbox/model/people.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { TEAM_CHANNEL_TYPE, TEAM_CHAT_LEVEL } from '#src/communication/wire.ts';
import { memberKey, type TeamChannel, type TeamChannelMember } from '#sandbox/model/teamChat.ts';
import { tell } from './teamChatNews.ts';

const { MESSAGING_PRIVATE } = TEAM_CHANNEL_TYPE;

/** What was written before they came counts as read. */
export function addMember(
  { teamChannelMembers }: Tables,
  { id: channelId, businessId, messageCount }: TeamChannel,
  employeeId: string,
  more: Partial<TeamChannelMember> = {},
): TeamChannelMember {
  return teamChannelMembers.add({
    id: memberKey(channelId, employeeId),
    businessId,
    channelId,
    employeeId,
    readCount: messageCount,
    readAt: null,
    isHidden: false,
    isMuted: false,
    level: TEAM_CHAT_LEVEL.ALL,
    ...more,
  });
}

export function removeMembers(world: World, channel: TeamChannel, userIds: readonly string[]) {
  const { teamChannelMembers } = world.tables;
  const { id: channelId, businessId, type } = channel;
  for (const id of userIds) {
    if (!teamChannelMembers.get(memberKey(channelId, id))) continue;
    teamChannelMembers.remove(memberKey(channelId, id));
    tell(world, { type: 'member.removed', businessId, channelId, userId: id });
    // For somebody who was removed from it, a private channel no longer exists.
    const news = type === MESSAGING_PRIVATE ? 'channel.deleted' : 'notification.removed_from_channel';
    tell(world, { type: news, businessId, channelId, to: [id] });
  }
  publishUnread(world, businessId, channelId);
}

/** What the others wrote there while somebody was gone wasn’t meant for them. */
export function leavePrivateChannels(world: World, { id }: Employee) {
  const { tables } = world;
  for (const { channelId } of [...tables.channelPlacesOf(id)]) {
    const channel = tables.teamChannels.need(channelId);
    if (channel.type === MESSAGING_PRIVATE) removeMembers(world, channel, [id]);
  }
}

/** Pages without the chat are told that their badge may have changed. */
export const publishUnread = (world: World, businessId: string, id: string) =>
  world.publish({ table: 'teamMessages', businessId, ids: [id] });

/** Adds a new team member to the default channels. */
export function joinDefaultChannels(world: World, { id, businessId }: Employee) {
  const { tables } = world;
  const { rows } = tables.teamChannelList(businessId, { where: (channel) => channel.isDefault });
  for (const channel of rows) {
    if (channel.deletedAt || channel.isArchived) continue;
    addMember(tables, channel, id);
    tell(world, { type: 'member.added', businessId, channelId: channel.id, userId: id });
  }
}
