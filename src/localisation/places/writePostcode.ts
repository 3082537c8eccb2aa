const FIVE_DIGITS = /^\d{5}$/;

/** What a postcode consists of, and what stands before how many of its last characters. */
const FORMS: Partial<Record<string, [characters: RegExp, separator: string, last: number]>> = {
  BR: [/^\d{8}$/, '-', 3],
  CA: [/^([A-Z]\d){3}$/, ' ', 3],
  CZ: [FIVE_DIGITS, ' ', 2],
  GB: [/^[A-Z]{1,2}\d[A-Z\d]?\d[A-Z]{2}$/, ' ', 3],
  GR: [FIVE_DIGITS, ' ', 2],
  IE: [/^[A-Z]\d[\dW][A-Z\d]{4}$/, ' ', 4],
  JP: [/^\d{7}$/, '-', 4],
  NL: [/^\d{4}[A-Z]{2}$/, ' ', 2],
  PL: [FIVE_DIGITS, '-', 3],
  PT: [/^\d{7}$/, '-', 3],
  SE: [FIVE_DIGITS, ' ', 2],
  SK: [FIVE_DIGITS, ' ', 2],
  US: [/^\d{9}$/, '-', 4],
};

/** As people in the country write it: "01310100" is "01310-100" in Brazil. Anything else stays as it was typed. */
export function writePostcode(text: string, countryCode: string): string {
  const [characters, separator, last] = FORMS[countryCode] ?? [];
  const plain = text.replaceAll(/[\s.-]/g, '').toUpperCase();
  return last && characters?.test(plain)
    ? `${plain.slice(0, -last)}${separator}${plain.slice(-last)}`
    : text.trim();
}
