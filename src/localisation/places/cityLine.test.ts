/*
 * Tables of addresses check how the town line is put together, how a typed postcode is written and
 * in which order a form asks for its fields.
 */
import { expect, test } from 'vitest';
import { cityLine, inTownOrder } from './cityLine.ts';
import { writePostcode } from './writePostcode.ts';

// An empty part drops out with the separator before it: "Recife - PE, 50050-000" without its state
// is "Recife, 50050-000", and without a city the US line starts at "78701".
test.each([
  ['DE', 'Berlin', '10119', '', '10119 Berlin'],
  ['IT', 'Torino', '10121', 'TO', '10121 Torino TO'],
  ['IT', 'Torino', '10121', 'Piemonte', '10121 Torino, Piemonte'],
  ['GB', 'London', 'W1U 5BQ', '', 'London W1U 5BQ'],
  ['US', 'Austin', '78701', 'TX', 'Austin, TX 78701'],
  ['BR', 'Recife', '50050-000', 'PE', 'Recife - PE, 50050-000'],
  ['BR', 'Recife', '50050-000', '', 'Recife, 50050-000'],
  ['AU', 'Sydney', '2010', 'NSW', 'Sydney NSW 2010'],
  ['AE', 'دبي', '', '', 'دبي'],
  ['US', '', '78701', '', '78701'],
])('in %s', (country, city, postalCode, state, line) =>
  expect(cityLine({ city, postalCode, state }, country)).toBe(line),
);

// BR needs eight digits, so seven stay as typed.
test.each([
  ['BR', '01310100', '01310-100'],
  ['BR', '01.310-100', '01310-100'],
  ['BR', '0131010', '0131010'],
  ['GB', 'nw17je', 'NW1 7JE'],
  ['GB', 'SW1A1AA', 'SW1A 1AA'],
  ['CZ', '11000', '110 00'],
  ['PT', '1250096', '1250-096'],
  ['US', '787011234', '78701-1234'],
  ['US', ' 78701 ', '78701'],
  ['DE', '10119', '10119'],
])('in %s, the postcode "%s" is written "%s"', (country, typed, written) =>
  expect(writePostcode(typed, country)).toBe(written),
);

// Street and directions keep their places, and only the slots between them are refilled. The
// pattern for AE has no postcode, so that field comes after city and region.
test.each([
  ['PT', 'street, postalCode, city, region1, directions'],
  ['GB', 'street, city, region1, postalCode, directions'],
  ['AE', 'street, city, region1, postalCode, directions'],
])('in %s, a form asks for %s', (country, names) => {
  const fields = ['street', 'city', 'postalCode', 'region1', 'directions'].map((name) => ({ name }));
  const ordered = inTownOrder(fields, country).map(({ name }) => name);
  expect(ordered.join(', ')).toBe(names);
});
