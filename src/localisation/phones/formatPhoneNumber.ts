import { type CountryCode, parsePhoneNumberFromString } from 'libphonenumber-js/min';
import { normalizeMobile } from './phoneNumberHelper.ts';

/** "+442079460018" gives "+44 20 7946 0018"; what is no phone number stays as it is. */
export const formatPhoneNumber = (text: string) =>
  parsePhoneNumberFromString(text)?.formatInternational() ?? text;

/** However it is typed: "020 7946 0018" in the United Kingdom gives "+442079460018". Nothing for no number. */
export const wholePhoneNumber = (text: string, countryCode: string | undefined) =>
  parsePhoneNumberFromString(normalizeMobile(text), countryCode as CountryCode | undefined)?.number;

/** Compares what is dialled, not how it is written. */
export function isSamePhoneNumber(one: string, other: string, countryCode: string | undefined): boolean {
  const number = wholePhoneNumber(one, countryCode);
  return number !== undefined && number === wholePhoneNumber(other, countryCode);
}
