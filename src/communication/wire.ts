import type { ValueOf } from '#src/core/wire.ts';
import type { OfferConfiguration } from '#src/marketing/wire.ts';

export const NOTIFICATION_TYPES_RESOURCE = 'client-notifications-notification-types-v3';

export const NOTIFICATION_TYPE = {
  CONFIRMATION: 'CONFIRMATION',
  RESCHEDULE: 'RESCHEDULE',
  CANCELLATION: 'CANCELLATION',
  NO_SHOW: 'NO_SHOW',
  THANK_YOU: 'THANK_YOU',
  THANK_YOU_TIPPING: 'THANK_YOU_TIPPING',
  REMINDER_TO_REBOOK: 'REMINDER_TO_REBOOK',
  WELCOME_NEW_CLIENTS: 'WELCOME_NEW_CLIENTS',
  LAPSED_CLIENTS: 'LAPSED_CLIENTS',
  LOYAL_CLIENTS: 'LOYAL_CLIENTS',
  BIRTHDAY: 'BIRTHDAY',
  LOYALTY_TIER_REACHED: 'LOYALTY_TIER_REACHED',
  LOYALTY_REFERRER_REWARDS_EARNED: 'LOYALTY_REFERRER_REWARDS_EARNED',
  LOYALTY_POINTS_SUMMARY: 'LOYALTY_POINTS_SUMMARY',
  LOYALTY_REWARDS_SUMMARY: 'LOYALTY_REWARDS_SUMMARY',
  WAITLIST_JOINED: 'WAITLIST_JOINED',
  WAITLIST_TIMESLOT_AVAILABLE: 'WAITLIST_TIMESLOT_AVAILABLE',
} as const;

export const REMINDER_TYPES = {
  REMINDER_1: 'REMINDER_1',
  REMINDER_2: 'REMINDER_2',
  REMINDER_3: 'REMINDER_3',
} as const;

export const MILESTONE_TYPES = {
  MILESTONE_1: 'MILESTONE_1',
  MILESTONE_2: 'MILESTONE_2',
  MILESTONE_3: 'MILESTONE_3',
  MILESTONE_4: 'MILESTONE_4',
  MILESTONE_5: 'MILESTONE_5',
} as const;

/** Every message that the system can send to clients automatically. */
export const CLIENT_NOTIFICATION_TYPE = { ...NOTIFICATION_TYPE, ...REMINDER_TYPES, ...MILESTONE_TYPES };
export type ClientNotificationType = keyof typeof CLIENT_NOTIFICATION_TYPE;

export const NOTIFICATION_STATUS = { ENABLED: 'ENABLED', DISABLED: 'DISABLED' } as const;
export type NotificationStatus = ValueOf<typeof NOTIFICATION_STATUS>;

/** A channel that is `UNAVAILABLE` doesn't exist for this kind of message or this business. */
export const CHANNEL_AVAILABILITY = { ...NOTIFICATION_STATUS, UNAVAILABLE: 'UNAVAILABLE' } as const;
export type ChannelAvailability = ValueOf<typeof CHANNEL_AVAILABILITY>;

/** A text message goes only to clients without WhatsApp, or to everybody. */
export const TEXT_MESSAGE_STRATEGY = { OR: 'OR', AND: 'AND' } as const;
export type TextMessageStrategy = ValueOf<typeof TEXT_MESSAGE_STRATEGY>;

export const WHATSAPP_CHANNEL_PRICING = { MARKETING: 'MARKETING', TRANSACTIONAL: 'TRANSACTIONAL' } as const;
export type WhatsappChannelPricing = ValueOf<typeof WHATSAPP_CHANNEL_PRICING>;

export const MESSAGE_CHANNEL = { EMAIL: 'EMAIL', SMS: 'SMS', WHATSAPP: 'WHATSAPP' } as const;
export type MessageChannel = ValueOf<typeof MESSAGE_CHANNEL>;

/** How long before an appointment, in seconds. */
export const REMINDER_OFFSET = {
  HOURS_1: '3600',
  HOURS_2: '7200',
  HOURS_3: '10800',
  HOURS_12: '43200',
  HOURS_24: '86400',
  DAYS_2: '172800',
  DAYS_3: '259200',
  DAYS_4: '345600',
  DAYS_5: '432000',
  WEEKS_1: '604800',
  WEEKS_2: '1209600',
  MONTHS_1: '2592000',
} as const;

