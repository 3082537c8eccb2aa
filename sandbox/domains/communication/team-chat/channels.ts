// What people do to channels.
import { Refusal } from '#sandbox/http/answers.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { foldText } from '#src/core/values/foldText.ts';
import { TEAM_CHANNEL_TYPE, TEAM_CHAT_LIMITS } from '#src/communication/wire.ts';
import { memberKey, type TeamChannel } from '#sandbox/model/teamChat.ts';
import { tell } from '#sandbox/engines/conversations/teamChatNews.ts';
import { isMember, mayChat, mayManage, seesChannel } from './people.ts';
import { addMember, removeMembers } from '#sandbox/engines/conversations/teamChannels.ts';

const { MESSAGING_DM } = TEAM_CHANNEL_TYPE;

/**
 * The form in which names are compared, never the one stored: "Colour   talk" and " Colour talk "
 * count as the same name.
 */
const plain = (name: string) => foldText(name).trim().replaceAll(/\s+/g, ' ');

/** Why a channel can't have this name, without revealing channels that the person doesn't see. */
export function refusalOfName(
  tables: Tables,
  asker: Employee,
  name: string,
  channelId?: string,
): string | null {
  const wanted = plain(name);
  if (!wanted) return 'Give the channel a name.';
  if (name.trim().length > TEAM_CHAT_LIMITS.CHANNEL_NAME_LENGTH) return 'This name is too long.';
  // The channel being renamed is left out, or it would clash with itself. A clash with a channel
  // that the asker doesn't see is let through, so two channels can end up with the same name.
  const isTaken = tables
    .teamChannelList(asker.businessId)
    .rows.some(
      (channel) =>
        channel.id !== channelId && plain(channel.name) === wanted && seesChannel(tables, channel, asker),
    );
  return isTaken ? 'A channel with this name already exists.' : null;
}

/**
 * Takes the type and not a channel, because openChannel asks before the channel exists.
 */
export function demandManager(tables: Tables, employee: Employee, type: TeamChannel['type']) {
  if (!mayManage(tables, employee, type)) throw new Refusal(403, 'You can’t manage these channels.');
}

export function demandFreeName(...asked: Parameters<typeof refusalOfName>) {
  const refusal = refusalOfName(...asked);
  if (refusal) throw new Refusal(422, refusal, { error: refusal, code: 'CHANNEL_NAME' });
}

/**
 * Stores the row alone: adding members and telling the team is up to the caller. The given fields
 * are spread last, so they win over these defaults.
 */
export const newChannel = (
  { teamChannels }: Tables,
  channel: Pick<TeamChannel, 'businessId' | 'type'> & Partial<TeamChannel>,
): TeamChannel =>
  teamChannels.add({
    id: teamChannels.newId(channel.businessId),
    name: '',
    description: '',
    isArchived: false,
    isDefault: false,
    messageCount: 0,
    lastMessageAt: null,
    deletedAt: null,
    ...channel,
  });

/**
 * An unknown id, somebody from another business and a colleague who may not chat all get the same
 * refusal, so the answer doesn't tell which it was.
 */
function colleague(tables: Tables, { businessId }: Employee, id: string): Employee {
  const employee = tables.employees.get(id);
  if (employee?.businessId !== businessId || !mayChat(tables, employee))
    throw new Refusal(422, 'One of these people isn’t in the team chat.');
  return employee;
}

interface Wanted {
  type: TeamChannel['type'];
  members: readonly string[];
  name?: string;
  description?: string;
}

/** Two people always share the same direct message channel. */
function directMessage({ tables }: World, own: Employee, members: readonly string[]): TeamChannel {
  // The person's own id may be sent or left out. With own id 1, [1, 2] and [2] both mean 2, while
  // [1], [2, 3] and [2, 2] are refused.
  const [otherId, ...more] = members.filter((id) => id !== own.id);
  if (!otherId || more.length) throw new Refusal(422, 'A direct message is between two people.');
  const known = tables
    .channelPlacesOf(own.id)
    .map(({ channelId }) => tables.teamChannels.need(channelId))
    .find(
      ({ id, type, deletedAt }) =>
        type === MESSAGING_DM && !deletedAt && tables.teamChannelMembers.get(memberKey(id, otherId)),
    );
  if (known) return known;
  // Checked only once no channel was found, so an existing conversation opens even if the other
  // person may no longer chat.
  const other = colleague(tables, own, otherId);
  const channel = newChannel(tables, { businessId: own.businessId, type: MESSAGING_DM });
  addMember(tables, channel, own.id);
  // The other person only sees the channel once it has a message.
  addMember(tables, channel, other.id, { isHidden: true });
  return channel;
}

/**
 * A direct message needs no manager's right, and a name or description sent with it is ignored.
 * For other types all checks, including those of the people, come before the first write, so a
 * refusal leaves no half-made channel.
 */
export function openChannel(world: World, own: Employee, wanted: Wanted): TeamChannel {
  const { type, members, name = '', description = '' } = wanted;
  const { tables } = world;
  if (type === MESSAGING_DM) return directMessage(world, own, members);
  demandManager(tables, own, type);
  demandFreeName(tables, own, name);
  // The set begins with the person who opens the channel and drops repeated ids, so that each is
  // added once.
  const people = new Set([own.id, ...members.map((id) => colleague(tables, own, id).id)]);
  const channel = newChannel(tables, {
    businessId: own.businessId,
    type,
    name: name.trim(),
    description: description.trim().slice(0, TEAM_CHAT_LIMITS.DESCRIPTION_LENGTH),
  });
  for (const id of people) addMember(tables, channel, id);
  const about = { businessId: own.businessId, channelId: channel.id };
  tell(world, { ...about, type: 'channel.created' });
  tell(world, { ...about, type: 'notification.added_to_channel', to: [...people] });
  return channel;
}

export function addPeople(world: World, own: Employee, channel: TeamChannel, userIds: readonly string[]) {
  const { tables } = world;
  const { id: channelId, businessId, type } = channel;
  // Bringing somebody else takes membership of this channel or the right to manage its type.
  const mayBring =
    userIds.every((id) => id === own.id) || isMember(tables, channel, own) || mayManage(tables, own, type);
  if (type === MESSAGING_DM || !mayBring) throw new Refusal(403, 'Only members can add other people.');
  // Everybody is looked up before anybody is added: one wrong id among five adds none of them.
  const people = userIds.map((id) => colleague(tables, own, id));
  for (const { id } of people) {
    // Who is already in the channel is passed over, and nobody is told about them again.
    if (tables.teamChannelMembers.get(memberKey(channelId, id))) continue;
    addMember(tables, channel, id);
    tell(world, { type: 'member.added', businessId, channelId, userId: id });
    tell(world, { type: 'notification.added_to_channel', businessId, channelId, to: [id] });
  }
}

export function removePeople(world: World, own: Employee, channel: TeamChannel, userIds: readonly string[]) {
  const { type } = channel;
  if (type === MESSAGING_DM) throw new Refusal(422, 'You can’t leave a direct message, but you can hide it.');
  // Leaving needs no special right. A single other id in the list demands the manager's right for
  // the whole request, before anybody is removed.
  if (userIds.some((id) => id !== own.id)) demandManager(world.tables, own, type);
  removeMembers(world, channel, userIds);
}
