// What people write, and how far they have read.
import { Refusal } from '#sandbox/http/answers.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { World } from '#sandbox/world/World.ts';
import { CONNECT_LIMITS, TEAM_CHANNEL_TYPE } from '#src/communication/wire.ts';
import { publishUnread } from '#sandbox/engines/conversations/teamChannels.ts';
import {
  memberKey,
  type TeamChannel,
  type TeamChannelMember,
  type TeamMessage,
} from '#sandbox/model/teamChat.ts';
import { tell } from '#sandbox/engines/conversations/teamChatNews.ts';
import { mayChat } from './people.ts';

/** Before a thread starts, its message has to be in the same channel and in no thread itself. */
export function parentIn({ tables }: World, { id }: TeamChannel, parentId: string): TeamMessage {
  const parent = tables.teamMessages.get(parentId);
  if (parent?.channelId !== id || parent.parentId) throw new Refusal(404, 'This thread doesn’t exist.');
  return parent;
}

function demandOpen({ tables }: World, own: Employee, { id, type, isArchived }: TeamChannel) {
  if (!tables.teamChannelMembers.get(memberKey(id, own.id)))
    throw new Refusal(403, 'Only members can write in this channel.');
  if (isArchived) throw new Refusal(409, 'This channel has been archived.');
  const hasPartner = tables
    .membersOfChannel(id)
    .some(({ employeeId }) => employeeId !== own.id && mayChat(tables, tables.employees.need(employeeId)));
  if (type === TEAM_CHANNEL_TYPE.MESSAGING_DM && !hasPartner)
    throw new Refusal(409, 'This person is no longer on the team.');
}

type Written = Pick<TeamMessage, 'id' | 'text' | 'parentId' | 'mentionedIds' | 'attachments'>;

/** Takes a message once for each id, and tells everybody. */
export function write(world: World, own: Employee, channel: TeamChannel, written: Written): TeamMessage {
  const { tables, clock } = world;
  const { id: channelId, businessId } = channel;
  const earlier = tables.teamMessages.get(written.id);
  if (earlier?.authorId === own.id && earlier.channelId === channelId) return earlier;
  if (earlier || !/^[\w-]{8,64}$/.test(written.id)) throw new Refusal(422, 'Each message needs its own ID.');
  demandOpen(world, own, channel);

  const text = written.text.trim();
  if (!text && !written.attachments.length) throw new Refusal(422, 'Write a message or add a file.');
  if (text.length > CONNECT_LIMITS.TEXT_LENGTH || written.attachments.length > CONNECT_LIMITS.ATTACHMENTS)
    throw new Refusal(422, 'This message is too long or has too many files.');
  const parent = written.parentId ? parentIn(world, channel, written.parentId) : null;
  const createdAt = clock.now().toString();
  const message = tables.teamMessages.add({
    ...written,
    text,
    businessId,
    channelId,
    position: parent ? parent.replyCount : channel.messageCount,
    authorId: own.id,
    createdAt,
    replyCount: 0,
  });
  const about = { businessId, channelId };
  if (parent) {
    tables.teamMessages.change(parent.id, { replyCount: parent.replyCount + 1 });
    tell(world, { ...about, type: 'message.updated', messageId: parent.id });
  } else {
    const messageCount = channel.messageCount + 1;
    tables.teamChannels.change(channelId, { messageCount, lastMessageAt: createdAt });
    for (const member of tables.membersOfChannel(channelId))
      tables.teamChannelMembers.change(member.id, {
        isHidden: false,
        // People who write have read everything above.
        ...(member.employeeId === own.id && { readCount: messageCount, readAt: createdAt }),
      });
  }
  tell(world, { ...about, type: 'message.new', messageId: message.id });
  publishUnread(world, businessId, message.id);
  return message;
}

export function changeOwn(
  world: World,
  own: Employee,
  { id: channelId, businessId }: TeamChannel,
  changes: Partial<TeamChannelMember>,
) {
  const { teamChannelMembers } = world.tables;
  const member = teamChannelMembers.get(memberKey(channelId, own.id));
  if (!member) throw new Refusal(403, 'Only members of this channel can do that.');
  teamChannelMembers.change(member.id, changes);
  const about = { businessId, channelId, to: [own.id] };
  if ('readCount' in changes) tell(world, { ...about, type: 'message.read' });
  if ('isMuted' in changes || 'level' in changes)
    tell(world, { ...about, type: 'notification.channel_mutes_updated' });
  if (changes.isHidden) tell(world, { ...about, type: 'channel.hidden' });
  if (member.isHidden && changes.isHidden === false)
    tell(world, { ...about, type: 'notification.added_to_channel' });
  publishUnread(world, businessId, channelId);
}

export const markRead = (world: World, own: Employee, channel: TeamChannel) =>
  changeOwn(world, own, channel, {
    readCount: channel.messageCount,
    readAt: world.clock.now().toString(),
  });
