/*
 * Defines the values that the client form edits and converts them in both directions. Blank or
 * stored values fill the form, and toAttributes turns the edited ones into what a save sends.
 * Changes are found by converting the old and the new values in the same way and comparing the
 * results, so differences in spacing or number format don't count. The form mostly holds text,
 * while attributes use null for what is empty.
 */
import { customerV2Selectors } from '#src/clients/shared/customerV2Selectors.ts';
import {
  type AddressDetails,
  type Channels,
  type ClientTexts,
  type CustomerAttributes,
  eachClientText,
  type EmergencyContactDetails,
  type Gender,
  type Pronouns,
} from '#src/clients/wire.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { changedFields, trackChanges } from '#src/core/values/changedFields.ts';
import { wholeNumber } from '#src/localisation/phones/phoneNumberHelper.ts';
import { parseClientSearchText } from './clientFormRules.ts';

export interface ClientFormValues extends ClientTexts {
  /** Null removes the photo; a photo without an id is the stored one, which stays. */
  photo: { id?: string; url: string } | null;
  firstName: string;
  lastName: string;
  email: string;
  contactNumber: string;
  additionalContactNumber: string;
  /**
   * The parts of the birthday are separate texts because each can be empty while the form is being
   * filled in.
   */
  birthdayDay: string;
  birthdayMonth: string;
  birthdayYear: string;
  gender: Gender | '';
  pronouns: Pronouns | '';
  /**
   * The id of the source, not its name.
   */
  referralSourceId: string;
  referredByCustomer: { id: string; name: string } | null;
  /** The rewards chosen for the referral. By default both clients get everything that the program offers. */
  refereeRewardTemplateId?: string | null;
  /**
   * Undefined stands for the default of all rewards, an empty list for none.
   */
  referrerRewardTemplateIds?: string[];
  languageCode: string;
  tagIds: readonly string[];
  addresses: AddressDetails[];
  emergencyContacts: EmergencyContactDetails[];
  notifications: Channels;
  marketingConsent: Channels;
}

/**
 * The rewards go back to undefined and not to null, because null means that the reward was
 * declined. The next referral then starts from the defaults again.
 */
export const NO_REFERRAL = {
  referredByCustomer: null,
  refereeRewardTemplateId: undefined,
  referrerRewardTemplateIds: undefined,
};

/**
 * Copies of this object are shallow, so new clients share its lists and channel objects. Replace
 * those when a value changes; don't modify them in place.
 */
const EMPTY: ClientFormValues = {
  photo: null,
  firstName: '',
  lastName: '',
  email: '',
  contactNumber: '',
  additionalContactNumber: '',
  birthdayDay: '',
  birthdayMonth: '',
  birthdayYear: '',
  gender: '',
  pronouns: '',
  referralSourceId: '',
  ...NO_REFERRAL,
  languageCode: '',
  ...eachClientText(() => ''),
  tagIds: [],
  addresses: [],
  emergencyContacts: [],
  notifications: { email: true, sms: true, whatsapp: true },
  // Nobody has given consent until they say so.
  marketingConsent: { email: false, sms: false, whatsapp: false },
};

export function newClientValues(searchText: string, callingCode: string): ClientFormValues {
  // The parser returns a phone, an email or names. The phone is taken out because the form calls
  // it contactNumber; the rest already has the form's names and overrides the blanks.
  const { phone = '', ...typed } = parseClientSearchText(searchText, callingCode);
  return { ...EMPTY, ...typed, contactNumber: phone };
}

/**
 * Addresses and emergency contacts are edited and sent as whole lists, without the ids of their
 * stored rows.
 */
const withoutId = <Row extends { id: string }>({ id: _id, ...details }: Row) => details;

