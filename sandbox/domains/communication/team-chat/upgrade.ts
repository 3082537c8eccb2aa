import { WebSocketServer, type WebSocket } from 'ws';
import type { SocketDomain } from '#sandbox/http/sockets.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { ServiceEvent } from '#src/communication/team-chat-data/createTeamChannel.ts';
import { memberKey } from '#sandbox/model/teamChat.ts';
import { countLine, onNews, type News } from '#sandbox/engines/conversations/teamChatNews.ts';
import { channelData, cidOf, readOf, toSentMessage, unreadTotal } from './onWire.ts';
import { holderOf, seesChannel, toUser } from './people.ts';

const REFUSED = 4401;

/** The event that a person gets for a piece of news, if it concerns them. */
function toEvent(visit: Visit, reader: Employee, news: News): ServiceEvent | undefined {
  const { tables } = visit;
  const { type, to, channelId, messageId, userId } = news;
  if (news.businessId !== reader.businessId || (to && !to.includes(reader.id))) return undefined;
  const about = userId && { user: toUser(visit, tables.employees.need(userId)) };
  const channel = tables.teamChannels.get(channelId);
  if (!channel) return { type, ...about };
  const cid = cidOf(channel);
  // It is gone, or they were removed from it: they aren't told more than that.
  if (type === 'channel.deleted') return { type, cid };
  if (!seesChannel(tables, channel, reader)) return undefined;

  const message = tables.teamMessages.get(messageId);
  const own = tables.teamChannelMembers.get(memberKey(channel.id, reader.id));
  return {
    type,
    cid,
    channel: { cid, ...channelData(tables, channel) },
    ...about,
    ...(message && { message: toSentMessage(visit, message) }),
    ...(own && {
      muted: own.isMuted,
      chat_level: own.level,
      total_unread_count: unreadTotal(tables, reader),
      // Threads count for nobody's unread messages.
      ...(!message?.parentId && { read: readOf(tables, channel, reader) }),
    }),
  };
}

/** A person's line to the chat: the first message is their token, then they only listen. */
function open(wire: WebSocket, visit: Visit) {
  let token: string | undefined;
  let reader: Employee | undefined;
  const send = (event: ServiceEvent) => wire.send(JSON.stringify(event));

  function admit(message: string) {
    token = String((JSON.parse(message) as { token?: unknown }).token);
    reader = holderOf(visit, token);
    countLine(visit.world, reader, 1);
    send({
      type: 'connection.changed',
      online: true,
      user: toUser(visit, reader),
      total_unread_count: unreadTotal(visit.tables, reader),
    });
  }

  const forget = onNews(visit.world, (news) => {
    if (!reader) return;
    try {
      const event = toEvent(visit, holderOf(visit, token), news);
      if (event) send(event);
    } catch {
      // The token has run out, or the person may no longer take part.
      wire.close(REFUSED);
    }
  });
  wire.on('message', (data) => {
    const message = String(data);
    if (message === 'ping') return wire.send('pong');
    try {
      if (!reader) admit(message);
    } catch {
      wire.close(REFUSED);
    }
  });
  wire.on('error', () => wire.terminate());
  wire.on('close', () => {
    forget();
    if (reader) countLine(visit.world, reader, -1);
  });
}

export default function teamChatSocket(): SocketDomain {
  const server = new WebSocketServer({ noServer: true, maxPayload: 10_000 });
  return {
    path: '/services/team-chat/connect',
    upgrade({ visit, request, socket, head }) {
      server.handleUpgrade(request, socket, head, (wire) => open(wire, visit));
    },
  };
}
