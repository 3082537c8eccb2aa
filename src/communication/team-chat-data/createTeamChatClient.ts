import { createNanoEvents } from 'nanoevents';
import { createStore } from 'zustand/vanilla';
import { toQueryString } from '#src/core/rest/queryString.ts';
import {
  createTeamChannel,
  type LiveChannel,
  type SentChannel,
  type ServiceEvent,
} from './createTeamChannel.ts';
import { reportTeamChatError } from './reportTeamChatError.ts';
import type {
  ChannelFilter,
  ChannelQueryOptions,
  FoundMessage,
  TeamAttachment,
  TeamChatClient,
  TeamChatEvent,
  TeamChatStatus,
  TeamChatUser,
} from './TeamChatClient.ts';
import { openTeamChatLine } from './teamChatLine.ts';
import { createTeamChatRequests } from './teamChatRequests.ts';

interface Options {
  /** `TEAM_CHAT_URL` */
  address: string;
  userId: string;
  fetchToken: () => Promise<string>;
}

/** Shorter interruptions don't replace anybody's screen. */
const GRACE_MS = 3000;
/** How many of the latest channels are checked after an interruption, in case somebody was added to one. */
const LOOKED_THROUGH = 30;

/** The chat over `TEAM_CHAT_URL`: requests for what is asked, a live line for what happens. */
export function createTeamChatClient({ address, userId, fetchToken }: Options): TeamChatClient {
  const { ask, readToken, forgetToken } = createTeamChatRequests(address, fetchToken);
  const events = createNanoEvents<{ event: (event: TeamChatEvent) => void }>();
  const connection = createStore<{ status: TeamChatStatus }>(() => ({ status: 'connecting' }));
  const active: Record<string, LiveChannel> = {};
  let user: TeamChatClient['user'] = { id: userId };
  let isHealthy = false;
  let line: ReturnType<typeof openTeamChatLine> | undefined;
  let patience: ReturnType<typeof setTimeout> | undefined;
  // Anything read before the connection is open would miss what happens in between.
  let firstOpen = Promise.withResolvers<void>();
  let wasOpen = false;

  const emit = (event: TeamChatEvent) => events.emit('event', event);

  const on: TeamChatClient['on'] = (type, handler) =>
    events.on('event', (event) => {
      if (type === 'all' || event.type === type) handler(event);
    });

  function toChannel(sent: SentChannel, isWatched = false): LiveChannel {
    const known = active[sent.cid];
    known?.replace(sent);
    const channel = known ?? createTeamChannel(sent, { client, ask, watch, stopWatching });
    if (isWatched) active[sent.cid] = channel;
    return channel;
  }

  const query = async (filter: ChannelFilter & { cids?: string[] }, options: object = {}) =>
    (await ask<{ channels: SentChannel[] }>('POST', '/channels/query', { filter, ...options })).channels;

  async function watch(cid: string) {
    const [sent] = await query({ cid, hidden: 'any' }, { limit: 1 });
    if (!sent) throw new Error('Channel not found');
    return toChannel(sent, true);
  }

  function stopWatching(cid: string) {
    delete active[cid];
  }

  function hear(event: ServiceEvent) {
    const { type, cid, total_unread_count: count } = event;
    if (count !== undefined) user = { ...user, total_unread_count: count };
    const channel = cid === undefined ? undefined : active[cid];
    channel?.hear(event);
    if (type === 'user.presence.changed')
      for (const one of Object.values(active)) one.merge({ user: event.user });
    // The next message in a hidden channel brings it back like a new one.
    if (cid && (type === 'channel.deleted' || type === 'channel.hidden')) stopWatching(cid);
    if (type !== 'message.new' || channel) emit(event);
    // Public channels that the person isn't in are no news.
    else if (event.read) emit({ ...event, type: 'notification.message_new' });
  }

  /** Reads what happened while the connection was lost. */
  async function catchUp() {
    const cids = Object.keys(active);
    const [current, latest] = await Promise.all([
      cids.length ? query({ cids, hidden: 'any' }, { limit: cids.length }) : [],
      query({ isMember: true, frozen: false }, { sort: 'last_message_at', limit: LOOKED_THROUGH }),
    ]);
    const there = new Set(current.map(({ cid }) => cid));
    for (const cid of cids) if (!there.has(cid)) hear({ type: 'channel.deleted', cid });
    for (const { cid } of latest) if (!there.has(cid)) emit({ type: 'notification.added_to_channel', cid });
    const channels = current.map((sent) => toChannel(sent));
    for (const { cid, data, state } of channels) {
      if (data.frozen) emit({ type: 'channel.updated', cid, channel: { ...data, cid } });
      if (!state.membership.user) emit({ type: 'notification.removed_from_channel', cid });
    }
    await Promise.all(channels.map((channel) => channel.catchUp()));
  }

  function beCalm() {
    clearTimeout(patience);
    patience = undefined;
  }

  function open(greeting: TeamChatEvent) {
    beCalm();
    isHealthy = true;
    user = { ...user, ...greeting.user, total_unread_count: greeting.total_unread_count };
    firstOpen.resolve();
    connection.setState({ status: 'connected' });
    emit(greeting);
    if (wasOpen)
      void catchUp()
        .catch(reportTeamChatError)
        .then(() => emit({ type: 'connection.recovered' }));
    wasOpen = true;
  }

  function lose() {
    if (isHealthy) emit({ type: 'connection.changed', online: false });
    isHealthy = false;
    patience ??= setTimeout(() => connection.setState({ status: 'disconnected' }), GRACE_MS);
  }

  function connect() {
    const own = openTeamChatLine(`${address.replace(/^http/, 'ws')}/connect`, {
      readToken,
      onRefused: forgetToken,
      onOpen: open,
      onEvent: hear,
      onLost: lose,
    });
    line = own;
    return () => {
      own.end();
      beCalm();
      forgetToken();
      for (const channel of Object.values(active)) {
        channel.end();
        stopWatching(channel.cid);
      }
      line = undefined;
      isHealthy = false;
      if (wasOpen) firstOpen = Promise.withResolvers();
      wasOpen = false;
      connection.setState({ status: 'connecting' });
    };
  }

  const client: TeamChatClient = {
    connection,
    get user() {
      return user;
    },
    get activeChannels() {
      return active;
    },
    get wsConnection() {
      return line ? { isHealthy } : null;
    },
    on,

    async queryChannels(
      filter,
      sort = 'last_message_at',
      { watch: isWatched, ...options }: ChannelQueryOptions = {},
    ) {
      await firstOpen.promise;
      const sent = await query(filter, { sort, ...options });
      return sent.map((one) => toChannel(one, isWatched));
    },
    channel: (type, about) => ({
      watch: async () =>
        toChannel(
          (await ask<{ channel: SentChannel }>('POST', '/channels', { type, ...about })).channel,
          true,
        ),
    }),
    async setPushPreferences(preferences) {
      for (const { channel_cid: cid, chat_level } of preferences) {
        await ask('PUT', `/channels/${encodeURIComponent(cid)}/settings`, { chat_level });
        active[cid]?.hear({ type: 'notification.channel_mutes_updated', cid, chat_level });
      }
    },
    queryUsers: async (text) =>
      (await ask<{ users: TeamChatUser[] }>('GET', `/users${toQueryString({ text })}`)).users,
    searchMessages: async (text, within) =>
      (await ask<{ found: FoundMessage[] }>('GET', `/messages${toQueryString({ text, ...within })}`)).found,
    async uploadFile(file, signal) {
      const form = new FormData();
      form.set('file', file);
      return (await ask<{ file: TeamAttachment }>('POST', '/files', form, signal)).file;
    },

    connect,
    reconnect: async () => line?.dial(),
  };
  return client;
}
