/*
 * Describes in words the automated messages that a business can set up, and the channels that
 * carry them. MESSAGE_TYPES is the central table: the ids, the page's sections and the lookup by
 * url key are all derived from it, so a new type needs its entry there and a section to belong to.
 * Descriptions take the stored message, because many sentences depend on its trigger values, which
 * triggerWords turns into text. Texts are wrapped in functions and looked up when they are called.
 * The channel table works the same way and reads each channel's availability from the stored
 * message.
 */
import { __, n__ } from '#src/communication/texts.ts';
import {
  CHANNEL_AVAILABILITY,
  type ClientNotificationType,
  MESSAGE_CHANNEL,
  type MessageChannel,
} from '#src/communication/wire.ts';
import { ChatIcon } from '#src/design-icons/ChatIcon.tsx';
import { MailIcon } from '#src/design-icons/MailIcon.tsx';
import { WhatsappIcon } from '#src/design-icons/WhatsappIcon.tsx';
import type { DesignIconComponent } from '#src/design-system/icon/Icon.tsx';
import type { AutomatedMessageType } from './ClientNotificationTypesV3.ts';
import { birthdaySentence, frequencySentence, labelOf } from './triggerWords.ts';

/**
 * The order of these keys is the order of MESSAGE_SECTIONS. The keys are also the values that a
 * type's `section` may have, so renaming one here makes the compiler point to the types that still
 * use the old one.
 */
const SECTIONS = {
  reminders: {
    title: () => __('Reminders'),
    description: () => __('Help clients remember their appointments.'),
  },
  appointments: {
    title: () => __('Appointment updates'),
    description: () => __('Clients know right away when an appointment is booked or changed.'),
  },
  waitlist: {
    title: () => __('Waitlist'),
    description: () => __('Clients know they’re on the waitlist and hear about open times.'),
  },
  marketing: {
    title: () => __('Bring clients back'),
    description: () => __('For clients who have agreed to hear about offers and news.'),
  },
  milestones: {
    title: () => __('Appointment milestones'),
    description: () => __('Celebrate with clients who keep coming back.'),
  },
  loyalty: {
    title: () => __('Loyalty program'),
    description: () => __('Clients know what they’ve earned.'),
  },
};

/**
 * The words for one type of message. Everything that is shown is a function, so the table can be
 * built at load time without fixing its texts then.
 */
interface MessageTypeWords {
  /** Where it is on the page. */
  section: keyof typeof SECTIONS;
  /** The heading of its configuration; without it, the name. */
  campaign?: () => string;
  /**
   * Needs no stored message, so it also works where only the id is known, as in the title of a
   * confirmation dialog.
   */
  name: () => string;
  /** When it goes out. */
  description: (type: AutomatedMessageType) => string;
}

/**
 * Uses the same words as the options for the advance notice. An offset stored as
 * REMINDER_OFFSET.HOURS_24 becomes “24 hours”, and the sentence reads “Goes out 24 hours before
 * the appointment.”
 */
const describeReminder = ({ reminderOffsetInSeconds = '' }: AutomatedMessageType) =>
  __('Goes out %{time} before the appointment.', {
    time: labelOf('reminderOffsetInSeconds', reminderOffsetInSeconds),
  });

/**
 * The number is only the milestone's place in the list and part of its name. How many appointments
 * it takes comes from the stored message: milestone(2) with numberOfAppointments '10' is named
 * “Appointment milestone 2” and described as “Goes out after 10 appointments.”
 */
const milestone = (number: number): MessageTypeWords => ({
  section: 'milestones',
  // The same heading for all the milestones, while the name tells them apart.
  campaign: () => __('Milestones campaign'),
  name: () => __('Appointment milestone %{number}', { number }),
  description: ({ numberOfAppointments = '' }) =>
    n__(
      'Goes out after a client’s first appointment.',
      'Goes out after %{count} appointments.',
      Number(numberOfAppointments),
    ),
});

/**
 * Shared by the two loyalty summaries. The description is empty if the frequency is missing or has
 * no sentence in triggerWords.
 */
const describeSummary = ({ sendingFrequency = '' }: AutomatedMessageType) =>
  frequencySentence(sendingFrequency);

