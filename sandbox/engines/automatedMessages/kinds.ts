import type { ClientWords } from '#sandbox/engines/messages/clientWords.ts';
import {
  type ClientNotificationType,
  DAYS_AFTER_FIRST_APPOINTMENT,
  DAYS_BEFORE_BIRTHDAY,
  INACTIVITY_PERIOD,
  REMINDER_OFFSET,
  SENDING_FREQUENCY,
  type TriggerSettings,
  WEEKS_SINCE_LAST_APPOINTMENT,
} from '#src/communication/wire.ts';

export interface Wording {
  subject: string;
  /** The picture at the top of the mail, until the business chooses another. Short mails have none. */
  icon?: string;
  /**
   * The text after the greeting with the client's first name. `$1` is what the message is about, such as a time. Its
   * translations are in `words.ts` of the notification types.
   */
  tell: string;
}

/** Everything that the system has to know of a kind of message before it may send it. */
interface Kind extends Wording {
  /** It promotes something, so it only goes to clients who have agreed to marketing. */
  isMarketing: boolean;
  /** The feature that it is about, without which it is never sent. */
  isAbout: null | 'cardPayments' | 'status' | 'pointsStatus' | 'tiersStatus' | 'referralsStatus';
  /** Whether businesses send it until they decide otherwise. */
  isOnAtFirst: boolean;
  /** When it is sent, until the business changes it. Nothing: as soon as what it reports has happened. */
  trigger: TriggerSettings;
  /** What `$1` stands for in previews, if it isn't a time or a number of visits. */
  sample?: (words: ClientWords) => string[];
}

const AT_ONCE = { isMarketing: false, isAbout: null, trigger: {} };
const MARKETING = { isMarketing: true, isAbout: null, isOnAtFirst: false };

const reminder = (reminderOffsetInSeconds: string, isOnAtFirst = false): Kind => ({
  isMarketing: false,
  isAbout: null,
  isOnAtFirst,
  trigger: { reminderOffsetInSeconds },
  subject: 'Your appointment is coming up',
  icon: 'clock',
  tell: 'we look forward to seeing you on $1.',
});

const milestone = (numberOfAppointments: string): Kind => ({
  ...MARKETING,
  trigger: { numberOfAppointments },
  subject: 'Something to celebrate',
  icon: 'star',
  tell: 'you’ve now visited us $1 times. Thank you for coming back.',
});

const MONTHLY: TriggerSettings = {
  sendingFrequency: SENDING_FREQUENCY.MONTHLY,
  stopSendingAfterInactivityPeriod: INACTIVITY_PERIOD.MONTHS_3,
};

