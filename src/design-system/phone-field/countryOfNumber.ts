import type { PhoneCountry } from '#src/localisation/phones/phoneCountries.ts';

// Where several countries share a calling code, the one that most numbers belong to.
const LARGEST = new Set(['US', 'RU', 'GB', 'IT', 'NO', 'AU', 'MA', 'RE', 'SH', 'FI', 'GP', 'CW']);

/** The country whose calling code a number begins with; of several the `preferred` one. */
export function countryOfNumber(number: string, countries: readonly PhoneCountry[], preferred?: string) {
  const fitting = countries.filter(({ prefix }) => prefix && number.startsWith(prefix));
  return (
    fitting.find(({ alpha2 }) => alpha2 === preferred) ??
    fitting.find(({ alpha2 }) => LARGEST.has(alpha2)) ??
    fitting[0]
  );
}