/** The types of message that a business can set up here. */
export const MESSAGE_TYPES: Record<ClientNotificationType, MessageTypeWords> = {
  REMINDER_1: { section: 'reminders', name: () => __('First reminder'), description: describeReminder },
  REMINDER_2: { section: 'reminders', name: () => __('Second reminder'), description: describeReminder },
  REMINDER_3: { section: 'reminders', name: () => __('Third reminder'), description: describeReminder },
  CONFIRMATION: {
    section: 'appointments',
    name: () => __('New appointment'),
    description: () => __('Goes out when an appointment is booked.'),
  },
  RESCHEDULE: {
    section: 'appointments',
    name: () => __('Rescheduled appointment'),
    description: () => __('Goes out when an appointment is rescheduled.'),
  },
  CANCELLATION: {
    section: 'appointments',
    name: () => __('Canceled appointment'),
    description: () => __('Goes out when an appointment is canceled.'),
  },
  NO_SHOW: {
    section: 'appointments',
    name: () => __('Missed appointment'),
    description: () => __('Goes out when a client is marked as a no-show.'),
  },
  THANK_YOU: {
    section: 'appointments',
    name: () => __('Thank you for visiting'),
    description: () => __('Goes out once a visit has been paid for.'),
  },
  THANK_YOU_TIPPING: {
    section: 'appointments',
    name: () => __('Thank-you with tip request'),
    description: () =>
      __(
        'Goes out instead of the thank-you message if the client hasn’t tipped. Only used at locations that ask for tips online.',
      ),
  },
  WAITLIST_JOINED: {
    section: 'waitlist',
    name: () => __('Joined the waitlist'),
    description: () => __('Goes out when a client is added to the waitlist.'),
  },
  WAITLIST_TIMESLOT_AVAILABLE: {
    section: 'waitlist',
    name: () => __('Time slot available'),
    description: () => __('Goes out when a time opens up, if your waitlist offers times automatically.'),
  },
  REMINDER_TO_REBOOK: {
    section: 'marketing',
    name: () => __('Reminder to rebook'),
    description: () => __('Goes out a few weeks after a visit if the client hasn’t booked again.'),
  },
  BIRTHDAY: {
    section: 'marketing',
    campaign: () => __('Birthday campaign'),
    name: () => __('Client’s birthday message'),
    description: ({ daysBeforeBirthday = '' }) => birthdaySentence(daysBeforeBirthday),
  },
  WELCOME_NEW_CLIENTS: {
    section: 'marketing',
    campaign: () => __('Welcome campaign'),
    name: () => __('Welcome new clients'),
    // The trigger value is stored as a string, and n__ needs a number to choose the singular or
    // the plural: '1' gives “1 day”, '3' gives “3 days”.
    description: ({ daysAfterFirstAppointment = '' }) =>
      n__(
        'Goes out %{count} day after a client’s first visit.',
        'Goes out %{count} days after a client’s first visit.',
        Number(daysAfterFirstAppointment),
      ),
  },
  LAPSED_CLIENTS: {
    section: 'marketing',
    campaign: () => __('Win-back campaign'),
    name: () => __('Win back clients'),
    description: ({ weeksSinceLastAppointment = '' }) =>
      n__(
        'Goes out to clients who haven’t visited for a week.',
        'Goes out to clients who haven’t visited for %{count} weeks.',
        Number(weeksSinceLastAppointment),
      ),
  },
  LOYAL_CLIENTS: {
    section: 'marketing',
    campaign: () => __('Loyal Client Reward campaign'),
    name: () => __('Reward loyal clients'),
    description: ({ numberOfAppointments = '' }) =>
      n__(
        'Goes out to clients with %{count} appointment within 6 months.',
        'Goes out to clients with %{count} appointments within 6 months.',
        Number(numberOfAppointments),
      ),
  },
  MILESTONE_1: milestone(1),
  MILESTONE_2: milestone(2),
  MILESTONE_3: milestone(3),
  MILESTONE_4: milestone(4),
  MILESTONE_5: milestone(5),
  LOYALTY_TIER_REACHED: {
    section: 'loyalty',
    name: () => __('New loyalty tier'),
    description: () => __('Goes out when a client reaches a higher tier.'),
  },
  LOYALTY_REFERRER_REWARDS_EARNED: {
    section: 'loyalty',
    name: () => __('Referral reward'),
    description: () => __('Goes out when a client earns a reward for referring a friend.'),
  },
  LOYALTY_POINTS_SUMMARY: {
    section: 'loyalty',
    name: () => __('Earned points summary'),
    description: describeSummary,
  },
  LOYALTY_REWARDS_SUMMARY: {
    section: 'loyalty',
    name: () => __('Reward summary'),
    description: describeSummary,
  },
};

/**
 * Object.keys is typed as string[]. The cast holds because the Record type demands an entry for
 * each ClientNotificationType and the literal can't add others. The order of the entries above is
 * kept.
 */
const TYPE_IDS = Object.keys(MESSAGE_TYPES) as ClientNotificationType[];

/**
 * Computed once, when the module loads. Types keep their order from MESSAGE_TYPES, so 'reminders'
 * gets REMINDER_1, REMINDER_2 and REMINDER_3. As a type names a single section, it can't appear
 * twice. Titles and descriptions are still functions here and must be called.
 */
export const MESSAGE_SECTIONS = (Object.keys(SECTIONS) as (keyof typeof SECTIONS)[]).map((key) => ({
  ...SECTIONS[key],
  key,
  types: TYPE_IDS.filter((type) => MESSAGE_TYPES[type].section === key),
}));

/** A kind's word in addresses: "reminder-1". */
export const toUrlKey = (type: ClientNotificationType) =>
  type === 'THANK_YOU' ? 'appointment-thank-you' : type.toLowerCase().replaceAll('_', '-');
/**
 * Undoes toUrlKey by comparing instead of parsing, so the special word for THANK_YOU needs no
 * second rule: 'appointment-thank-you' finds THANK_YOU, while 'thank-you' finds nothing. An
 * unknown or missing key gives undefined, which callers have to handle.
 */
export const typeOfUrlKey = (key = '') => TYPE_IDS.find((type) => toUrlKey(type) === key);

/**
 * How a channel is shown, and where a stored message keeps its state for that channel.
 */
interface ChannelWords {
  label: () => string;
  icon: DesignIconComponent;
  /**
   * Gives one of the CHANNEL_AVAILABILITY values, not a boolean: a channel can be enabled,
   * disabled or unavailable.
   */
  availability: (type: AutomatedMessageType) => string;
}

/**
 * Each channel has its own property on the stored message. Code that goes through this table
 * doesn't need to know those property names.
 */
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

/**
 * True only for ENABLED; a disabled channel and an unavailable one both give false.
 */
export const isChannelEnabled = (type: AutomatedMessageType, { availability }: ChannelWords) =>
  availability(type) === CHANNEL_AVAILABILITY.ENABLED;

/**
 * Asks whether some channel could be used, not whether one is switched on. With SMS disabled and
 * the other two unavailable this is true, though isChannelEnabled is false for all three.
 * isPossibleToEnable relies on that difference.
 */
export const hasChannel = (type: AutomatedMessageType) =>
  Object.values(CHANNELS).some((channel) => channel.availability(type) !== CHANNEL_AVAILABILITY.UNAVAILABLE);
