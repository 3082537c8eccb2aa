// What the team's chat needs of the service behind it, and nothing else. `createTeamChatClient.ts` is the adapter
// for `TEAM_CHAT_URL`; another service takes another adapter. Records have the service's names, as they travel.
import type { StoreApi } from 'zustand/vanilla';
import type { TeamChannelType, TeamChatLevel } from '#src/communication/wire.ts';

export interface TeamChatUser {
  id: string;
  name?: string;
  image?: string | null;
  online?: boolean;
  /** When the person left the team or lost access to the chat. */
  deactivated_at?: string | null;
}

export interface ChannelMember {
  user_id: string;
  user?: TeamChatUser;
}

export interface ChannelData {
  name?: string;
  description?: string;
  /** An archived channel: nobody writes there. */
  frozen?: boolean;
  member_count: number;
  last_message_at: string | null;
}

/** How far the person has read. */
export interface ChannelRead {
  unread_messages: number;
  first_unread_message_id: string | null;
  last_read_message_id: string | null;
  last_read: string | null;
}

export interface ChannelState {
  /** By the id of their user. */
  members: Readonly<Record<string, ChannelMember>>;
  /** The person's own membership. `user` is missing if they aren't in the channel. */
  membership: Partial<ChannelMember>;
  read: ChannelRead;
}

export interface TeamAttachment {
  id: string;
  title: string;
  /** "image/png" */
  mime_type: string;
  file_size: number;
  asset_url: string;
  width: number | null;
  height: number | null;
  /** What a link in the text leads to. */
  type?: 'link';
}

export interface TeamMessage {
  /** Chosen by the page that wrote the message, so that sending it again makes no second one. */
  id: string;
  cid: string;
  /** The message that it answers in a thread. */
  parent_id: string | null;
  /** Its place among the messages of the channel, or of the thread. */
  position: number;
  text: string;
  user: TeamChatUser;
  created_at: string;
  mentioned_users: readonly TeamChatUser[];
  attachments: readonly TeamAttachment[];
  reply_count: number;
  /** Only in this page, until the service has confirmed the message. */
  status?: 'sending' | 'failed';
}

export type MessageDraft = Pick<TeamMessage, 'text' | 'attachments' | 'mentioned_users'>;

export interface MessageListState {
  status: 'idle' | 'pending' | 'resolved' | 'rejected';
  /** Oldest first; messages still being sent come last. */
  messages: readonly TeamMessage[];
  hasOlder: boolean;
  /** True after a jump to an old message, while those between it and the latest ones aren't loaded. */
  hasNewer: boolean;
  loading: 'older' | 'newer' | null;
}

/** The messages of a channel or of a thread, page by page. The list follows events automatically. */
export interface TeamMessageList {
  store: Pick<StoreApi<MessageListState>, 'getState' | 'getInitialState' | 'subscribe'>;
  /** Loads the latest page if it isn't there. Also used to try again and to return after a jump. */
  loadLatest: () => Promise<void>;
  loadOlder: () => Promise<void>;
  loadNewer: () => Promise<void>;
  /** Jumps to a message, which then stands in the middle of its page. */
  loadAround: (messageId: string) => Promise<void>;
  /** The message appears at once. Its `status` says if it failed. */
  send: (draft: MessageDraft) => void;
  retry: (messageId: string) => void;
  discard: (messageId: string) => void;
}

export interface ChannelSnapshot {
  data: ChannelData;
  state: ChannelState;
  push_preferences?: { chat_level: TeamChatLevel };
  isMuted: boolean;
  /** The channel's connection has ended, so it can't be used any more. */
  disconnected: boolean;
}

type Unsubscribe = () => void;

/** One channel: the same object for as long as the connection lasts. `useChannelValue` reads it in a view. */
export interface TeamChannel extends Readonly<ChannelSnapshot> {
  /** Its type, a colon and its own id. */
  readonly cid: string;
  readonly type: string;
  readonly store: Pick<StoreApi<ChannelSnapshot>, 'getState' | 'getInitialState' | 'subscribe'>;
  readonly messages: TeamMessageList;
  thread: (parentId: string) => TeamMessageList;
  /** Takes over what an event told of the channel, or of one of its members. */
  merge: (news: { data?: Partial<ChannelData>; user?: TeamChatUser }) => void;

