// The team's chat as a separate service: requests carry a token, and each is checked against what its owner may see.
import { readForm, takeFiles } from '#sandbox/domains/communication/conversations/attachments.ts';
import { json, noContent, Refusal } from '#sandbox/http/answers.ts';
import { restDomain, type RestRequest } from '#sandbox/http/routes.ts';
import type { Employee } from '#sandbox/model/people.ts';
import { fileAnswer } from '#sandbox/storage/storage.ts';
import { fold } from '#sandbox/world/List.ts';
import type { ChannelFilter } from '#src/communication/team-chat-data/TeamChatClient.ts';
import { TEAM_CHANNEL_TYPE, TEAM_CHAT_LEVEL, TEAM_CHAT_LIMITS } from '#src/communication/wire.ts';
import { addPeople, demandFreeName, demandManager, openChannel, removePeople } from './channels.ts';
import { publishUnread } from '#sandbox/engines/conversations/teamChannels.ts';
import { changeOwn, markRead, parentIn, write } from './messages.ts';
import { memberKey, placeKey, type TeamChannel } from '#sandbox/model/teamChat.ts';
import { tell } from '#sandbox/engines/conversations/teamChatNews.ts';
import { cidOf, toSentChannel, toSentFile, toSentMessage } from './onWire.ts';
import { holderOf, isMember, mayChat, seesChannel, toUser } from './people.ts';

const LARGEST_PAGE = 100;
const FOUND = 20;

const holder = (request: RestRequest) =>
  holderOf(request, request.headers.authorization?.replace(/^Bearer /, ''));

const read = <Body>({ body }: RestRequest) => Object(body) as Partial<Body>;
const texts = (value: unknown) => (Array.isArray(value) ? value.map(String) : []);
const pageSize = (asked: unknown, usual: number) =>
  Math.min(Math.max(1, Number(asked) || usual), LARGEST_PAGE);

/** A channel that the person may not see is treated as if it didn't exist. */
function asked(request: RestRequest): { own: Employee; channel: TeamChannel } {
  const own = holder(request);
  const { cid = '' } = request.params;
  const channel = request.tables.teamChannels.get(cid.split(':')[1]);
  if (!channel || cidOf(channel) !== cid || !seesChannel(request.tables, channel, own))
    throw new Refusal(404, 'This channel doesn’t exist.');
  return { own, channel };
}

type Filter = ChannelFilter & { cids?: readonly string[] };

function findChannels(request: RestRequest, own: Employee) {
  const { tables } = request;
  const {
    filter = {},
    sort,
    limit,
    offset,
  } = read<{
    filter: Filter;
    sort: 'last_message_at' | 'name';
    limit: number;
    offset: number;
  }>(request);
  const { cid, cids, team, types, hidden = false, frozen, name } = filter;
  const wanted = cid === undefined ? cids : [cid];
  return tables.teamChannelList(own.businessId, {
    search: name,
    orderBy: sort,
    descending: sort === 'last_message_at',
    offset,
    limit: wanted?.length ?? pageSize(limit, TEAM_CHAT_LIMITS.CHANNELS_PAGE_SIZE),
    where(channel) {
      const isHidden = tables.teamChannelMembers.get(memberKey(channel.id, own.id))?.isHidden ?? false;
      return (
        seesChannel(tables, channel, own) &&
        (!wanted || wanted.includes(cidOf(channel))) &&
        (team === undefined || team === channel.businessId) &&
        (!types || types.includes(channel.type)) &&
        (!filter.isMember || isMember(tables, channel, own)) &&
        (hidden === 'any' || hidden === isHidden) &&
        (frozen === undefined || frozen === channel.isArchived)
      );
    },
  }).rows;
}

