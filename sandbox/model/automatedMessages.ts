import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type {
  ClientNotificationType,
  EmailContent,
  MessageChannel,
  NotificationStatus,
  TextMessageStrategy,
  WhatsappContent,
} from '#src/communication/wire.ts';

/** What a business has set for one kind of message; its id is the business's and the kind's. */
export interface NotificationSettings {
  id: string;
  businessId: string;
  type: ClientNotificationType;
  status: NotificationStatus;
  /** The channels that are switched on. Whether a business has them at all is another question. */
  channels: readonly MessageChannel[];
  textMessageStrategy: TextMessageStrategy;
  wasEverConfigured: boolean;
  /** Of a reminder. */
  reminderOffsetInSeconds?: string;
  /** Of a birthday greeting. */
  daysBeforeBirthday?: string;
  /** Once the business has written its own. */
  emailContent?: EmailContent;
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

export function createTables() {
  const clientMessages = new Table<ClientMessage>('clientMessages');
  return {
    notificationSettings: new Table<NotificationSettings>('notificationSettings'),
    clientMessages,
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
