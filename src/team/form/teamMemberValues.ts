/*
 * Holds the values of the team member form and translates them in both directions. A form starts
 * from `newTeamMember` or `storedTeamMember`, is checked by `validateTeamMember` and leaves
 * through `toAttributes`. The form keeps missing texts as empty strings, while the server gets
 * null for a missing date, birthday or role. Wages and the merchant agreement have their own
 * converters, which are called from here.
 */
import type { BirthdayValues } from '#src/clients/shared/BirthdayFields.tsx';
import type { AddressDetails, EmergencyContactDetails } from '#src/clients/wire.ts';
import type { Employee } from '#src/core/entities/Employee.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { wholeNumber } from '#src/localisation/phones/phoneNumberHelper.ts';
import { __ } from '#src/team/texts.ts';
import type { EmploymentType, TeamMemberAttributes, TeamMemberDetails } from '#src/team/wire.ts';
import {
  merchantAgreementErrors,
  type MerchantAgreementValues,
  toMerchantAgreementTerms,
  toMerchantAgreementValues,
} from './merchantAgreementValues.ts';
import {
  toWagesAndTimesheets,
  toWagesAndTimesheetsValues,
  type WagesAndTimesheetsValues,
} from './wageValues.ts';

/**
 * Names matter beyond the form: `toAttributes` passes on each field that it doesn't take out under
 * the same name, so a new field here is also sent to the server.
 */
export interface TeamMemberValues extends BirthdayValues {
  /** Null removes the photo; a photo without an id is the stored one, which stays. */
  photo: { id?: string; url: string } | null;
  /**
   * Required, with at most 50 characters. Names, email and title are trimmed on the way to the
   * server, not while typing.
   */
  firstName: string;
  lastName: string;
  email: string;
  /**
   * Optional, like the additional number. Both are sent as `wholeNumber` gives them, or as an
   * empty text if it gives nothing.
   */
  mobileNumber: string;
  additionalMobileNumber: string;
  title: string;
  appointmentColor: string;
  employmentType: EmploymentType;
  employmentStartDate: string;
  /**
   * Compared with the first day as text, which follows the calendar only for year-first dates:
   * "2024-03-09" comes before "2024-03-15" and is refused. Without a first day, any last day
   * passes.
   */
  employmentEndDate: string;
  teamMemberNumber: string;
  notes: string;
  /**
   * Validation gives one error object per address, at the same index, even if nothing is wrong
   * with it. Only the street is required.
   */
  addresses: readonly AddressDetails[];
  emergencyContacts: readonly EmergencyContactDetails[];
  providesServices: boolean;
  /** The replacement at each location, if the person stops taking bookings. */
  replacements: Readonly<Record<string, string>>;
  /** Empty is no access. A new person begins with the business's usual role, which the server knows. */
  roleId: string | undefined;
  serviceIds: readonly string[];
  /**
   * May be empty if the person doesn't provide services, or if the caller of the validation
   * doesn't ask for a location.
   */
  locationIds: readonly string[];
  wagesAndTimesheets: WagesAndTimesheetsValues;
  merchantAgreement: MerchantAgreementValues;
}

/**
 * Shared by all new forms: `newTeamMember` copies only the top level, so the nested lists and
 * objects must not be changed in place.
 */
const BLANK: TeamMemberValues = {
  photo: null,
  firstName: '',
  lastName: '',
  email: '',
  mobileNumber: '',
  additionalMobileNumber: '',
  title: '',
  appointmentColor: 'BLUE',
  birthdayDay: '',
  birthdayMonth: '',
  birthdayYear: '',
  employmentType: 'employee',
  employmentStartDate: '',
  employmentEndDate: '',
  teamMemberNumber: '',
  notes: '',
  addresses: [],
  emergencyContacts: [],
  providesServices: true,
  replacements: {},
  roleId: undefined,
  serviceIds: [],
  locationIds: [],
  wagesAndTimesheets: toWagesAndTimesheetsValues(),
  merchantAgreement: toMerchantAgreementValues(),
};

/**
 * Known values win over the blank ones. A key that is present with undefined also replaces its
 * default.
 */
export const newTeamMember = (known: Partial<TeamMemberValues>): TeamMemberValues => ({ ...BLANK, ...known });

/**
 * Has to mirror `toAttributes`, since saving compares the attributes of the stored and the current
 * values: a field that doesn't survive the round trip would count as changed. `replacements`
 * starts empty because it belongs to the next save, not to the record.
 */