/** The places of one page, from and up to. */
function pageOf({ tables, query }: RestRequest, total: number): [number, number] {
  const limit = pageSize(query.get('limit'), TEAM_CHAT_LIMITS.MESSAGES_PAGE_SIZE);
  const around = query.get('around');
  const [before, after] = [query.get('before'), query.get('after')];
  const end = Math.min(Number(before ?? total), total);
  let start = Math.max(0, end - limit);
  if (around) start = Math.max(0, tables.teamMessages.need(around).position - Math.floor(limit / 2));
  if (after) start = Number(after) + 1;
  return around || after ? [start, Math.min(start + limit, total)] : [start, end];
}

export default restDomain(
  {
    'POST /channels/query': (request) => {
      const own = holder(request);
      return json({
        channels: findChannels(request, own).map((channel) => toSentChannel(request, channel, own)),
      });
    },

    'POST /channels': (request) => {
      const own = holder(request);
      const { type, team, members, name, description } = read<Record<string, unknown>>(request);
      const known = Object.values(TEAM_CHANNEL_TYPE).find((one) => one === type);
      if (!known || team !== own.businessId) throw new Refusal(422, 'These channels don’t exist here.');
      const channel = openChannel(request.world, own, {
        type: known,
        members: texts(members),
        name: String(name ?? ''),
        description: String(description ?? ''),
      });
      return json({ channel: toSentChannel(request, channel, own) });
    },

    'PATCH /channels/:cid': (request) => {
      const { own, channel } = asked(request);
      const { tables, world } = request;
      demandManager(tables, own, channel.type);
      const { name, description, frozen } = read<{ name: string; description: string; frozen: boolean }>(
        request,
      );
      if (name !== undefined) demandFreeName(tables, own, String(name), channel.id);
      tables.teamChannels.change(channel.id, {
        ...(name !== undefined && { name: String(name).trim() }),
        ...(description !== undefined && {
          description: String(description).trim().slice(0, TEAM_CHAT_LIMITS.DESCRIPTION_LENGTH),
        }),
        ...(frozen !== undefined && { isArchived: Boolean(frozen) }),
      });
      tell(world, { type: 'channel.updated', businessId: own.businessId, channelId: channel.id });
      publishUnread(world, own.businessId, channel.id);
      return noContent();
    },

    'DELETE /channels/:cid': (request) => {
      const { own, channel } = asked(request);
      const { tables, world } = request;
      const { id: channelId, businessId } = channel;
      demandManager(tables, own, channel.type);
      const readers = tables
        .employeesOf(businessId)
        .filter((employee) => seesChannel(tables, channel, employee))
        .map(({ id }) => id);
      tables.teamChannels.change(channelId, { deletedAt: world.clock.now().toString() });
      tell(world, { type: 'channel.deleted', businessId, channelId, to: readers });
      publishUnread(world, businessId, channelId);
      return noContent();
    },

    'POST /channels/:cid/members': (request) => {
      const { own, channel } = asked(request);
      const { add, remove } = read<{ add: unknown; remove: unknown }>(request);
      addPeople(request.world, own, channel, texts(add));
      if (remove) removePeople(request.world, own, channel, texts(remove));
      return noContent();
    },

    'PUT /channels/:cid/settings': (request) => {
      const { own, channel } = asked(request);
      const { hidden, muted, chat_level } = read<{ hidden: boolean; muted: boolean; chat_level: string }>(
        request,
      );
      const level = Object.values(TEAM_CHAT_LEVEL).find((one) => one === chat_level);
      if (chat_level !== undefined && !level)
        throw new Refusal(422, 'This notification level doesn’t exist.');
      changeOwn(request.world, own, channel, {
        ...(hidden !== undefined && { isHidden: Boolean(hidden) }),
        ...(muted !== undefined && { isMuted: Boolean(muted) }),
        ...(level && { level }),
      });
      return noContent();
    },

    'POST /channels/:cid/read': (request) => {
      const { own, channel } = asked(request);
      markRead(request.world, own, channel);
      return noContent();
    },

    'GET /channels/:cid/messages': (request) => {
      const { channel } = asked(request);
      const { tables, world, query } = request;
      const parentId = query.get('parent');
      const total = parentId ? parentIn(world, channel, parentId).replyCount : channel.messageCount;
      const [start, end] = pageOf(request, total);
      const messages = Array.from({ length: Math.max(0, end - start) }, (_, index) =>
        tables.teamMessageAt(placeKey(channel.id, parentId, start + index)),
      ).flat();
      return json({ messages: messages.map((message) => toSentMessage(request, message)), total });
    },

    'POST /channels/:cid/messages': (request) => {
      const { own, channel } = asked(request);
      const { tables, world } = request;
      const { id, text, parent_id, mentioned_users, attachments } = read<Record<string, unknown>>(request);
      const files = texts(attachments).map((fileId) => {
        const file = tables.teamChatFiles.need(fileId);
        if (file.uploaderId !== own.id) throw new Refusal(404, 'This file doesn’t exist.');
        return file;
      });
      const message = write(world, own, channel, {
        id: String(id),
        text: String(text ?? ''),
        parentId: parent_id ? String(parent_id) : null,
        mentionedIds: texts(mentioned_users).filter(
          (userId) => tables.employees.get(userId)?.businessId === own.businessId,
        ),
        attachments: files.map(({ attachment }) => attachment),
      });
      for (const { id: fileId, channelIds } of files)
        tables.teamChatFiles.change(fileId, { channelIds: [...new Set([...channelIds, channel.id])] });
      return json({ message: toSentMessage(request, message) });
    },

    'GET /users': (request) => {
      const own = holder(request);
      const { tables, query } = request;
      const wanted = fold(query.get('text') ?? '').trim();
      const users = tables
        .employeesOf(own.businessId)
        .filter((employee) => mayChat(tables, employee))
        .map((employee) => toUser(request, employee))
        .filter(({ name = '' }) => fold(name).includes(wanted))
        .toSorted((a, b) => fold(a.name ?? '').localeCompare(fold(b.name ?? '')));
      return json({ users });
    },

    'GET /messages': (request) => {
      const own = holder(request);
      const { tables, query } = request;
      const [text, cid] = [query.get('text')?.trim(), query.get('cid')];
      if (!text) return json({ found: [] });
      const { rows } = tables.teamMessageList(own.businessId, {
        search: text,
        descending: true,
        limit: FOUND,
        where({ channelId }) {
          const channel = tables.teamChannels.need(channelId);
          return (!cid || cidOf(channel) === cid) && seesChannel(tables, channel, own);
        },
      });
      return json({
        found: rows.map((message) => {
          const channel = tables.teamChannels.need(message.channelId);
          return {
            message: toSentMessage(request, message),
            channel: { cid: cidOf(channel), name: channel.name },
          };
        }),
      });
    },

    'POST /files': async (request) => {
      const own = holder(request);
      const { tables } = request;
      const [file] = await takeFiles(tables, own.businessId, await readForm(request));
      if (!file) throw new Refusal(422, 'Send the file as form data, in the field “file”.');
      tables.files.change(file.id, { isGuarded: true });
      tables.teamChatFiles.add({
        id: file.id,
        attachment: file,
        businessId: own.businessId,
        uploaderId: own.id,
        channelIds: [],
      });
      return json({ file: toSentFile(request, file) });
    },

    // Pictures and links in the page can't send the chat's token, so the person's session counts.
    'GET /files/:id': (request) => {
      const { tables, params } = request;
      const file = tables.teamChatFiles.get(params.id);
      request.goBy(file);
      request.demand('CAN_ACCESS_PARTNER_CONNECT');
      const reader = request.employee;
      const isSeen =
        file?.uploaderId === reader.id ||
        file?.channelIds.some((id) => seesChannel(tables, tables.teamChannels.need(id), reader));
      if (!isSeen) throw new Refusal(404, 'This file doesn’t exist.');
      return fileAnswer(tables.files.need(params.id));
    },
  },
  '/services/team-chat',
);
