import { type CountryCode, Metadata, parsePhoneNumberFromString } from 'libphonenumber-js/min';
import { normalizeMobile } from './phoneNumberHelper.ts';

/** "+442079460018" gives "+44 20 7946 0018"; a text that isn't a phone number stays as it is. */
export const formatPhoneNumber = (text: string) =>
  parsePhoneNumberFromString(text)?.formatInternational() ?? text;

/** Normalises a typed number: "020 7946 0018" in the UK gives "+442079460018". Undefined if it isn't a number. */
export const wholePhoneNumber = (text: string, countryCode: string | undefined) =>
  parsePhoneNumberFromString(normalizeMobile(text), countryCode as CountryCode | undefined)?.number;

/** Whether a country with this calling code has such numbers: a French one behind "+44" is nobody's. */
export function fitsNumberPlan(text: string): boolean {
  const number = parsePhoneNumberFromString(text);
  return (number?.getPossibleCountries() ?? []).some((country) => {
    const metadata = new Metadata();
    metadata.selectNumberingPlan(country);
    const plan = metadata.numberingPlan as unknown as { nationalNumberPattern(): string };
    return new RegExp(`^(?:${plan.nationalNumberPattern()})$`).test(number!.nationalNumber);
  });
}

/** Compares the dialled digits, not the notation. */
export function isSamePhoneNumber(one: string, other: string, countryCode: string | undefined): boolean {
  const number = wholePhoneNumber(one, countryCode);
  return number !== undefined && number === wholePhoneNumber(other, countryCode);
}