/** The form's values for a client whose record has loaded. */
export function storedClientValues(state: StoreState, id: string): ClientFormValues {
  // The caller must make sure that the record has loaded, since the next lines read from it
  // directly.
  const client = customerV2Selectors.getCustomerV2(state, id)!;
  // The record holds only the referrer's id, and the form needs the name too. If no such record is
  // found, the field is empty in the stored and in the edited values alike, so that alone isn't
  // sent as a change.
  const referrer = customerV2Selectors.getCustomerV2(state, client.referredByCustomer);
  const { firstName, lastName, tagIds, notifications, marketingConsent } = client;
  return {
    firstName,
    lastName,
    ...eachClientText((name) => client[name]),
    tagIds,
    notifications,
    marketingConsent,
    photo: client.avatarUrl ? { url: client.avatarUrl } : null,
    email: client.email ?? '',
    contactNumber: client.contactNumber ?? '',
    additionalContactNumber: client.additionalContactNumber ?? '',
    birthdayDay: String(client.birthdayDay ?? ''),
    birthdayMonth: String(client.birthdayMonth ?? ''),
    birthdayYear: String(client.birthdayYear ?? ''),
    gender: client.gender ?? '',
    pronouns: client.pronouns ?? '',
    referralSourceId: client.referralSource ?? '',
    referredByCustomer: referrer && { id: referrer.id, name: referrer.name },
    languageCode: client.languageCode ?? '',
    addresses: customerV2Selectors.getCustomerAddresses(state, id).map(withoutId),
    emergencyContacts: customerV2Selectors.getCustomerEmergencyContacts(state, id).map(withoutId),
  };
}

/**
 * Old and new values both pass through here before they are compared, so any conversion has to
 * give the same result for values that mean the same. It only reads the form's values and builds a
 * new object.
 */
export function toAttributes(values: ClientFormValues): CustomerAttributes {
  const {
    photo,
    birthdayDay,
    birthdayMonth,
    birthdayYear,
    tagIds,
    addresses,
    notifications,
    marketingConsent,
  } = values;
  // A birthday needs a day and a month; the year may be missing. Day 4 and month 7 give { day: 4,
  // month: 7, year: null }, while a year alone gives null.
  const hasBirthday = birthdayDay && birthdayMonth;
  // photoId has three outcomes: null for a removed photo, undefined for a stored one that has no
  // id here, and the id of a newly uploaded one. The reward fields are passed on as they are, to
  // keep null and undefined apart. An emergency contact without a whole number gets an empty text,
  // where the client's own numbers become null.
  return {
    firstName: values.firstName.trim(),
    lastName: values.lastName.trim(),
    email: values.email.trim() || null,
    contactNumber: wholeNumber(values.contactNumber),
    additionalContactNumber: wholeNumber(values.additionalContactNumber),
    birthday: hasBirthday
      ? { day: Number(birthdayDay), month: Number(birthdayMonth), year: Number(birthdayYear) || null }
      : null,
    gender: values.gender || null,
    pronouns: values.pronouns || null,
    ...eachClientText((name) => values[name].trim()),
    languageCode: values.languageCode || null,
    photoId: photo && photo.id,
    referralSourceId: values.referralSourceId || null,
    referredByCustomerId: values.referredByCustomer?.id ?? null,
    refereeRewardTemplateId: values.refereeRewardTemplateId,
    referrerRewardTemplateIds: values.referrerRewardTemplateIds,
    emergencyContacts: values.emergencyContacts.map((contact) => ({
      ...contact,
      contactNumber: wholeNumber(contact.contactNumber) ?? '',
    })),
    tagIds,
    addresses,
    notifications,
    marketingConsent,
  };
}

/** Sends only changed values: people may not send details that are hidden from them. */
export const changesOver = (stored: ClientFormValues, values: ClientFormValues) =>
  changedFields(toAttributes(stored), toAttributes(values));

/** The same for a client who was created by a request without an answer. */
export function trackAttributes(before: ClientFormValues) {
  // The starting values are converted once, here. The returned function converts the newer values
  // in the same way, so callers pass form values and get back only attributes that differ.
  const changesOf = trackChanges(toAttributes(before));
  return (after: ClientFormValues) => changesOf(toAttributes(after));
}
