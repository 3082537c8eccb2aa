import { isPlatformIdentity } from '#src/accounts/auth-flow/externalIdentities.ts';
import { signUpStore } from '#src/accounts/auth-flow/signUpState.ts';
import { __ } from '#src/accounts/texts.ts';
import { Temporal } from '#src/core/dates/temporal.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { countriesByValue } from '#src/localisation/places/countries.ts';
import { findTimeZoneIn } from '#src/localisation/places/timeZoneOptions.ts';
import type { SignUpIdentity } from './SignUpWizard.tsx';

export const SIGN_UP_FIELDS = {
  FIRST_NAME: 'firstName',
  LAST_NAME: 'lastName',
  BUSINESS_TYPE: 'primaryBusinessTypeId',
  ONBOARDING_SMS_CONSENT: 'onboardingSmsConsent',
} as const;

export const EXCLUDED_COUNTRIES = 'UM AQ PN BV GS TF HM BY CU IR KP RU SD SY'.split(' ');

const DEFAULTS = {
  firstName: '',
  lastName: null as string | null,
  password: '',
  mobileNumber: '',
  countryCode: 'GB',
  timeZone: '',
  currencyCode: '',
  /** A full locale code. */
  languageCode: '',
  termsOfServiceAccepted: true,
  primaryBusinessTypeId: '',
  onboardingSmsConsent: false,
};

export type SignUpValues = typeof DEFAULTS & { email?: string };

export const signUpInitialValues = (given: Partial<SignUpValues> = {}): SignUpValues => ({
  ...DEFAULTS,
  ...given,
});

/** The values that depend on a country; undefined for an unknown one. A browser in that country knows its time zone. */
export function regionOf(countryCode: string) {
  const known = countriesByValue[countryCode]?.data;
  if (!known) return undefined;
  const timeZone = findTimeZoneIn(countryCode, Temporal.Now.timeZoneId()) ?? known.timezone;
  return { countryCode, currencyCode: known.currency, timeZone };
}

export const isOffered = (countryCode: string) => !EXCLUDED_COUNTRIES.includes(countryCode);

/** Currency and time zone have initial values, because people who keep the first calling code never change them. */
export function valuesFor(person: SignUpIdentity | undefined, countryCode = DEFAULTS.countryCode) {
  const { email = '', firstName = '', lastName = null, mobileNumber = '' } = person ?? {};
  const region = (isOffered(countryCode) && regionOf(countryCode)) || regionOf(DEFAULTS.countryCode);
  return signUpInitialValues({
    email,
    firstName,
    lastName,
    mobileNumber: mobileNumber.replaceAll(' ', ''),
    languageCode: getCurrentLanguage(),
    ...region,
  });
}

/** Continues with what the same person typed before, but with the address that they last entered at sign-in. */
export function valuesAgain(person: SignUpIdentity, countryCode?: string): SignUpValues {
  const { typed } = signUpStore.getState();
  const isSameEmail = typed?.person.email === person.email;
  const isSame = typed?.person.identityProvider === person.identityProvider;
  if (!isSame || !(isSameEmail || isPlatformIdentity(person.identityProvider)))
    return valuesFor(person, countryCode);
  const values = typed!.values as SignUpValues;
  return isSameEmail ? values : { ...values, email: person.email };
}

const IDENTITY_FIELDS = ['firstName', 'lastName', 'email', 'mobileNumber'] as const;

export const firstFilledIdentityField = (values: Partial<SignUpValues>) =>
  IDENTITY_FIELDS.find((name) => values[name]);

/** Validates all details together, because their summary has no fields to do so. */
export function findDetailsErrors({ firstName, email, mobileNumber, countryCode }: SignUpValues) {
  const errors = {
    firstName: formValidators.isNotEmpty(__('First name'))(firstName),
    email: email?.trim() ? formValidators.email(email) : __('Enter your email address'),
    mobileNumber: formValidators.requiredPhoneNumber(__('Mobile number'))(mobileNumber),
    countryCode: isOffered(countryCode) ? undefined : __('Quorvel isn’t available in this country'),
  };
  return Object.fromEntries(Object.entries(errors).filter(([, message]) => message));
}
