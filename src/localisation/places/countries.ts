/*
 * Country rows are parsed once, when the module loads, into a list and a lookup by code. Names are
 * not part of that data: they are looked up for the current language on request, and the sorted
 * list of names is built from them once per locale. A change of language therefore needs no reset
 * here.
 */
import { getCurrentLocale } from '#src/localisation/languages/currentLanguage.ts';
import { keepFormatters } from '#src/localisation/locale/keepFormatters.ts';
import { COUNTRY_ROWS } from './countryRows.ts';

/** `value` is the two-letter code, "GB". */
export interface Country {
  value: string;
  data: { currency: string; timezone: string; phonePrefix: string };
}

const countries = COUNTRY_ROWS.trim()
  .split('\n')
  .map((row): Country => {
    // Fields are split at single spaces, so their order in the row counts and none may contain a
    // space.
    const [value, currency, timezone, callingCode] = row.split(' ') as [string, string, string, string];
    return { value, data: { currency, timezone, phonePrefix: `+${callingCode}` } };
  });

export const countriesByValue: Readonly<Record<string, Country | undefined>> = Object.fromEntries(
  countries.map((country) => [country.value, country]),
);

const getDisplayNames = keepFormatters<Intl.DisplayNamesOptions, Intl.DisplayNames>(Intl.DisplayNames);

/** The country's name in the person's language; an unknown code stays as it is. */
export const getCountryName = (code: string) =>
  countriesByValue[code] ? getDisplayNames({ type: 'region' }).of(code)! : code;

export interface NamedCountry {
  alpha2: string;
  name: string;
}

const namedCountries = new Map<string, readonly NamedCountry[]>();

/** Every country, sorted alphabetically in the person's language. */
export function getMappedCountries(): readonly NamedCountry[] {
  const { locale } = getCurrentLocale();
  let named = namedCountries.get(locale);
  if (!named) {
    const { compare } = new Intl.Collator(locale);
    // map() makes a new array, so sorting it leaves the order of the shared countries alone.
    named = countries
      .map(({ value }) => ({ alpha2: value, name: getCountryName(value) }))
      .sort((a, b) => compare(a.name, b.name));
    namedCountries.set(locale, named);
  }
  // Callers in one locale share this array, hence readonly.
  return named;
}