export const DAYS_BEFORE_BIRTHDAY = { DAYS_0: '0', DAYS_3: '3', WEEK_1: '7', WEEK_2: '14' } as const;
export const DAYS_AFTER_FIRST_APPOINTMENT = { DAYS_1: '1', DAYS_3: '3', WEEK_1: '7' } as const;
export const WEEKS_SINCE_LAST_APPOINTMENT = {
  WEEKS_8: '8',
  WEEKS_12: '12',
  WEEKS_26: '26',
  WEEKS_52: '52',
} as const;
export const NUMBER_OF_APPOINTMENTS = ['3', '5', '10', '15', '20', '25', '50', '75', '100'] as const;

export const SENDING_FREQUENCY = { WEEKLY: 'WEEKLY', MONTHLY: 'MONTHLY', QUARTERLY: 'QUARTERLY' } as const;
/** In months. */
export const INACTIVITY_PERIOD = {
  MONTHS_1: '1',
  MONTHS_2: '2',
  MONTHS_3: '3',
  MONTHS_4: '4',
  MONTHS_5: '5',
  MONTHS_6: '6',
} as const;

/** The options for when a message goes out. Each type has only some of them. */
export const TRIGGER_OPTIONS = {
  reminderOffsetInSeconds: Object.values(REMINDER_OFFSET),
  daysBeforeBirthday: Object.values(DAYS_BEFORE_BIRTHDAY),
  sendingFrequency: Object.values(SENDING_FREQUENCY),
  stopSendingAfterInactivityPeriod: Object.values(INACTIVITY_PERIOD),
  daysAfterFirstAppointment: Object.values(DAYS_AFTER_FIRST_APPOINTMENT),
  weeksSinceLastAppointment: Object.values(WEEKS_SINCE_LAST_APPOINTMENT),
  numberOfAppointments: NUMBER_OF_APPOINTMENTS,
} as const satisfies Record<string, readonly string[]>;
export type TriggerField = keyof typeof TRIGGER_OPTIONS;

/** With `all` the lists are empty. `serviceIds` are pricing levels. */
export interface ServiceScope {
  all: boolean;
  packageIds: readonly string[];
  serviceIds: readonly string[];
}

export interface TriggerSettings extends Partial<Record<TriggerField, string>> {
  servicesInFirstAppointment?: ServiceScope;
}

/** Refusals of a reminder or a milestone that another one has taken. */
export const TRIGGER_CONFLICTS = {
  reminderOffsetInSeconds: 'reminder-offset-conflict',
  numberOfAppointments: 'milestone-conflict',
} as const;

export const isReminder = (type: string): type is keyof typeof REMINDER_TYPES => type in REMINDER_TYPES;
export const isMilestone = (type: string): type is keyof typeof MILESTONE_TYPES => type in MILESTONE_TYPES;
/** Types that a business creates itself, one after the other, and can remove again. */
export const isMadeHere = (type: ClientNotificationType) => isReminder(type) || isMilestone(type);

export const SENT_MESSAGES_RESOURCE = 'client-notifications-messages';
export const EMAIL_PREVIEW_RESOURCE = 'client-notifications-notifications-email-preview-request';

export const SMS_PREVIEW_RESOURCE = 'client-notifications-notifications-sms-preview-request';
export const WHATSAPP_PREVIEW_RESOURCE = 'client-notifications-notifications-whatsapp-preview-request';
export const PREVIEW_RESOURCE = 'client-notifications-previews';

/** At the head of a mail: a picture of the gallery, cut as the mail needs it, or an icon. */
export interface HeaderImage {
  src: string;
  imageId: string | null;
  iconId: string | null;
  /** Of an icon: "96px". */
  height: string | null;
  width: string | null;
}

/** What a business can write itself in the mails of one kind. */
export interface EmailContent {
  emailSubject: string;
  senderName: string;
  replyTo: string;
  previewLine: string;
  headline: string;
  body: string;
  headerImage: HeaderImage | null;
  /** Without it the mail has no button. */
  buttonText: string;
  /** Without these texts, the deal's own name is shown. */
  dealTitle: string;
  dealSubtitle: string;
}

/** What a business can add to the mails about one visit. */
export interface CommonSettings {
  displayPrices: boolean;
  importantInfo: string;
}

/**
 * What the business can write of an email. A short one reports something that has happened: the business can add to it,
 * but not rewrite it. A whole one may include a deal, as a reward for each client who gets it.
 */
