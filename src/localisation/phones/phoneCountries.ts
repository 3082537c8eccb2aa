import {
  countriesByValue,
  getMappedCountries,
  type NamedCountry,
} from '#src/localisation/places/countries.ts';

/** The default calling code of a country: "GB" gives "+44". */
export const getPhonePrefix = (country: string) => countriesByValue[country]?.data.phonePrefix ?? '';

export interface PhoneCountry extends NamedCountry {
  prefix: string;
}

/** The options of a phone field's country select. */
export const getMappedCountriesForPhone = (): PhoneCountry[] =>
  getMappedCountries().map((country) => ({ ...country, prefix: getPhonePrefix(country.alpha2) }));
