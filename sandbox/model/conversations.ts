import { Table } from '#sandbox/world/Table.ts';
import type {
  ConnectConversationStatus,
  MessageBodyType,
  ReceptionistStatus,
  SenderType,
} from '#src/communication/wire.ts';

/** All that a client and the salon write to each other. */
export interface Conversation {
  id: string;
  businessId: string;
  clientId: string;
  /** The secret in the link to the client's page. Whoever has it can write; it takes more to read: see `reading.ts`. */
  token: string;
  /** The browser of the phone that was the first to open the present link. */
  firstPhone: string | null;
  /** The number or email address that the link is for. */
  sentTo: string | null;
  /** The link shows what was written later. */
  shownAfter: string | null;
  /** The demo clients get theirs with the next message. */
  isLinkSent: boolean;
  /** When the client was last sent what the salon has written. */
  newsSentAt: string | null;
  /** Since when messages of the salon wait to be sent together. */
  newsSince: string | null;
  status: ConnectConversationStatus;
  lastMessageId: string | null;
  lastMessageAt: string;
  unreadCount: number;
  isMarkedUnread: boolean;
  /** The time up to which each side has read. */
  clientReadAt: string | null;
  teamReadAt: string | null;
  receptionistStatus: ReceptionistStatus | null;
}

export interface Attachment {
  /** The id of the stored file. */
  id: string;
  name: string;
  type: string;
  size: number;
  width: number | null;
  height: number | null;
}

interface MessageBody {
  type: MessageBodyType;
  text: string;
  /** What replaces `$1` and `$2` in a text that the system has written. */
  values?: readonly string[];
  appointmentId?: string;
  bookingId?: string;
  appointmentStatus?: string;
  appointmentStart?: string;
  options?: readonly { id: string; label: string; detail?: string }[];
  chosenOptionId?: string;
}

export interface Message {
  id: string;
  businessId: string;
  conversationId: string;
  /** Set by the page that sent the message. */
  clientMessageId: string | null;
  senderType: SenderType;
  /** The id of the team member or receptionist. */
  senderId: string | null;
  sentAt: string;
  body: MessageBody;
  attachments: readonly Attachment[];
  isUnsafe: boolean;
}

/** Only stored for businesses that have changed their settings; its id is the business's. */
export interface ChatSetting {
  id: string;
  isClientMessagesEnabled: boolean;
  shouldShowContactAfterBooking: boolean;
  isReadReceiptsEnabled: boolean;
  isTypingIndicatorEnabled: boolean;
  updatedAt: string;
}

export const isUnread = ({ unreadCount, isMarkedUnread }: Conversation) => unreadCount > 0 || isMarkedUnread;

export function createTables() {
  const conversations = new Table<Conversation>('conversations', {
    firstPhone: null,
    shownAfter: null,
    newsSentAt: null,
    newsSince: null,
  });
  const conversationMessages = new Table<Message>('conversationMessages');
  const messageAttachments = new Table<Attachment & { businessId: string }>('messageAttachments');
  return {
    conversations,
    conversationsOfClient: conversations.by(({ clientId }) => clientId),
    conversationsWithToken: conversations.by(({ token }) => token),
    /** 'waiting' gives those whose client hasn't been sent the latest messages yet. */
    conversationsWithNews: conversations.by(({ newsSince }) => (newsSince ? 'waiting' : '')),
    /** By business and status. */
    conversationList: conversations.list({
      group: ({ businessId, status }) => `${businessId} ${status}`,
      orders: { lastMessageAt: ({ lastMessageAt }) => Date.parse(lastMessageAt) },
    }),
    unreadConversationsOf: conversations.by((one) =>
      isUnread(one) && one.status === 'OPEN' ? one.businessId : '',
    ),
    conversationMessages,
    messagesIn: conversationMessages.by(({ conversationId }) => conversationId),
    messagesWithClientId: conversationMessages.by(
      ({ conversationId, clientMessageId }) => `${conversationId} ${clientMessageId ?? ''}`,
    ),
    messageAttachments,
    chatSettings: new Table<ChatSetting>('chatSettings'),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