const MAIL_KINDS: Record<ClientNotificationType, 'short' | 'whole' | 'whole, with a deal'> = {
  CONFIRMATION: 'short',
  RESCHEDULE: 'short',
  CANCELLATION: 'short',
  NO_SHOW: 'short',
  REMINDER_1: 'whole',
  REMINDER_2: 'whole',
  REMINDER_3: 'whole',
  REMINDER_TO_REBOOK: 'whole, with a deal',
  BIRTHDAY: 'whole, with a deal',
  LAPSED_CLIENTS: 'whole, with a deal',
  LOYAL_CLIENTS: 'whole, with a deal',
  WELCOME_NEW_CLIENTS: 'whole, with a deal',
  THANK_YOU: 'short',
  THANK_YOU_TIPPING: 'short',
  MILESTONE_1: 'whole, with a deal',
  MILESTONE_2: 'whole, with a deal',
  MILESTONE_3: 'whole, with a deal',
  MILESTONE_4: 'whole, with a deal',
  MILESTONE_5: 'whole, with a deal',
  LOYALTY_TIER_REACHED: 'short',
  LOYALTY_REFERRER_REWARDS_EARNED: 'short',
  LOYALTY_POINTS_SUMMARY: 'whole',
  LOYALTY_REWARDS_SUMMARY: 'whole',
  WAITLIST_JOINED: 'short',
  WAITLIST_TIMESLOT_AVAILABLE: 'short',
};
export const hasShortMail = (type: ClientNotificationType) => MAIL_KINDS[type] === 'short';
export const mayHaveDeal = (type: ClientNotificationType) => MAIL_KINDS[type] === 'whole, with a deal';
export type MessageDeal = OfferConfiguration;

/** Placeholders in a text: "[BOOKING_LINK]" becomes a link to the salon's page for clients. */
export const LINK_PLACEHOLDER = /\[[A-Z_]+[A-Z]\]/g;
export const BOOKING_LINK = '[BOOKING_LINK]';

/** The business has sent more test emails than it may in a day. */
export const TOO_MANY_TEST_MAILS = 'to-many-test-notifications-sent';

/** Who or what has topped up a message balance. */
export const TOP_UP_SOURCE = {
  AUTO_CARD: 'auto_card',
  MANUAL_CARD: 'manual_card',
  MANUAL_CREDITS: 'manual_credits',
  ADMIN: 'admin',
  FREEMIUM: 'freemium',
} as const;
export type TopUpSource = keyof typeof TOP_UP_SOURCE;

export const TOP_UP_PAYMENT_STATUS = {
  SUCCEEDED: 'succeeded',
  PROCESSING: 'processing',
  FAILED: 'failed',
} as const;
export type TopUpEntryStatus = keyof typeof TOP_UP_PAYMENT_STATUS;

/** The entries of a balance's activity, as the service names them: older ones count messages, newer ones money. */
export const MESSAGE_TOP_UP_ENTRY_TYPES = {
  AdminTopUpEntry: 'MessageAccounting_AdminTopUpEntry',
  AutoCardTopUpEntry: 'MessageAccounting_AutoCardTopUpEntry',
  FreemiumTopUpEntry: 'MessageAccounting_FreemiumTopUpEntry',
  ManualCardTopUpEntry: 'MessageAccounting_ManualCardTopUpEntry',
  ManualCreditsTopUpEntry: 'MessageAccounting_ManualCreditsTopUpEntry',
  MonetaryAutoCardTopUpEntry: 'MessageAccounting_MonetaryAutoCardTopUpEntry',
  MonetaryManualCardTopUpEntry: 'MessageAccounting_MonetaryManualCardTopUpEntry',
  MonetaryManualCreditsTopUpEntry: 'MessageAccounting_MonetaryManualCreditsTopUpEntry',
} as const;
export type MessageTopUpEntryType = ValueOf<typeof MESSAGE_TOP_UP_ENTRY_TYPES>;

export const DELAY_UNIT = { Days: 'Days', Weeks: 'Weeks' } as const;
export type DelayUnit = ValueOf<typeof DELAY_UNIT>;

/** How long after a service its clients are asked to come back. */
export interface ServiceDelayFields {
  enabled: boolean;
  delayValue: number;
  delayUnit: DelayUnit;
}

export const SERVICE_DELAY_LIMITS = { LEAST: 1, Days: 365, Weeks: 52 } as const;

/** Applies to every service until the business changes it. */
export const FIRST_SERVICE_DELAY: ServiceDelayFields = {
  enabled: true,
  delayValue: 4,
  delayUnit: DELAY_UNIT.Weeks,
};