export const storedTeamMember = (person: Employee & TeamMemberDetails): TeamMemberValues => ({
  photo: person.avatar?.mediumUrl ? { url: person.avatar.mediumUrl } : null,
  firstName: person.firstName,
  lastName: person.lastName,
  email: person.email ?? '',
  mobileNumber: person.mobileNumber ?? '',
  additionalMobileNumber: person.additionalMobileNumber,
  title: person.title ?? '',
  appointmentColor: person.appointmentColor,
  birthdayDay: String(person.birthday?.day ?? ''),
  birthdayMonth: String(person.birthday?.month ?? ''),
  birthdayYear: String(person.birthday?.year ?? ''),
  employmentType: person.employmentType,
  employmentStartDate: person.employmentStartDate ?? '',
  employmentEndDate: person.employmentEndDate ?? '',
  teamMemberNumber: person.teamMemberNumber,
  notes: person.notes,
  addresses: person.addresses,
  emergencyContacts: person.emergencyContacts,
  providesServices: person.providesServices,
  replacements: {},
  roleId: person.roleId ?? '',
  serviceIds: person.services,
  locationIds: person.locations,
  wagesAndTimesheets: toWagesAndTimesheetsValues(person.wagesAndTimesheets),
  merchantAgreement: toMerchantAgreementValues(person.merchantAgreement),
});

/**
 * The confirmation isn't a form value; whoever sends the attributes adds it.
 */
export type SavedAttributes = Omit<TeamMemberAttributes, 'isConfirmed'>;

export function toAttributes(values: TeamMemberValues): Partial<SavedAttributes> {
  // Takes out the fields that the server knows by another name or shape, so that they don't slip
  // in through `same`.
  const { photo, birthdayDay, birthdayMonth, birthdayYear, roleId, ...same } = values;
  // The converted fields come after `same` in order to replace the raw ones. A photo of null gives
  // null, a stored one without an id gives undefined, which JSON leaves out, and a new one gives
  // its id. Day "5" and month "3" without a year become 5, 3 and null; without a day or a month,
  // the whole birthday is null. An undefined role stays undefined, unlike an empty one.
  return {
    ...same,
    firstName: values.firstName.trim(),
    lastName: values.lastName.trim(),
    email: values.email.trim(),
    title: values.title.trim(),
    mobileNumber: wholeNumber(values.mobileNumber) ?? '',
    additionalMobileNumber: wholeNumber(values.additionalMobileNumber) ?? '',
    photoId: photo && photo.id,
    birthday:
      birthdayDay && birthdayMonth
        ? { day: Number(birthdayDay), month: Number(birthdayMonth), year: Number(birthdayYear) || null }
        : null,
    employmentStartDate: values.employmentStartDate || null,
    employmentEndDate: values.employmentEndDate || null,
    emergencyContacts: values.emergencyContacts.map((contact) => ({
      ...contact,
      contactNumber: wholeNumber(contact.contactNumber) ?? '',
    })),
    roleId: roleId === '' ? null : roleId,
    wagesAndTimesheets: toWagesAndTimesheets(values.wagesAndTimesheets),
    merchantAgreement: toMerchantAgreementTerms(values.merchantAgreement),
  };
}

const required = (label: string) => formValidators.isNotEmpty(label);
/**
 * For optional numbers: a text in which `wholeNumber` finds nothing counts as no number and gives
 * no error.
 */
const numberError = (text: string) =>
  wholeNumber(text) ? formValidators.requiredPhoneNumber('')(text) : undefined;

/**
 * Only hourly pay that is switched on needs a rate. "0.00" and an empty text both become 0 and are
 * refused, as is a text that isn't a number; "12.50" passes.
 */
const wageErrors = (wages: WagesAndTimesheetsValues) =>
  wages.enabled && wages.compensationType === 'HOURLY' && !Number(wages.hourlyRate)
    ? { hourlyRate: __('Enter the hourly pay') }
    : undefined;

/**
 * What the caller knows about the person and the values alone can't tell.
 */
interface Expected {
  /** A person needs a location, unless they had none before. */
  location: boolean;
}

/** Validates all values, whichever section is shown. */
export const validateTeamMember = (values: TeamMemberValues, needs: Expected) => ({
  firstName: required(__('First name'))(values.firstName) ?? formValidators.maxLength(50)(values.firstName),
  lastName: formValidators.maxLength(50)(values.lastName),
  email: formValidators.email(values.email),
  mobileNumber: numberError(values.mobileNumber),
  additionalMobileNumber: numberError(values.additionalMobileNumber),
  title: formValidators.maxLength(60)(values.title),
  notes: formValidators.maxLength(1000)(values.notes),
  employmentEndDate:
    values.employmentEndDate && values.employmentEndDate < values.employmentStartDate
      ? __('The last day can’t be before the first day')
      : undefined,
  addresses: values.addresses.map(({ street }) => ({
    street: required(__('Street and number'))(street),
  })),
  emergencyContacts: values.emergencyContacts.map(({ fullName, contactNumber, email }) => ({
    fullName: required(__('Emergency contact name'))(fullName),
    contactNumber: formValidators.requiredPhoneNumber(__('Emergency contact phone number'))(contactNumber),
    email: formValidators.email(email),
  })),
  locationIds:
    needs.location && values.providesServices && !values.locationIds.length
      ? __('Choose at least one location')
      : undefined,
  wagesAndTimesheets: wageErrors(values.wagesAndTimesheets),
  merchantAgreement: merchantAgreementErrors(values.merchantAgreement, values.email),
});
