// What automated messages say, and how each mail begins until the business writes its own.
import type { ClientWords, Telling } from '#sandbox/engines/messages/clientWords.ts';
import { senderOf } from '#sandbox/engines/messages/sender.ts';
import { keyOfWords } from '#sandbox/engines/messages/words.ts';
import type { WrittenMail } from '#sandbox/model/automatedMessages.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { type ClientNotificationType, hasShortMail, type TriggerSettings } from '#src/communication/wire.ts';
import { isMarketing, settingsOf, triggerOf } from './settings.ts';

interface Wording {
  subject: string;
  /** The picture at the top of the mail, until the business chooses another. */
  icon?: string;
  /**
   * The text after the greeting with the client's first name. `$1` is what the message is about, such as a time. Its
   * translations are in `words.ts` of the notification types.
   */
  tell: string;
}

const REMINDER: Wording = {
  subject: 'Your appointment is coming up',
  icon: 'clock',
  tell: 'we look forward to seeing you on $1.',
};

const MILESTONE: Wording = {
  subject: 'Something to celebrate',
  icon: 'star',
  tell: 'you’ve now visited us $1 times. Thank you for coming back.',
};

export const WORDINGS = {
  CONFIRMATION: {
    subject: 'Your appointment is booked',
    tell: 'we’ll see you on $1.',
  },
  RESCHEDULE: {
    subject: 'Your appointment has been moved',
    tell: 'your appointment is now on $1.',
  },
  CANCELLATION: {
    subject: 'Your appointment has been canceled',
    tell: 'your appointment on $1 has been canceled.',
  },
  NO_SHOW: { subject: 'We missed you', tell: 'we missed you on $1.' },
  REMINDER_1: REMINDER,
  REMINDER_2: REMINDER,
  REMINDER_3: REMINDER,
  REMINDER_TO_REBOOK: {
    subject: 'Time for your next visit?',
    icon: 'dryer',
    tell: 'it’s been $1 since your last $2. We’d love to see you again.',
  },
  BIRTHDAY: {
    subject: 'Happy birthday!',
    icon: 'cake',
    tell: 'we wish you a wonderful day. Treat yourself to a visit.',
  },
  LAPSED_CLIENTS: {
    subject: 'We miss you',
    tell: 'we haven’t seen you for a while. Come back and let us look after you.',
  },
  LOYAL_CLIENTS: {
    subject: 'Thank you for your loyalty',
    tell: 'you’re one of our most loyal clients. Thank you for visiting us so often.',
  },
  WELCOME_NEW_CLIENTS: {
    subject: 'It was great to meet you',
    icon: 'sun',
    tell: 'thank you for your first visit. We’d love to see you again.',
  },
  THANK_YOU: {
    subject: 'Thank you for your visit',
    tell: 'thank you for your visit on $1. We hope to see you again soon.',
  },
  THANK_YOU_TIPPING: {
    subject: 'Thank you for your visit',
    tell: 'thank you for your visit on $1. Would you like to leave a tip?',
  },
  MILESTONE_1: MILESTONE,
  MILESTONE_2: MILESTONE,
  MILESTONE_3: MILESTONE,
  MILESTONE_4: MILESTONE,
  MILESTONE_5: MILESTONE,
  LOYALTY_TIER_REACHED: {
    subject: 'You’ve reached a new tier',
    tell: 'you’ve reached our $1 tier. Enjoy your rewards!',
  },
  LOYALTY_REFERRER_REWARDS_EARNED: {
    subject: 'You’ve earned a reward',
    tell: 'thank you for recommending us. You’ve earned: $1.',
  },
  LOYALTY_POINTS_SUMMARY: {
    subject: 'Your points',
    icon: 'sparkle',
    tell: 'you have $1 to spend with us.',
  },
  LOYALTY_REWARDS_SUMMARY: {
    subject: 'Your rewards',
    icon: 'gift',
    tell: 'you have $1 waiting for your next visit.',
  },
  WAITLIST_JOINED: {
    subject: 'You’re on the waitlist',
    tell: 'you’re on our waitlist for $1. We’ll message you as soon as a time opens up.',
  },
  WAITLIST_TIMESLOT_AVAILABLE: {
    subject: 'A time has opened up',
    tell: 'a time has opened up on $1.',
  },
} satisfies Partial<Record<ClientNotificationType, Wording>>;