/** WhatsApp only sends what it knows: a template, with words for its {{variables}}. */
export interface WhatsappTemplate {
  type: string;
  body: string;
  footer: string;
  /** The address of a picture over the words. */
  picture?: string;
  buttons?: readonly { type: 'URL'; text: string; url: string }[];
}
export const WHATSAPP_CARD = 'WHATSAPP_CARD';

export interface WhatsappContent {
  language: string;
  templateTypes: Record<string, WhatsappTemplate>;
  variables: Record<string, string>;
}

export const CONVERSATION_STATUS = { OPEN: 'OPEN', CLOSED: 'CLOSED' } as const;
export type ConnectConversationStatus = ValueOf<typeof CONVERSATION_STATUS>;

/** Who wrote a message. Anyone who is neither the team nor the receptionist is the client. */
export const SENDER_TYPE = { CLIENT: 'customer', TEAM: 'partner', RECEPTIONIST: 'ai' } as const;
export type SenderType = ValueOf<typeof SENDER_TYPE>;

/** What the receptionist offers while it books; the client chooses one of the options. */
export const BOOKING_FLOW_TYPES = [
  'slot_selection',
  'date_selection',
  'service_selection',
  'employee_selection',
  'confirmation',
  'price_quote',
] as const;

export const MESSAGE_BODY_TYPE = {
  CONTENT: 'content',
  APPOINTMENT: 'appointment',
  SYSTEM: 'system',
  /** The receptionist has handed the conversation to the team. */
  ESCALATION: 'escalation',
} as const;
export type MessageBodyType = ValueOf<typeof MESSAGE_BODY_TYPE> | (typeof BOOKING_FLOW_TYPES)[number];

/** Whether the receptionist answers in a conversation. Missing if it never did. */
export const RECEPTIONIST_STATUS = { LEADING: 'LEADING', PAUSED: 'PAUSED' } as const;
export type ReceptionistStatus = ValueOf<typeof RECEPTIONIST_STATUS>;

export const CONNECT_LIMITS = {
  CONVERSATIONS_PAGE_SIZE: 20,
  MESSAGES_PAGE_SIZE: 30,
  IMAGE_TYPES: ['image/jpeg', 'image/png', 'image/gif', 'image/webp'],
  DOCUMENT_TYPES: [
    'application/pdf',
    'application/msword',
    'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
    'text/plain',
    'text/csv',
  ],
  IMAGE_SIZE: 10 * 2 ** 20,
  DOCUMENT_SIZE: 25 * 2 ** 20,
  /** Per message. */
  ATTACHMENTS: 10,
  TEXT_LENGTH: 4000,
} as const;

/** How long the other side counts as typing after it last said so. */
export const TYPING_MS = 5000;

/** The `code` of a refused upload. */
export const UPLOAD_REFUSAL = { TYPE: 'UNSUPPORTED_FILE_TYPE', SIZE: 'FILE_TOO_LARGE' } as const;

/** Who may read a channel of the team: everybody who joins, those who were chosen, or two people. */
export const TEAM_CHANNEL_TYPE = {
  MESSAGING_PUBLIC: 'messaging_public',
  MESSAGING_PRIVATE: 'messaging_private',
  MESSAGING_DM: 'messaging_dm',
} as const;
export type TeamChannelType = ValueOf<typeof TEAM_CHANNEL_TYPE>;

/** Which messages of a channel send somebody a push notification. */
export const TEAM_CHAT_LEVEL = { ALL: 'all', MENTIONS: 'mentions', NONE: 'none' } as const;
export type TeamChatLevel = ValueOf<typeof TEAM_CHAT_LEVEL>;

export const TEAM_CHAT_LIMITS = {
  MESSAGES_PAGE_SIZE: 30,
  CHANNELS_PAGE_SIZE: 30,
  CHANNEL_NAME_LENGTH: 80,
  DESCRIPTION_LENGTH: 250,
} as const;

/** What the moderation says of a text that clients will read. */
export const CONTENT_STATUS = { REJECT: 'reject', FLAG: 'flag', APPROVE: 'approve' } as const;
export type ContentStatus = ValueOf<typeof CONTENT_STATUS>;

/** On which channels a receptionist answers. */
export const RECEPTIONIST_MODE = { VOICE: 'VOICE', CHAT: 'CHAT', VOICE_AND_CHAT: 'VOICE_AND_CHAT' } as const;
export type ReceptionistMode = ValueOf<typeof RECEPTIONIST_MODE>;

