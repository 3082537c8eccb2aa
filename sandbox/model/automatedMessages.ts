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

/** A stored picture has no address, because that may change. */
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
  /** When it was last switched on or got another trigger, in milliseconds. */
  ruleSince?: number;
  /** Missing until the business has written its own. */
  emailContent?: WrittenMail;
  /** A reward of each client who gets the mail. */
  deal?: MessageDeal | null;
  /** The deal for which the business has written the mail. */
  writtenFor?: MessageDeal | null;
}

/** A message that was sent automatically. */
export interface ClientMessage {
  id: string;
  businessId: string;
  type: ClientNotificationType;
  channel: MessageChannel;
  clientId: string;
  appointmentId: string | null;
  /** What it was for: the time of the visit, the services to book again, or the number of visits. */
  occasions?: readonly string[];
  /** The address or number, and the name, as they were then. */
  to: string;
  name: string;
  subject: string;
  /** As the client got it: a mail's HTML, the words of a text. */
  content: string | WhatsappContent;
  createdAt: string;
}

/** Counts towards the business's limit for the day. */
export interface TestMail {
  id: string;
  businessId: string;
  date: string;
}

/** What a business pays messages with. Its id is the business's; the balance is the sum of charges and top-ups. */
export interface MessageAccount {
  id: string;
  /** The month, as in "2026-03", in which the free messages were used. */
  month: string;
  freeUsed: number;
  automaticTopUp: {
    isEnabled: boolean;
    topUpAmount: string;
    topUpThreshold: string;
    didLastTopUpFail: boolean;
    /** The payment method to charge. Without one, a top-up fails. */
    paymentPreferenceId: string;
  };
  /** When a message last stayed unsent because nothing was left, in milliseconds. */
  unpaidAt: number;
  /** When a message was last paid for, including free ones. */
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
  /** The key of the attempt by the page. */
  idempotencyKey: string | null;
}

/** A person's reaction to the warning about an empty balance. Its id combines the business's and the person's. */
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
