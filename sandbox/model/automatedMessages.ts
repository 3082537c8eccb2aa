import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type {
  ClientNotificationType,
  CommonSettings,
  EmailContent,
  HeaderImage,
  MessageChannel,
  MessageDeal,
  NotificationStatus,
  TextMessageStrategy,
  TriggerSettings,
  WhatsappContent,
} from '#src/communication/wire.ts';

/** Where a picture lies is told anew each time. */
export type StoredPicture = Pick<HeaderImage, 'imageId' | 'iconId'>;
export type WrittenMail = Omit<EmailContent, 'headerImage'> &
  CommonSettings & { headerImage: StoredPicture | null };

/** What a business has set for one kind of message; its id is the business's and the kind's. */
export interface NotificationSettings extends TriggerSettings {
  id: string;
  businessId: string;
  type: ClientNotificationType;
  status: NotificationStatus;
  /** The channels that are switched on. Whether a business has them at all is another question. */
  channels: readonly MessageChannel[];
  textMessageStrategy: TextMessageStrategy;
  wasEverConfigured: boolean;
  /** Once the business has written its own. */
  emailContent?: WrittenMail;
  /** A reward of each client who gets the mail. */
  deal?: MessageDeal | null;
}

/** A message that has gone out by itself. */
export interface ClientMessage {
  id: string;
  businessId: string;
  type: ClientNotificationType;
  channel: MessageChannel;
  clientId: string;
  appointmentId: string | null;
  /** The address or number, and the name, as they were then. */
  to: string;
  name: string;
  subject: string;
  /** As the client got it: a mail's HTML, the words of a text. */
  content: string | WhatsappContent;
  createdAt: string;
}

/** Each counts for the business's day. */
export interface TestMail {
  id: string;
  businessId: string;
  date: string;
}

/** What a business has for messages that cost. Its id is the business's. */
export interface MessageAccount {
  id: string;
  /** Money, in the business's currency. */
  balance: string;
  /** Free messages that were used in this month: "2026-03". */
  month: string;
  freeUsed: number;
  automaticTopUp: {
    isEnabled: boolean;
    topUpAmount: string;
    topUpThreshold: string;
    didLastTopUpFail: boolean;
  };
}

export function createTables() {
  const clientMessages = new Table<ClientMessage>('clientMessages');
  return {
    notificationSettings: new Table<NotificationSettings>('notificationSettings'),
    clientMessages,
    clientMessagesOf: clientMessages.by(({ clientId }) => clientId),
    messageAccounts: new Table<MessageAccount>('messageAccounts'),
    testMails: new Table<TestMail>('testMails'),
    clientMessageList: clientMessages.list({
      group: ofBusiness,
      words: ({ name, subject }) => `${name} ${subject}`,
      orders: { createdAt: ({ createdAt }) => Date.parse(createdAt) },
    }),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