  on: (type: TeamChatEventType | 'all', handler: (event: TeamChatEvent) => void) => Unsubscribe;
  countUnread: () => number;
  muteStatus: () => { muted: boolean };
  /** Reads the channel anew, and keeps it up to date. */
  watch: () => Promise<TeamChannel>;
  stopWatching: () => Promise<void>;
  markRead: () => Promise<void>;
  /** Removes the channel from the person's list until somebody writes there. */
  hide: () => Promise<void>;
  show: () => Promise<void>;
  mute: () => Promise<void>;
  unmute: () => Promise<void>;
  update: (changes: Partial<Pick<ChannelData, 'name' | 'description' | 'frozen'>>) => Promise<void>;
  /** With the person's own id, this joins a public channel. */
  addMembers: (userIds: readonly string[]) => Promise<void>;
  /** With the person's own id, this leaves the channel. */
  removeMembers: (userIds: readonly string[]) => Promise<void>;
  delete: () => Promise<void>;
}

export type TeamChatEventType =
  | 'connection.changed'
  | 'connection.recovered'
  | 'channel.created'
  | 'channel.updated'
  | 'channel.deleted'
  | 'channel.hidden'
  | 'member.added'
  | 'member.removed'
  | 'message.new'
  | 'message.updated'
  | 'message.read'
  | 'user.presence.changed'
  | 'notification.added_to_channel'
  | 'notification.removed_from_channel'
  /** In a channel that the client doesn't watch. */
  | 'notification.message_new'
  | 'notification.channel_mutes_updated';

export interface TeamChatEvent {
  type: TeamChatEventType;
  cid?: string;
  channel?: ChannelData & { cid: string };
  user?: TeamChatUser;
  message?: TeamMessage;
  total_unread_count?: number;
  online?: boolean;
}

/** Whatever the filter says: a private channel is only found by its members. */
export interface ChannelFilter {
  cid?: string;
  team?: string;
  types?: readonly TeamChannelType[];
  /** Only channels that the person belongs to. */
  isMember?: boolean;
  /** False by default. */
  hidden?: boolean | 'any';
  frozen?: boolean;
  /** A part of its name. */
  name?: string;
}

export interface ChannelQueryOptions {
  limit?: number;
  offset?: number;
  /** With members and read positions. */
  state?: boolean;
  /** The channel's events arrive from now on, and it is among the `activeChannels`. */
  watch?: boolean;
}

interface NewChannel {
  members: readonly string[];
  team: string;
  name?: string;
  description?: string;
}

export interface FoundMessage {
  message: TeamMessage;
  channel: Pick<ChannelData, 'name'> & { cid: string };
}

export type TeamChatStatus = 'connecting' | 'connected' | 'disconnected';

export interface TeamChatClient {
  /** Says "disconnected" only if the connection doesn't come back at once: short interruptions don't matter. */
  readonly connection: Pick<
    StoreApi<{ status: TeamChatStatus }>,
    'getState' | 'getInitialState' | 'subscribe'
  >;
  readonly user: TeamChatUser & { total_unread_count?: number };
  /** The channels that it watches, by their `cid`. */
  readonly activeChannels: Readonly<Record<string, TeamChannel>>;
  readonly wsConnection: { readonly isHealthy: boolean } | null;
  on: (type: TeamChatEventType | 'all', handler: (event: TeamChatEvent) => void) => Unsubscribe;

  queryChannels: (
    filter: ChannelFilter,
    sort?: 'last_message_at' | 'name',
    options?: ChannelQueryOptions,
  ) => Promise<TeamChannel[]>;
  /** Returns a handle: `watch` loads the channel. The same two people always get the same direct message. */
  channel: (type: TeamChannelType, about: NewChannel) => Pick<TeamChannel, 'watch'>;
  setPushPreferences: (
    preferences: readonly { channel_cid: string; chat_level: TeamChatLevel }[],
  ) => Promise<void>;
  /** Everybody who takes part, by name. With a text, only people whose name contains it. */
  queryUsers: (text?: string) => Promise<TeamChatUser[]>;
  searchMessages: (text: string, within?: { cid: string }) => Promise<FoundMessage[]>;
  uploadFile: (file: File, signal?: AbortSignal) => Promise<TeamAttachment>;

  /** Returns a function that ends the connection for good. Until then, a lost connection is restored automatically. */
  connect: () => () => void;
  /** Tries again at once, and settles when that has come out well or not. */
  reconnect: () => Promise<void>;
}

/** A request that the service refused, or that never got there (without a `status`). */
export class TeamChatRequestError extends Error {
  override name = 'TeamChatRequestError';
  readonly status: number | undefined;
  readonly code: string | undefined;

  constructor(message: string, status?: number, code?: string) {
    super(message);
    this.status = status;
    this.code = code;
  }
}
