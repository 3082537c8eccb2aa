import { __ } from '#src/communication/texts.ts';
import {
  CHANNEL_AVAILABILITY,
  type ClientNotificationType,
  DAYS_BEFORE_BIRTHDAY,
  MESSAGE_CHANNEL,
  type MessageChannel,
  REMINDER_OFFSET,
  REMINDER_TYPES,
} from '#src/communication/wire.ts';
import { ChatIcon } from '#src/design-icons/ChatIcon.tsx';
import { MailIcon } from '#src/design-icons/MailIcon.tsx';
import { WhatsappIcon } from '#src/design-icons/WhatsappIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import type { AutomatedMessageType } from './ClientNotificationTypesV3.ts';

interface MessageTypeWords {
  name: () => string;
  /** When it goes out. */
  description: (type: AutomatedMessageType) => string;
}

export const REMINDER_OFFSET_LABELS: Record<string, () => string> = {
  [REMINDER_OFFSET.HOURS_1]: () => __('1 hour'),
  [REMINDER_OFFSET.HOURS_2]: () => __('2 hours'),
  [REMINDER_OFFSET.HOURS_3]: () => __('3 hours'),
  [REMINDER_OFFSET.HOURS_12]: () => __('12 hours'),
  [REMINDER_OFFSET.HOURS_24]: () => __('24 hours'),
  [REMINDER_OFFSET.DAYS_2]: () => __('2 days'),
  [REMINDER_OFFSET.DAYS_3]: () => __('3 days'),
  [REMINDER_OFFSET.DAYS_4]: () => __('4 days'),
  [REMINDER_OFFSET.DAYS_5]: () => __('5 days'),
  [REMINDER_OFFSET.WEEKS_1]: () => __('1 week'),
  [REMINDER_OFFSET.WEEKS_2]: () => __('2 weeks'),
  [REMINDER_OFFSET.MONTHS_1]: () => __('1 month'),
};

export const BIRTHDAY_LABELS: Record<string, () => string> = {
  [DAYS_BEFORE_BIRTHDAY.DAYS_0]: () => __('On their birthday'),
  [DAYS_BEFORE_BIRTHDAY.DAYS_3]: () => __('3 days before their birthday'),
  [DAYS_BEFORE_BIRTHDAY.WEEK_1]: () => __('1 week before their birthday'),
  [DAYS_BEFORE_BIRTHDAY.WEEK_2]: () => __('2 weeks before their birthday'),
};

const describeReminder = ({ reminderOffsetInSeconds = '' }: AutomatedMessageType) =>
  __('Goes out %{time} before the appointment.', {
    time: REMINDER_OFFSET_LABELS[reminderOffsetInSeconds]?.() ?? '',
  });

/** Those that a business can set here. */
export const MESSAGE_TYPES: Partial<Record<ClientNotificationType, MessageTypeWords>> = {
  REMINDER_1: { name: () => __('First reminder'), description: describeReminder },
  REMINDER_2: { name: () => __('Second reminder'), description: describeReminder },
  REMINDER_3: { name: () => __('Third reminder'), description: describeReminder },
  CONFIRMATION: {
    name: () => __('New appointment'),
    description: () => __('Goes out when an appointment is booked.'),
  },
  RESCHEDULE: {
    name: () => __('Rescheduled appointment'),
    description: () => __('Goes out when an appointment moves to another time.'),
  },
  CANCELLATION: {
    name: () => __('Canceled appointment'),
    description: () => __('Goes out when an appointment is canceled.'),
  },
  NO_SHOW: {
    name: () => __('Missed appointment'),
    description: () => __('Goes out when a client is marked as a no-show.'),
  },
  REMINDER_TO_REBOOK: {
    name: () => __('Reminder to rebook'),
    description: () => __('Goes out 4 weeks after a visit, to clients who have booked nothing since.'),
  },
  BIRTHDAY: {
    name: () => __("Client's birthday message"),
    description: ({ daysBeforeBirthday = '' }) =>
      __('Goes out to each client: %{time}.', { time: BIRTHDAY_LABELS[daysBeforeBirthday]?.() ?? '' }),
  },
};

export const isReminder = (type: string): type is keyof typeof REMINDER_TYPES => type in REMINDER_TYPES;

export const MESSAGE_SECTIONS = [
  {
    key: 'reminders',
    title: () => __('Reminders'),
    description: () => __('Fewer clients forget when they are expected.'),
    types: Object.values(REMINDER_TYPES),
  },
  {
    key: 'appointments',
    title: () => __('Appointment updates'),
    description: () => __('Clients know at once what has been agreed.'),
    types: ['CONFIRMATION', 'RESCHEDULE', 'CANCELLATION', 'NO_SHOW'],
  },
  {
    key: 'marketing',
    title: () => __('Bring clients back'),
    description: () => __('For clients who have agreed to hear about offers and news.'),
    types: ['REMINDER_TO_REBOOK', 'BIRTHDAY'],
  },
] as const satisfies readonly { types: readonly ClientNotificationType[]; [word: string]: unknown }[];

/** A kind's word in addresses: "reminder-1". */
export const toUrlKey = (type: ClientNotificationType) => type.toLowerCase().replaceAll('_', '-');
export const typeOfUrlKey = (key = '') =>
  (Object.keys(MESSAGE_TYPES) as ClientNotificationType[]).find((type) => toUrlKey(type) === key);

interface ChannelWords {
  label: () => string;
  icon: DesignIconComponent;
  availability: (type: AutomatedMessageType) => string;
}

export const CHANNELS: Record<MessageChannel, ChannelWords> = {
  [MESSAGE_CHANNEL.EMAIL]: {
    label: () => __('Email'),
    icon: MailIcon,
    availability: (type) => type.emailChannelAvailability,
  },
  [MESSAGE_CHANNEL.SMS]: {
    label: () => __('Text message'),
    icon: ChatIcon,
    availability: (type) => type.smsChannelAvailability,
  },
  [MESSAGE_CHANNEL.WHATSAPP]: {
    label: () => __('WhatsApp'),
    icon: WhatsappIcon,
    availability: (type) => type.whatsappChannelAvailability,
  },
};

export const enabledChannels = (type: AutomatedMessageType) =>
  Object.values(CHANNELS).filter((channel) => channel.availability(type) === CHANNEL_AVAILABILITY.ENABLED);
