/*
 * Supplies the choices and wording for payment policies: how late a client may cancel, when an
 * unconfirmed appointment is canceled automatically, and how a booking is protected. Cancellation
 * windows are counted in minutes and automatic deadlines in hours, and both get their wording from
 * the same hour formatter. Texts are kept as functions or getters, so the constants are built once
 * at import while each translation is looked up when it is read.
 */
import { AUTO_CANCELLATION_HOURS, CANCELLATION_WINDOW } from '#src/appointments/wire.ts';
import { CardAddIcon } from '#src/design-icons/CardAddIcon.tsx';
import { CoinIcon } from '#src/design-icons/CoinIcon.tsx';
import { ProhibitIcon } from '#src/design-icons/ProhibitIcon.tsx';
import { __, n__ } from '#src/payment-processing/texts.ts';

/**
 * The unit is the minute, so a day is 1440.
 */
const HOUR = 60;
const DAY = 24 * HOUR;

export const describeHours = (hours: number) => n__('%{count} hour', '%{count} hours', hours);

/** In the largest unit without a remainder. Salons say "24 hours" and "48 hours", and count days from three on. */
export function describeWindow(minutes: number): string {
  // The comparison is strict: 2880 minutes fall through and read "48 hours", while 4320 give "3
  // days". A remainder also falls through, so 4380 minutes become "73 hours".
  if (minutes > 2 * DAY && minutes % DAY === 0) return n__('%{count} day', '%{count} days', minutes / DAY);
  return minutes % HOUR === 0
    ? describeHours(minutes / HOUR)
    : n__('%{count} minute', '%{count} minutes', minutes);
}

/**
 * Label and description are getters, so the text is translated at each read. Spreading or copying
 * an option calls them and freezes the text of that moment.
 */
const option = <Value>(value: Value, label: () => string, description?: () => string) => ({
  value,
  get label() {
    return label();
  },
  get description() {
    return description?.();
  },
});

/**
 * The first two entries are single options, but `ORDINARY` is a list, so a caller has to flatten
 * it for one menu. Its values are minutes from 30 to 10080, the last of which reads "7 days".
 */
export const CANCELLATION_WINDOW_OPTIONS = {
  NON_REFUNDABLE: option(
    CANCELLATION_WINDOW.NON_REFUNDABLE,
    () => __('Non-refundable'),
    () =>
      __(
        'Clients who attempt to cancel their appointments online will not be refunded. Clients will not be able to reschedule online.',
      ),
  ),
  NO_ONLINE_RESCHEDULING: option(CANCELLATION_WINDOW.NO_ONLINE_RESCHEDULING, () =>
    __('Clients cannot reschedule online'),
  ),
  ORDINARY: [30, ...[1, 2, 3, 6, 12, 24, 48, 72, 168].map((hours) => hours * HOUR)].map((minutes) =>
    option(minutes, () => __('Up to %{time} before the appointment', { time: describeWindow(minutes) })),
  ),
};

export const AUTO_CANCELLATION_DEADLINE_OPTIONS = AUTO_CANCELLATION_HOURS.map((hours) =>
  option(hours, () => describeHours(hours)),
);

/**
 * Both lists of variants share this one object.
 */
const BEFORE_START = option('BEFORE_APPOINTMENT_START_DATETIME', () => __('Before appointment start time'));

export const AUTO_CANCELLATION_DEADLINE_VARIANTS = [
  option('AFTER_APPOINTMENT_CREATED_DATETIME', () => __('After booking appointment')),
  BEFORE_START,
];

/**
 * The stored value is the same in both cases and only its label changes. Editing builds a new
 * array on each call, so its identity can't serve as a stable dependency.
 */
export const getAutoCancellationDeadlineVariants = (isEditingAppointment: boolean) =>
  isEditingAppointment
    ? [option('AFTER_APPOINTMENT_CREATED_DATETIME', () => __('After updating appointment')), BEFORE_START]
    : AUTO_CANCELLATION_DEADLINE_VARIANTS;

/**
 * `useAutoCancellationTexts` picks the entry: the strategy `DEPOSIT` takes the first, any other
 * strategy the second. It then chooses between the two descriptions by the receptionist's status.
 */
export const AUTO_CANCELLATION_TEXTS = {
  deposit: {
    title: () => __('Automatically cancel appointments for clients that did not pay a deposit'),
    description: () =>
      __(
        'Appointments booked by team members in-store will be automatically canceled if clients don’t pay their deposit within the set time frame',
      ),
    descriptionWithReceptionist: () =>
      __(
        'Appointments booked by team members in-store or by DI Vezavoriz will be automatically canceled if clients do not pay their deposit within the set time frame',
      ),
  },
  'card-confirmation': {
    title: () => __('Automatically cancel unconfirmed appointments'),
    description: () =>
      __(
        'Appointments booked by team members will be automatically canceled if clients don’t add their card details within the set time frame',
      ),
    descriptionWithReceptionist: () =>
      __(
        'Appointments booked by team members or by DI Vezavoriz will be automatically canceled if clients do not add their card details within the set time frame',
      ),
  },
};

export const PROTECTION_STRATEGY_TITLES = {
  NO_PROTECTION: () => __('No payment policy'),
  DEPOSIT: () => __('Require deposit'),
  CARD_CONFIRMATION: () => __('Confirm with card'),
};

export const PROTECTION_STRATEGY_DESCRIPTIONS = {
  NO_PROTECTION: () => __('No deposit required to confirm this appointment'),
  DEPOSIT: () => __('Client is required to pay a deposit to confirm this appointment'),
  CARD_CONFIRMATION: () =>
    __(
      'Client must add a card to confirm this appointment. This allows you to charge cancellation and no-show fees.',
    ),
};

/**
 * Uses the same keys as the titles and descriptions above, so a new strategy needs an entry in all
 * three.
 */
export const PROTECTION_STRATEGY_ICONS = {
  NO_PROTECTION: ProhibitIcon,
  DEPOSIT: CoinIcon,
  CARD_CONFIRMATION: CardAddIcon,
};
