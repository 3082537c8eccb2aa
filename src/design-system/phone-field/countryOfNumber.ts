import type { PhoneCountry } from '#src/localisation/phones/phoneCountries.ts';

// For calling codes that several countries share: the country with the most numbers.
const LARGEST = new Set(['US', 'RU', 'GB', 'IT', 'NO', 'AU', 'MA', 'RE', 'SH', 'FI', 'GP', 'CW']);

/** The country for a number's calling code; if several share it, the `preferred` one. */
export function countryOfNumber(number: string, countries: readonly PhoneCountry[], preferred?: string) {
  const fitting = countries.filter(({ prefix }) => prefix && number.startsWith(prefix));
  return (
    fitting.find(({ alpha2 }) => alpha2 === preferred) ??
    fitting.find(({ alpha2 }) => LARGEST.has(alpha2)) ??
    fitting[0]
  );
}
