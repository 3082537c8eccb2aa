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
  ServiceDelayFields,
  TextMessageStrategy,
  TopUpEntryStatus,
  TopUpSource,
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

/** What a business pays messages with. Its id is the business's; the balance is the sum of charges and top-ups. */
export interface MessageAccount {
  id: string;
  /** Free messages that were used in this month: "2026-03". */
  month: string;
  freeUsed: number;
  automaticTopUp: {
    isEnabled: boolean;
    topUpAmount: string;
    topUpThreshold: string;
    didLastTopUpFail: boolean;
    /** What is charged. Without one it can only fail. */
    paymentPreferenceId: string;
  };
  /** When a message last stayed unsent because nothing was left, in milliseconds. */
  unpaidAt: number;
  /** When one was last paid, free ones included. */
  paidAt: number;
}

/** What one message has taken off the balance. */
export interface MessageCharge {
  id: string;
  businessId: string;
  amount: string;
  chargedAt: string;
}

/** Money for the balance, or a month's free messages. */
export interface MessageTopUp {
  id: string;
  businessId: string;
  source: TopUpSource;
  /** Money; nothing for free messages. */
  amount: string | null;
  freeMessages: number | null;
  status: TopUpEntryStatus;
  createdAt: string;
  /** What was charged; nothing for credits. */
  method: { brand: string; last4: string } | null;
  paymentPreferenceId: string;
  /** The try of the page that has sent it. */
  idempotencyKey: string | null;
}

/** What somebody has answered to the warning that nothing is left. Its id is the business's and the person's. */
export interface BalanceWarning {
  id: string;
  /** In milliseconds. */
  seenAt: number;
  snoozedUntil: number;
}

/** When clients of a service are asked to come back. Its id is the service's. */
export interface ServiceDelay extends ServiceDelayFields {
  id: string;
  businessId: string;
}

export function createTables() {
  const clientMessages = new Table<ClientMessage>('clientMessages');
  const messageCharges = new Table<MessageCharge>('messageCharges');
  const messageTopUps = new Table<MessageTopUp>('messageTopUps');
  return {
    notificationSettings: new Table<NotificationSettings>('notificationSettings'),
    clientMessages,
    clientMessagesOf: clientMessages.by(({ clientId }) => clientId),
    messageAccounts: new Table<MessageAccount>('messageAccounts', { unpaidAt: 0, paidAt: 0 }),
    messageCharges,
    messageChargesOf: messageCharges.by(ofBusiness),
    messageTopUps,
    messageTopUpsOf: messageTopUps.by(ofBusiness),
    balanceWarnings: new Table<BalanceWarning>('balanceWarnings'),
    serviceDelays: new Table<ServiceDelay>('serviceDelays'),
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
