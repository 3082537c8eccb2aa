import { rulesIn } from './placeRules.ts';

/** As people in the country write it: "01310100" is "01310-100" in Brazil. Anything else stays as it was typed. */
export function writePostcode(text: string, countryCode: string): string {
  const [characters, separator, last] = rulesIn(countryCode).postcode ?? [];
  const plain = text.replaceAll(/[\s.-]/g, '').toUpperCase();
  return last && characters?.test(plain)
    ? `${plain.slice(0, -last)}${separator}${plain.slice(-last)}`
    : text.trim();
}