/** The subject if a visit keeps its time, but somebody or somewhere else awaits the client. */
export const CHANGED = 'Your appointment has changed';

const EARLY_GREETING: Wording = {
  subject: 'Your birthday is coming up',
  icon: 'cake',
  tell: 'your birthday is almost here. Treat yourself to a visit.',
};

/** Sample values for previews of messages that aren't about a time. */
const SAMPLES: Partial<Record<ClientNotificationType, (words: ClientWords) => string[]>> = {
  LOYALTY_TIER_REACHED: () => ['Gold'],
  LOYALTY_REFERRER_REWARDS_EARNED: ({ say }) => [say('1 reward')],
  LOYALTY_POINTS_SUMMARY: ({ say }) => [say('$1 points', 250)],
  LOYALTY_REWARDS_SUMMARY: ({ say }) => [say('$1 rewards', 2)],
};

/** The text as a client with an appointment at that time would get it. */
export function tellSample(
  type: SentType,
  trigger: TriggerSettings,
  time: Temporal.PlainDateTime,
  service: string,
): Telling {
  return (words) => {
    const about = SAMPLES[type]?.(words) ?? [trigger.numberOfAppointments ?? words.start(time)];
    const values = type === 'REMINDER_TO_REBOOK' ? [words.span(4, 'week'), service] : about;
    return words.say(wordingFor(type, trigger).tell, ...values);
  };
}

/** The kinds that are sent. */
export type SentType = keyof typeof WORDINGS;
export const isSent = (type: ClientNotificationType): type is SentType => type in WORDINGS;

const wordingFor = (type: SentType, { daysBeforeBirthday }: TriggerSettings): Wording =>
  type === 'BIRTHDAY' && daysBeforeBirthday !== '0' ? EARLY_GREETING : WORDINGS[type];

export const wordingOf = (tables: Tables, businessId: string, type: SentType) =>
  wordingFor(type, triggerOf(tables, businessId, type));

export const telling =
  (type: SentType, ...about: (string | number)[]): Telling =>
  ({ say }) =>
    // Czech hours end in a full stop: "10:00 dop."
    say(WORDINGS[type].tell, ...about).replace('..', '.');

/** Another subject and headline, unless the business has written its own. */
export function withSubject(mail: WrittenMail, usual: readonly string[], subject: string): WrittenMail {
  const follow = (words: string) => (usual.includes(keyOfWords(words)) ? subject : words);
  return { ...mail, emailSubject: follow(mail.emailSubject), headline: follow(mail.headline) };
}

/** A birthday mail without text by the business matches its day: before the birthday it doesn't congratulate yet. */
export const inTime = (mail: WrittenMail, type: SentType, trigger: TriggerSettings): WrittenMail =>
  type === 'BIRTHDAY'
    ? withSubject(
        mail,
        [WORDINGS.BIRTHDAY.subject, EARLY_GREETING.subject],
        wordingFor(type, trigger).subject,
      )
    : mail;

/** Translates what the business hasn't written itself. */
export const inLanguage = (mail: WrittenMail, { say }: ClientWords): WrittenMail => {
  const translated = (text: string) => say(keyOfWords(text));
  const { emailSubject, headline, buttonText } = mail;
  return {
    ...mail,
    emailSubject: translated(emailSubject),
    headline: translated(headline),
    buttonText: translated(buttonText),
  };
};

/** The mail as the business has written it, or the default. */
export function mailOf(tables: Tables, businessId: string, type: SentType): WrittenMail {
  const { subject, icon = 'heart' } = wordingOf(tables, businessId, type);
  const { emailContent } = settingsOf(tables, businessId, type);
  const first = senderOf(tables, businessId);
  if (emailContent) {
    const { senderName, replyTo } = emailContent;
    const from = { senderName: senderName || first.senderName, replyTo: replyTo || first.replyTo };
    return { ...inTime(emailContent, type, triggerOf(tables, businessId, type)), ...from };
  }
  return {
    ...first,
    emailSubject: subject,
    previewLine: '',
    headline: subject,
    body: '',
    headerImage: hasShortMail(type) ? null : { iconId: icon, imageId: null },
    buttonText: isMarketing(type) ? 'Book now' : '',
    dealTitle: '',
    dealSubtitle: '',
    displayPrices: false,
    importantInfo: '',
  };
}
