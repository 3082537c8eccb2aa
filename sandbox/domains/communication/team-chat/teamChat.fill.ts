import type { Employee } from '#sandbox/model/people.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';
import type { Site } from '#sandbox/salons/Site.ts';
import { storeFile } from '#sandbox/storage/storage.ts';
import { TEAM_CHANNEL_TYPE } from '#src/communication/wire.ts';
import { addMember } from '#sandbox/engines/conversations/teamChannels.ts';
import { newChannel } from './channels.ts';
import { type Line, TALKS } from './demoTalk.ts';
import type { TeamChannel } from '#sandbox/model/teamChat.ts';
import { cidOf } from './onWire.ts';
import { mayChat } from './people.ts';

const { MESSAGING_PUBLIC, MESSAGING_PRIVATE, MESSAGING_DM } = TEAM_CHANNEL_TYPE;
const MINUTE = 60_000;
/** Between two messages. */
const PAUSE = 17 * MINUTE;
/** New messages by channel, for people who were off yesterday. */
const UNREAD: Record<string, Record<string, number>> = { General: { Amara: 2, Jun: 1 }, Wins: { Amara: 1 } };

const typeOf = (kinds: readonly string[]) => {
  if (kinds.includes('dm')) return MESSAGING_DM;
  return kinds.includes('private') ? MESSAGING_PRIVATE : MESSAGING_PUBLIC;
};

function fileNamed(
  { tables, business }: Site,
  name: string,
  { id: channelId }: TeamChannel,
  uploaderId: string,
) {
  const bytes = Buffer.from('1. Lights\n2. Till\n3. Towels\n4. Alarm off before you open the back door\n');
  const type = 'text/plain';
  const { id: businessId } = business;
  const { id } = storeFile(tables, { businessId, name, type, bytes, isGuarded: true });
  const attachment = { id, name, type, size: bytes.length, width: null, height: null };
  tables.teamChatFiles.add({ id, businessId, uploaderId, attachment, channelIds: [channelId] });
  return attachment;
}

/** Writes down what was said, the last line so many milliseconds ago. */
function write(
  site: Site,
  channel: TeamChannel,
  lines: readonly Line[],
  team: readonly Employee[],
  ago: number,
) {
  const { tables, business, clock } = site;
  const memberNamed = (name: string) => team.find(({ firstName }) => firstName.includes(name))!;
  let parentId: string | null = null;
  let messageCount = 0;
  let lastMessageAt: string | null = null;
  for (const [index, { author, text, file, isReply }] of lines.entries()) {
    const { id: authorId } = memberNamed(author);
    const createdAt = Temporal.Instant.fromEpochMilliseconds(
      Math.round(clock.milliseconds - ago - (lines.length - 1 - index) * PAUSE),
    ).toString();
    const parent = isReply ? tables.teamMessages.need(parentId) : null;
    const { id } = tables.teamMessages.add({
      id: `demo-${tables.teamMessages.newId(business.id)}`,
      businessId: business.id,
      channelId: channel.id,
      parentId: parent?.id ?? null,
      position: parent ? parent.replyCount : messageCount,
      text,
      authorId,
      createdAt,
      mentionedIds: team
        .filter(({ firstName, lastName }) => text.includes(`@${firstName} ${lastName}`))
        .map((member) => member.id),
      attachments: file === undefined ? [] : [fileNamed(site, file, channel, authorId)],
      replyCount: 0,
    });
    if (parent) {
      tables.teamMessages.change(parent.id, { replyCount: parent.replyCount + 1 });
      continue;
    }
    parentId = id;
    messageCount++;
    lastMessageAt = createdAt;
  }
  return tables.teamChannels.change(channel.id, { messageCount, lastMessageAt });
}

export default {
  tables: ['teamChannels', 'teamChannelMembers', 'teamMessages', 'teamChatFiles'],
  salons: ['main'],
  fill(site) {
    const { tables, business, cases, counts } = site;
    const team = tables.employeesOf(business.id);
    const present = team.filter((employee) => mayChat(tables, employee));

    for (const [index, { name, kinds, people, description, lines }] of TALKS.entries()) {
      const channel = newChannel(tables, {
        businessId: business.id,
        type: typeOf(kinds),
        name,
        description,
        isDefault: kinds.includes('default'),
        isArchived: kinds.includes('archived'),
      });
      const isLong = name === 'General' && counts.teamMessages;
      const said = isLong
        ? Array.from({ length: counts.teamMessages! }, (_, line) => lines[line % lines.length]!)
        : lines;
      const written = write(site, channel, said, team, (index + 1) ** 2 * 23 * MINUTE);
      const members =
        people[0] === '*'
          ? present
          : team.filter(({ firstName }) => people.some((person) => firstName.includes(person)));
      for (const { id, firstName } of members) {
        const unread = UNREAD[name]?.[firstName] ?? 0;
        addMember(tables, written, id, {
          readCount: written.messageCount - unread,
          readAt: written.lastMessageAt,
        });
      }
      cases[`the team’s chat: ${name || people.join(' and ')}`] = { cid: cidOf(channel) };
    }

    // For measurements: `{ teamChannels: 500 }`.
    for (let number = TALKS.length; number < (counts.teamChannels ?? 0); number++) {
      const channel = newChannel(tables, {
        businessId: business.id,
        type: MESSAGING_PUBLIC,
        name: `Channel ${number}`,
      });
      const { lines } = TALKS[number % 3]!;
      const written = write(site, channel, lines, team, number * 60 * MINUTE);
      for (const { id } of present) addMember(tables, written, id);
    }
  },
} satisfies Filling;