const { CHAT, VOICE_AND_CHAT } = RECEPTIONIST_MODE;
/** One without a mode is older than the messages, so it answers calls. */
export const answersCalls = (mode: string | null | undefined) => mode !== CHAT;
export const answersChats = (mode: string | null | undefined) => mode === CHAT || mode === VOICE_AND_CHAT;

/** All other types are the platform's own agents. */
export const RECEPTIONIST_AGENT_TYPE = 'RECEPTIONIST';

/** When a caller who wants to speak to the team is put through. */
export const TRANSFER_SCHEDULE = {
  ALWAYS: 'ALWAYS',
  OPENING_HOURS: 'OPENING_HOURS',
  NEVER: 'NEVER',
} as const;
export type TransferSchedule = ValueOf<typeof TRANSFER_SCHEDULE>;

/** Which number clients call: the receptionist's, or the business's own, which is forwarded to it. */
export const CLIENT_NUMBER_TYPE = { OWN: 'AGENT_NUMBER', EXISTING: 'EXISTING_NUMBER' } as const;
export type ClientNumberType = ValueOf<typeof CLIENT_NUMBER_TYPE>;

/** What a receptionist may do besides answering and booking. */
export const RECEPTIONIST_SKILLS = [
  'canReschedule',
  'canCancel',
  'canAddToWaitlist',
  'canAddressClientsByName',
] as const;
export type ReceptionistSkill = (typeof RECEPTIONIST_SKILLS)[number];

export const CALL_OUTCOME = {
  BOOKED: 'BOOKED',
  MOVED: 'MOVED',
  CANCELLED: 'CANCELLED',
  WAITLISTED: 'WAITLISTED',
  ANSWERED: 'ANSWERED',
  TRANSFERRED: 'TRANSFERRED',
  MISSED: 'MISSED',
} as const;
export type CallOutcome = ValueOf<typeof CALL_OUTCOME>;

export const RECEPTIONIST_STATE = { ACTIVE: 'ACTIVE', PAUSED: 'PAUSED', DISABLED: 'DISABLED' } as const;
export type ReceptionistState = ValueOf<typeof RECEPTIONIST_STATE>;

/** The variables that a greeting can use, about the client, the business and the receptionist. */
export const GREETING_VARIABLE_NAMES = [
  'locationName',
  'providerName',
  'clientFirstName',
  'clientLastName',
  'agentName',
] as const;
export type GreetingVariableName = (typeof GREETING_VARIABLE_NAMES)[number];

/** The keys of the pictures that a receptionist can have. */
export const RECEPTIONIST_AVATARS = [
  'dawn',
  'meadow',
  'ocean',
  'plum',
  'amber',
  'slate',
  'coral',
  'mint',
] as const;

export const RECEPTIONIST_LIMITS = {
  NAME_LENGTH: 40,
  GREETING_LENGTH: 600,
  QUESTION_LENGTH: 200,
  ANSWER_LENGTH: 1000,
  FILE_SIZE: 10 * 2 ** 20,
  FILE_TYPES: ['application/pdf', 'text/csv', 'text/plain'],
} as const;

/** The `code` of a refusal. */
export const RECEPTIONIST_REFUSAL = {
  /** The receptionist doesn't answer calls, or its voice is still being set up. */
  NOT_READY: 'AGENT_NOT_READY',
  /** The transfer would put callers through to the receptionist itself. */
  SAME_NUMBER: 'SAME_NUMBER',
} as const;

/** The page's first message in a conversation by voice. */
export interface VoiceStart {
  type: 'start';
  overrides?: { agent: { firstMessage?: string; language?: string } };
  dynamic_variables?: Record<string, unknown>;
}

/** The messages that both sides exchange, as JSON. */
export type VoiceMessage =
  | VoiceStart
  /** How loud the person speaks, from 0 to 1, ten times a second. */
  | { type: 'level'; level: number }
  /** Typed in place of spoken. */
  | { type: 'text'; text: string }
  /** What the receptionist says; the sound is base64. */
  | { type: 'agent'; text: string; audio?: string }
  | { type: 'end' };

declare module '#src/core/wire.ts' {
  interface WireTables {
    communication:
      | 'balanceWarnings'
      | 'chatSettings'
      | 'clientMessages'
      | 'conversationMessages'
      | 'conversations'
      | 'knowledgeQuestions'
      | 'messageAccounts'
      | 'notificationSettings'
      | 'receptionistCalls'
      | 'receptionistStandings'
      | 'receptionists'
      | 'serviceDelays'
      | 'teamChannels'
      | 'teamMessages';
  }
}
