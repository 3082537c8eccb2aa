import { expect, test } from 'vitest';
import { cityLine } from './cityLine.ts';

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
