import { createStore } from 'zustand/vanilla';
import type { TeamChatLevel } from '#src/communication/wire.ts';
import { createMessageList, type LiveMessageList } from './createMessageList.ts';
import type {
  ChannelData,
  ChannelMember,
  ChannelRead,
  ChannelSnapshot,
  TeamChannel,
  TeamChatClient,
  TeamChatEvent,
  TeamChatUser,
} from './TeamChatClient.ts';
import type { AskTeamChat } from './teamChatRequests.ts';

/** A channel as it travels: everything here is what the person themselves may know and has set. */
export interface SentChannel {
  cid: string;
  type: string;
  data: ChannelData;
  members: ChannelMember[];
  read: ChannelRead;
  chat_level: TeamChatLevel;
  muted: boolean;
}

/** What the service sends besides what the views read. */
export interface ServiceEvent extends TeamChatEvent {
  /** How far the person has read after this event. */
  read?: ChannelRead;
  muted?: boolean;
  chat_level?: TeamChatLevel;
}

export interface LiveChannel extends TeamChannel {
  replace: (sent: SentChannel) => void;
  hear: (event: ServiceEvent) => void;
  catchUp: () => Promise<unknown>;
  end: () => void;
}

interface Surroundings {
  client: Pick<TeamChatClient, 'user' | 'on'>;
  ask: AskTeamChat;
  watch: (cid: string) => Promise<TeamChannel>;
  stopWatching: (cid: string) => void;
}

const toSnapshot = (
  { data, members, read, chat_level, muted }: SentChannel,
  userId: string,
): ChannelSnapshot => {
  const byUser = Object.fromEntries(members.map((member) => [member.user_id, member]));
  return {
    data,
    state: { members: byUser, membership: byUser[userId] ?? {}, read },
    push_preferences: { chat_level },
    isMuted: muted,
    disconnected: false,
  };
};

export function createTeamChannel(sent: SentChannel, around: Surroundings): LiveChannel {
  const { cid, type } = sent;
  const { client, ask } = around;
  const path = `/channels/${encodeURIComponent(cid)}`;
  const store = createStore<ChannelSnapshot>(() => toSnapshot(sent, client.user.id));
  const { getState, setState } = store;

  const place = { cid, ask, author: () => client.user };
  const messages = createMessageList({ ...place, parentId: null });
  const threads = new Map<string, LiveMessageList>();
  function thread(parentId: string) {
    const list = threads.get(parentId) ?? createMessageList({ ...place, parentId });
    threads.set(parentId, list);
    return list;
  }

  function setMembers(members: ChannelSnapshot['state']['members']) {
    const { state } = getState();
    setState({ state: { ...state, members, membership: members[client.user.id] ?? {} } });
  }

  function merge({ data, user }: { data?: Partial<ChannelData>; user?: TeamChatUser }) {
    const now = getState();
    if (data) setState({ data: { ...now.data, ...data } });
    const member = user && now.state.members[user.id];
    if (member) setMembers({ ...now.state.members, [user.id]: { ...member, user } });
  }

  const write = async (method: 'POST' | 'PUT' | 'PATCH' | 'DELETE', what: string, body?: object) => {
    await ask(method, path + what, body);
  };
  const setOwn = (settings: { hidden?: boolean; muted?: boolean }) => write('PUT', '/settings', settings);

  return {
    cid,
    type,
    store,
    messages,
    thread,
    merge,
    get data() {
      return getState().data;
    },
    get state() {
      return getState().state;
    },
    get push_preferences() {
      return getState().push_preferences;
    },
    get isMuted() {
      return getState().isMuted;
    },
    get disconnected() {
      return getState().disconnected;
    },

    on: (wanted, handler) =>
      client.on(wanted, (event) => {
        if (event.cid === cid) handler(event);
      }),
    countUnread: () => getState().state.read.unread_messages,
    muteStatus: () => ({ muted: getState().isMuted }),

    watch: () => around.watch(cid),
    async stopWatching() {
      around.stopWatching(cid);
    },
    async markRead() {
      if (getState().state.read.unread_messages) await write('POST', '/read');
    },
    hide: () => setOwn({ hidden: true }),
    show: () => setOwn({ hidden: false }),
    mute: () => setOwn({ muted: true }),
    unmute: () => setOwn({ muted: false }),
    update: (changes) => write('PATCH', '', changes),
    addMembers: (userIds) => write('POST', '/members', { add: userIds }),
    removeMembers: (userIds) => write('POST', '/members', { remove: userIds }),
    delete: () => write('DELETE', ''),

    replace: (news) => setState(toSnapshot(news, client.user.id)),
    hear({ type: what, channel, user, message, read, muted, chat_level }) {
      if (channel) merge({ data: channel });
      if (read) setState({ state: { ...getState().state, read } });
      if (muted !== undefined) setState({ isMuted: muted });
      if (chat_level) setState({ push_preferences: { chat_level } });
      if (message) (message.parent_id ? threads.get(message.parent_id) : messages)?.take(message);
      if (!user) return;
      const { members } = getState().state;
      if (what === 'member.added') setMembers({ ...members, [user.id]: { user_id: user.id, user } });
      if (what === 'member.removed') {
        const { [user.id]: _, ...others } = members;
        setMembers(others);
      }
    },
    catchUp: () => Promise.all([messages, ...threads.values()].map((list) => list.catchUp())),
    end: () => setState({ disconnected: true }),
  };
}
