// Texts for a client's details.
import { __ } from '#src/clients/texts.ts';
import type { Channels } from '#src/clients/wire.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { Temporal } from '#src/core/dates/temporal.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import type { CustomerDetails, CustomerV2 } from './CustomerV2.ts';

/**
 * The labels are functions, so a text is looked up when it is shown and not once when the module
 * loads. Partial makes the compiler treat a gender without an entry as possibly undefined.
 */
export const GENDER_LABELS: Readonly<Partial<Record<string, () => string>>> = {
  male: () => __('Male'),
  female: () => __('Female'),
  no_share: () => __('Prefer not to say'),
  other: () => __('Non-binary'),
};

export const PRONOUN_LABELS: Readonly<Partial<Record<string, () => string>>> = {
  he_him: () => __('He/Him'),
  she_her: () => __('She/Her'),
  they_them: () => __('They/Them'),
  no_share: () => __('Prefer not to share'),
};

/**
 * A gender without an entry in the table gives undefined, so the caller must cope with a missing
 * label; pronounLabel gives a fallback text instead.
 */
export const genderLabel = (gender: string | null) => GENDER_LABELS[gender ?? '']?.();
export const pronounLabel = (pronouns: string | null) =>
  PRONOUN_LABELS[pronouns ?? '']?.() ?? __('Not specified');

export const clientName = ({ name }: Pick<CustomerDetails, 'name'>) => name || __('Unnamed client');

/** The email and phone number, or partly hidden versions if the person may not see them. */
export const shownContact = (client: CustomerDetails) => ({
  email: client.email ?? client.obfuscatedEmail,
  contactNumber: client.contactNumber ?? client.obfuscatedContactNumber,
});

/**
 * A channel that is off is dropped before the join, so no stray separator remains: with email and
 * whatsapp on and sms off, two names are joined by one comma(). With none on, the result is an
 * empty string.
 */
export const channelNames = ({ email, sms, whatsapp }: Channels) =>
  [email && __('Email'), sms && __('Text message'), whatsapp && 'WhatsApp'].filter(Boolean).join(comma());

/**
 * Stands in for an unknown birth year. It has to be a leap year: in a common year Temporal would
 * clamp 29 February to 28 February and the wrong day would be shown.
 */
export const LEAP_YEAR = 2000;

type Birthday = Partial<Pick<CustomerV2, 'birthdayDay' | 'birthdayMonth' | 'birthdayYear'>>;

/** With the name of the month. */
export function birthdayLabel({ birthdayDay: day, birthdayMonth: month, birthdayYear: year }: Birthday = {}) {
  if (!month || !Number.isInteger(month)) return undefined;
  const date = Temporal.PlainDate.from({ year: year ?? LEAP_YEAR, month, day: day ?? 1 });
  return formatDate(date, {
    format: year ? 'day-numeric-month-long-year-numeric' : 'day-numeric-month-long',
  });
}

export function formatBirthday({ birthdayDay: day, birthdayMonth: month, birthdayYear: year }: Birthday) {
  if (!day || !month || !Number.isInteger(month)) return undefined;
  const date = Temporal.PlainDate.from({ year: year || LEAP_YEAR, month, day }).toString();
  return formatDate(date, { format: year ? 'mediumDateFormat' : 'day-numeric-month-short' });
}

/**
 * Empty parts are dropped before joining, so a missing name leaves no double space or dangling
 * comma.
 */
const joinFilled = (separator: string, ...parts: (string | null | undefined)[]) =>
  parts.filter(Boolean).join(separator).trim();

type Part = string | null | undefined;

export const joinFullName = (first: Part, last: Part) => joinFilled(' ', first, last);
/**
 * The middle part is the first argument but lands in the middle: ('Lee', 'Ann', 'Ray') gives "Ann
 * {Lee} Ray". A missing middle part leaves no empty braces.
 */
export const joinWithBracedMiddle = (middle: Part, first: Part, last: Part) =>
  joinFilled(' ', first, middle && `{${middle}}`, last);
/**
 * Joined in two steps, as the separators differ: ('a', 'b', 'c') gives "a, b c", and without the
 * second part "a c".
 */
export const joinCommaThenBlank = (first: Part, second: Part, third: Part) =>
  joinFilled(' ', joinFilled(', ', first, second), third);
