/*
 * Turns the stored trigger values of a message, such as its advance notice or frequency, into
 * text. There are two kinds of wording: short labels for the options of a form, reached through
 * TRIGGER_WORDS, and full sentences for the descriptions in messageTypes. Values with a fixed set
 * of choices are looked up in tables, while plain counts go through n__ for the right plural.
 * Values arrive as strings throughout.
 */
import { __, n__, p__ } from '#src/communication/texts.ts';
import {
  type ClientNotificationType,
  DAYS_BEFORE_BIRTHDAY,
  REMINDER_OFFSET,
  SENDING_FREQUENCY,
  TRIGGER_OPTIONS,
  type TriggerField,
} from '#src/communication/wire.ts';

/**
 * The label may depend on the type of message, the option only on the stored value.
 */
interface FieldWords {
  label: (type: ClientNotificationType) => string;
  option: (value: string) => string;
}

/**
 * Keyed by string and not by the known offsets, so a value read from a stored message can be
 * looked up directly; one without an entry gives undefined, which the callers turn into an empty
 * text.
 */
const OFFSETS: Record<string, () => string> = {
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
const BIRTHDAYS: Record<string, () => string> = {
  [DAYS_BEFORE_BIRTHDAY.DAYS_0]: () => __('On their birthday'),
  [DAYS_BEFORE_BIRTHDAY.DAYS_3]: () => __('3 days before their birthday'),
  [DAYS_BEFORE_BIRTHDAY.WEEK_1]: () => __('1 week before their birthday'),
  [DAYS_BEFORE_BIRTHDAY.WEEK_2]: () => __('2 weeks before their birthday'),
};
const FREQUENCIES: Record<string, () => string> = {
  [SENDING_FREQUENCY.WEEKLY]: () => p__('`Send to clients` select option label', 'Weekly'),
  [SENDING_FREQUENCY.MONTHLY]: () => p__('`Send to clients` select option label', 'Monthly'),
  [SENDING_FREQUENCY.QUARTERLY]: () => p__('`Send to clients` select option label', 'Quarterly'),
};

/**
 * Whole sentences, separate from the option labels above, because the two differ in more than a
 * prefix: DAYS_0 is “On their birthday” as an option and “Goes out on each client’s birthday.”
 * here. A new choice needs an entry in both tables.
 */
const BIRTHDAY_SENTENCES: Record<string, () => string> = {
  [DAYS_BEFORE_BIRTHDAY.DAYS_0]: () => __('Goes out on each client’s birthday.'),
  [DAYS_BEFORE_BIRTHDAY.DAYS_3]: () => __('Goes out 3 days before each client’s birthday.'),
  [DAYS_BEFORE_BIRTHDAY.WEEK_1]: () => __('Goes out 1 week before each client’s birthday.'),
  [DAYS_BEFORE_BIRTHDAY.WEEK_2]: () => __('Goes out 2 weeks before each client’s birthday.'),
};
/**
 * The counterpart of FREQUENCIES; a new frequency has to be added to both.
 */
const FREQUENCY_SENTENCES: Record<string, () => string> = {
  [SENDING_FREQUENCY.WEEKLY]: () => __('Goes out every week.'),
  [SENDING_FREQUENCY.MONTHLY]: () => __('Goes out every month.'),
  [SENDING_FREQUENCY.QUARTERLY]: () => __('Goes out every three months.'),
};

/**
 * A value without an entry, such as the empty default that messageTypes passes for a missing one,
 * gives an empty description instead of an error.
 */
export const birthdaySentence = (value: string) => BIRTHDAY_SENTENCES[value]?.() ?? '';
export const frequencySentence = (value: string) => FREQUENCY_SENTENCES[value]?.() ?? '';

/**
 * Shared by the fields whose options complete the phrase, such as “3 days later” or “Weekly”.
 */
const sendToClients = () => __('Send to clients');

/** What can be chosen of when a message goes out. */
export const TRIGGER_WORDS: Record<TriggerField, FieldWords> = {
  reminderOffsetInSeconds: {
    label: () => __('Reminder advance notice '),
    option: (value) => OFFSETS[value]?.() ?? '',
  },
  daysBeforeBirthday: { label: sendToClients, option: (value) => BIRTHDAYS[value]?.() ?? '' },
  sendingFrequency: { label: sendToClients, option: (value) => FREQUENCIES[value]?.() ?? '' },
  stopSendingAfterInactivityPeriod: {
    // The only label here that looks at the type. Any type other than the points summary gets the
    // wording about rewards.
    label: (type) =>
      type === 'LOYALTY_POINTS_SUMMARY'
        ? __('Only send when client has earned points in the last')
        : __('Only send when client has earned rewards in the last'),
    option: (value) => n__('%{count} month', '%{count} months', Number(value)),
  },
  daysAfterFirstAppointment: {
    label: sendToClients,
    option: (value) => n__('%{count} day later', '%{count} days later', Number(value)),
  },
  weeksSinceLastAppointment: {
    label: () => __('Time since their last visit'),
    option: (value) => n__('%{count} week', '%{count} weeks', Number(value)),
  },
  numberOfAppointments: {
    label: () => __('Number of appointments'),
    // The value is passed twice: as a number it selects the singular or plural form, and as the
    // stored string it fills the placeholder. '5' gives “5 appointments”.
    option: (value) =>
      n__('%{numberOfAppointments} appointment', '%{numberOfAppointments} appointments', Number(value), {
        numberOfAppointments: value,
      }),
  },
};

/**
 * The order comes from TRIGGER_OPTIONS, not from the table above.
 */
export const TRIGGER_FIELDS = Object.keys(TRIGGER_OPTIONS) as TriggerField[];

export const labelOf = (field: TriggerField, value: string) => TRIGGER_WORDS[field].option(value);
