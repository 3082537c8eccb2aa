// What automated messages say, and how each mail begins until the business writes its own.
import type { ClientWords, Telling } from '#sandbox/engines/messages/clientWords.ts';
import { senderOf } from '#sandbox/engines/messages/sender.ts';
import { keyOfWords } from '#sandbox/engines/messages/words.ts';
import type { WrittenMail } from '#sandbox/model/automatedMessages.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { type ClientNotificationType, hasShortMail, type TriggerSettings } from '#src/communication/wire.ts';
import { isMarketing, KINDS, type Wording } from './kinds.ts';
import { settingsOf, triggerOf } from './settings.ts';

/** The subject if a visit keeps its time, but somebody or somewhere else awaits the client. */
export const CHANGED = 'Your appointment has changed';

const EARLY_GREETING: Wording = {
  subject: 'Your birthday is coming up',
  icon: 'cake',
  tell: 'your birthday is almost here. Treat yourself to a visit.',
};

/** The text as a client with an appointment at that time would get it. */
export function tellSample(
  type: ClientNotificationType,
  trigger: TriggerSettings,
  time: Temporal.PlainDateTime,
  service: string,
): Telling {
  return (words) => {
    const about = KINDS[type].sample?.(words) ?? [trigger.numberOfAppointments ?? words.start(time)];
    const values = type === 'REMINDER_TO_REBOOK' ? [words.span(4, 'week'), service] : about;
    return words.say(wordingFor(type, trigger).tell, ...values);
  };
}

const wordingFor = (type: ClientNotificationType, { daysBeforeBirthday }: TriggerSettings): Wording =>
  type === 'BIRTHDAY' && daysBeforeBirthday !== '0' ? EARLY_GREETING : KINDS[type];

export const wordingOf = (tables: Tables, businessId: string, type: ClientNotificationType) =>
  wordingFor(type, triggerOf(tables, businessId, type));

export const telling =
  (type: ClientNotificationType, ...about: (string | number)[]): Telling =>
  ({ say }) =>
    // Czech hours end in a full stop: "10:00 dop."
    say(KINDS[type].tell, ...about).replace('..', '.');

/** Another subject and headline, unless the business has written its own. */
export function withSubject(mail: WrittenMail, usual: readonly string[], subject: string): WrittenMail {
  const follow = (words: string) => (usual.includes(keyOfWords(words)) ? subject : words);
  return { ...mail, emailSubject: follow(mail.emailSubject), headline: follow(mail.headline) };
}

/** A birthday mail without text by the business matches its day: before the birthday it doesn't congratulate yet. */
export const inTime = (
  mail: WrittenMail,
  type: ClientNotificationType,
  trigger: TriggerSettings,
): WrittenMail =>
  type === 'BIRTHDAY'
    ? withSubject(mail, [KINDS.BIRTHDAY.subject, EARLY_GREETING.subject], wordingFor(type, trigger).subject)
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
export function mailOf(tables: Tables, businessId: string, type: ClientNotificationType): WrittenMail {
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
