import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { TeamChannelType, TeamChatLevel } from '#src/communication/wire.ts';
import type { Attachment } from './conversations.ts';

export interface TeamChannel {
  id: string;
  businessId: string;
  type: TeamChannelType;
  /** Empty for a direct message, which shows the other person's name. */
  name: string;
  description: string;
  isArchived: boolean;
  /** New team members are in it from the start. */
  isDefault: boolean;
  /** Doesn't count replies in threads. */
  messageCount: number;
  lastMessageAt: string | null;
  deletedAt: string | null;
}

export interface TeamChannelMember {
  /** Made by `memberKey`. */
  id: string;
  businessId: string;
  channelId: string;
  employeeId: string;
  /** How many of the channel's messages they have read. */
  readCount: number;
  readAt: string | null;
  isHidden: boolean;
  isMuted: boolean;
  level: TeamChatLevel;
}

export interface TeamMessage {
  /** Set by the page that sent the message. */
  id: string;
  businessId: string;
  channelId: string;
  /** The message whose thread this one belongs to. */
  parentId: string | null;
  /** Its place in the channel or the thread, from 0 without a gap. */
  position: number;
  text: string;
  authorId: string;
  createdAt: string;
  mentionedIds: readonly string[];
  attachments: readonly Attachment[];
  replyCount: number;
}

/** What lets an employee in to the chat's service. */
export interface TeamChatToken {
  id: string;
  employeeId: string;
  /** Where the person was signed in, as `visit.browser` names it. */
  browser?: string;
  expiresAt: number;
}

export interface TeamChatFile {
  id: string;
  businessId: string;
  attachment: Attachment;
  uploaderId: string;
  /** The channels in which the file was sent. */
  channelIds: readonly string[];
}

export const memberKey = (channelId: string, employeeId: string) => `${channelId} ${employeeId}`;
export const placeKey = (channelId: string, parentId: string | null, position: number) =>
  `${channelId} ${parentId ?? ''} ${position}`;

export function createTables() {
  const teamChannels = new Table<TeamChannel>('teamChannels');
  const teamChannelMembers = new Table<TeamChannelMember>('teamChannelMembers');
  const teamMessages = new Table<TeamMessage>('teamMessages');
  return {
    teamChannels,
    teamChannelList: teamChannels.list({
      group: ofBusiness,
      words: ({ name }) => name,
      orders: {
        name: ({ name }) => name,
        last_message_at: ({ lastMessageAt }) => (lastMessageAt ? Date.parse(lastMessageAt) : 0),
      },
    }),
    teamChannelMembers,
    membersOfChannel: teamChannelMembers.by(({ channelId }) => channelId),
    channelPlacesOf: teamChannelMembers.by(({ employeeId }) => employeeId),
    teamMessages,
    /** By `placeKey`: a long channel costs no more than a short one. */
    teamMessageAt: teamMessages.by(({ channelId, parentId, position }) =>
      placeKey(channelId, parentId, position),
    ),
    teamMessageList: teamMessages.list({
      group: ofBusiness,
      words: ({ text }) => text,
      orders: { createdAt: ({ createdAt }) => Date.parse(createdAt) },
    }),
    teamChatFiles: new Table<TeamChatFile>('teamChatFiles'),
    teamChatTokens: new Table<TeamChatToken>('teamChatTokens'),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
