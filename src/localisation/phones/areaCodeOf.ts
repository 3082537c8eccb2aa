import { getPhonePrefix } from './phoneCountries.ts';
import { normalizeMobile } from './phoneNumberHelper.ts';

/** Where people leave out the area code, and it always has the same length. */
const LENGTHS: Partial<Record<string, number>> = { '+1': 3, '+55': 2 };

/** The area code that all of these numbers share, or an empty text. */
export function areaCodeOf(numbers: readonly (string | null | undefined)[], countryCode: string): string {
  const prefix = getPhonePrefix(countryCode);
  const length = LENGTHS[prefix] ?? 0;
  const codes = numbers
    .map((number) => normalizeMobile(number ?? ''))
    .filter((number) => number.startsWith(prefix))
    .map((number) => number.slice(prefix.length, prefix.length + length));
  return new Set(codes).size === 1 ? codes[0]! : '';
}
