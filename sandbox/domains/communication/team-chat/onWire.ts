// Channels and messages as one person gets them.
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type {
  ChannelData,
  ChannelRead,
  TeamAttachment,
  TeamMessage as SentMessage,
} from '#src/communication/team-chat-data/TeamChatClient.ts';
import type { SentChannel } from '#src/communication/team-chat-data/createTeamChannel.ts';
import { TEAM_CHANNEL_TYPE, TEAM_CHAT_LEVEL } from '#src/communication/wire.ts';
import type { Attachment } from '#sandbox/model/conversations.ts';
import { splitAtLinks } from '#src/shared-ui/texts/splitAtLinks.ts';
import { memberKey, placeKey, type TeamChannel, type TeamMessage } from '#sandbox/model/teamChat.ts';
import { mayChat, toUser } from './people.ts';

export const cidOf = ({ type, id }: TeamChannel) => `${type}:${id}`;

/** Leaves out members who have lost access to the chat, except in a direct message. */
export const presentMembers = (tables: Tables, { id, type }: TeamChannel): Employee[] =>
  tables
    .membersOfChannel(id)
    .map(({ employeeId }) => tables.employees.need(employeeId))
    .filter((employee) => type === TEAM_CHANNEL_TYPE.MESSAGING_DM || mayChat(tables, employee));

export const channelData = (tables: Tables, channel: TeamChannel): ChannelData => ({
  name: channel.name,
  description: channel.description,
  frozen: channel.isArchived,
  member_count: presentMembers(tables, channel).length,
  last_message_at: channel.lastMessageAt,
});

export function readOf(tables: Tables, { id, messageCount }: TeamChannel, reader: Employee): ChannelRead {
  const member = tables.teamChannelMembers.get(memberKey(id, reader.id));
  const readCount = member?.readCount ?? messageCount;
  const at = (position: number) => tables.teamMessageAt(placeKey(id, null, position))[0]?.id ?? null;
  return {
    unread_messages: messageCount - readCount,
    first_unread_message_id: at(readCount),
    last_read_message_id: at(readCount - 1),
    last_read: member?.readAt ?? null,
  };
}

/** What is archived, hidden or muted counts for nobody's badge. */
export function unreadTotal(tables: Tables, { id }: Employee): number {
  let total = 0;
  for (const { channelId, readCount, isHidden, isMuted } of tables.channelPlacesOf(id)) {
    const { messageCount, isArchived, deletedAt } = tables.teamChannels.need(channelId);
    if (!isHidden && !isMuted && !isArchived && !deletedAt) total += messageCount - readCount;
  }
  return total;
}

export function toSentChannel(visit: Visit, channel: TeamChannel, reader: Employee): SentChannel {
  const { tables } = visit;
  const own = tables.teamChannelMembers.get(memberKey(channel.id, reader.id));
  return {
    cid: cidOf(channel),
    type: channel.type,
    data: channelData(tables, channel),
    members: presentMembers(tables, channel).map((member) => ({
      user_id: member.id,
      user: toUser(visit, member),
    })),
    read: readOf(tables, channel, reader),
    chat_level: own?.level ?? TEAM_CHAT_LEVEL.ALL,
    muted: own?.isMuted ?? false,
  };
}

export const toSentFile = (visit: Visit, file: Attachment): TeamAttachment => ({
  id: file.id,
  title: file.name,
  mime_type: file.type,
  file_size: file.size,
  asset_url: visit.addressOf(`/services/team-chat/files/${file.id}`),
  width: file.width,
  height: file.height,
});

export function toSentMessage(visit: Visit, message: TeamMessage): SentMessage {
  const { employees, teamChannels } = visit.tables;
  const userOf = (id: string) => toUser(visit, employees.need(id));
  return {
    id: message.id,
    cid: cidOf(teamChannels.need(message.channelId)),
    parent_id: message.parentId,
    position: message.position,
    text: message.text,
    user: userOf(message.authorId),
    created_at: message.createdAt,
    mentioned_users: message.mentionedIds.map(userOf),
    attachments: [...message.attachments.map((file) => toSentFile(visit, file)), ...linksIn(message)],
    reply_count: message.replyCount,
  };
}

const MOST_LINKS = 3;

/** The linked page isn't loaded, so the link is titled with its host name. */
function linksIn({ id, text }: Pick<TeamMessage, 'id' | 'text'>): TeamAttachment[] {
  const addresses = new Set(splitAtLinks(text).flatMap(({ address }) => address ?? []));
  return [...addresses]
    .filter((address) => /^https?:/.test(address))
    .slice(0, MOST_LINKS)
    .map((address, index) => ({
      id: `${id}-link-${index}`,
      type: 'link',
      title: new URL(address).hostname.replace(/^www\./, ''),
      mime_type: 'text/html',
      file_size: 0,
      asset_url: address,
      width: null,
      height: null,
    }));
}