export const KINDS: Record<ClientNotificationType, Kind> = {
  CONFIRMATION: {
    ...AT_ONCE,
    isOnAtFirst: true,
    subject: 'Your appointment is booked',
    tell: 'we’ll see you on $1.',
  },
  RESCHEDULE: {
    ...AT_ONCE,
    isOnAtFirst: true,
    subject: 'Your appointment has been moved',
    tell: 'your appointment is now on $1.',
  },
  CANCELLATION: {
    ...AT_ONCE,
    isOnAtFirst: true,
    subject: 'Your appointment has been canceled',
    tell: 'your appointment on $1 has been canceled.',
  },
  NO_SHOW: { ...AT_ONCE, isOnAtFirst: true, subject: 'We missed you', tell: 'we missed you on $1.' },
  REMINDER_1: reminder(REMINDER_OFFSET.HOURS_24, true),
  REMINDER_2: reminder(REMINDER_OFFSET.DAYS_3),
  REMINDER_3: reminder(REMINDER_OFFSET.HOURS_1),
  REMINDER_TO_REBOOK: {
    ...MARKETING,
    // Each service has a time of its own.
    trigger: {},
    subject: 'Time for your next visit?',
    icon: 'dryer',
    tell: 'it’s been $1 since your last $2. We’d love to see you again.',
  },
  BIRTHDAY: {
    ...MARKETING,
    trigger: { daysBeforeBirthday: DAYS_BEFORE_BIRTHDAY.DAYS_0 },
    subject: 'Happy birthday!',
    icon: 'cake',
    tell: 'we wish you a wonderful day. Treat yourself to a visit.',
  },
  LAPSED_CLIENTS: {
    ...MARKETING,
    trigger: { weeksSinceLastAppointment: WEEKS_SINCE_LAST_APPOINTMENT.WEEKS_12 },
    subject: 'We miss you',
    tell: 'we haven’t seen you for a while. Come back and let us look after you.',
  },
  LOYAL_CLIENTS: {
    ...MARKETING,
    trigger: { numberOfAppointments: '5' },
    subject: 'Thank you for your loyalty',
    tell: 'you’re one of our most loyal clients. Thank you for visiting us so often.',
  },
  WELCOME_NEW_CLIENTS: {
    ...MARKETING,
    trigger: {
      daysAfterFirstAppointment: DAYS_AFTER_FIRST_APPOINTMENT.DAYS_1,
      servicesInFirstAppointment: { all: true, packageIds: [], serviceIds: [] },
    },
    subject: 'It was great to meet you',
    icon: 'sun',
    tell: 'thank you for your first visit. We’d love to see you again.',
  },
  THANK_YOU: {
    ...AT_ONCE,
    isOnAtFirst: false,
    subject: 'Thank you for your visit',
    tell: 'thank you for your visit on $1. We hope to see you again soon.',
  },
  THANK_YOU_TIPPING: {
    ...AT_ONCE,
    // Tips after the visit are paid online.
    isAbout: 'cardPayments',
    isOnAtFirst: false,
    subject: 'Thank you for your visit',
    tell: 'thank you for your visit on $1. Would you like to leave a tip?',
  },
  MILESTONE_1: milestone('10'),
  MILESTONE_2: milestone('25'),
  MILESTONE_3: milestone('50'),
  MILESTONE_4: milestone('75'),
  MILESTONE_5: milestone('100'),
  LOYALTY_TIER_REACHED: {
    ...AT_ONCE,
    isAbout: 'tiersStatus',
    isOnAtFirst: false,
    subject: 'You’ve reached a new tier',
    tell: 'you’ve reached our $1 tier. Enjoy your rewards!',
    sample: () => ['Gold'],
  },
  LOYALTY_REFERRER_REWARDS_EARNED: {
    ...AT_ONCE,
    isAbout: 'referralsStatus',
    isOnAtFirst: false,
    subject: 'You’ve earned a reward',
    tell: 'thank you for recommending us. You’ve earned: $1.',
    sample: ({ say }) => [say('1 reward')],
  },
  LOYALTY_POINTS_SUMMARY: {
    ...MARKETING,
    isAbout: 'pointsStatus',
    trigger: MONTHLY,
    subject: 'Your points',
    icon: 'sparkle',
    tell: 'you have $1 to spend with us.',
    sample: ({ say }) => [say('$1 points', 250)],
  },
  LOYALTY_REWARDS_SUMMARY: {
    ...MARKETING,
    isAbout: 'status',
    trigger: MONTHLY,
    subject: 'Your rewards',
    icon: 'gift',
    tell: 'you have $1 waiting for your next visit.',
    sample: ({ say }) => [say('$1 rewards', 2)],
  },
  WAITLIST_JOINED: {
    ...AT_ONCE,
    isOnAtFirst: false,
    subject: 'You’re on the waitlist',
    tell: 'you’re on our waitlist for $1. We’ll message you as soon as a time opens up.',
  },
  WAITLIST_TIMESLOT_AVAILABLE: {
    ...AT_ONCE,
    isOnAtFirst: false,
    subject: 'A time has opened up',
    tell: 'a time has opened up on $1.',
  },
};

export const isMarketing = (type: ClientNotificationType) => KINDS[type].isMarketing;
