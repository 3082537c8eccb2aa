/*
 * Checks the four labels as one joined string for each country, so the order of the returned
 * object's keys counts too. A missing country code is covered as well.
 */
import { expect, test } from 'vitest';
import { addressLabels } from './addressLabels.ts';

test.each([
  ['BR', 'Neighborhood, CEP, State, CNPJ'],
  ['US', 'District, ZIP code, State, EIN'],
  ['PT', 'Neighborhood, Postcode, District, NIF'],
  ['CA', 'District, Postcode, Province, VAT number'],
  ['ES', 'District, Postcode, State or county, NIF'],
  ['GB', 'District, Postcode, State or county, VAT number'],
  [undefined, 'District, Postcode, State or county, VAT number'],
])('in %s, addresses have %s', (countryCode, labels) =>
  expect(Object.values(addressLabels(countryCode)).join(', ')).toBe(labels),
);
