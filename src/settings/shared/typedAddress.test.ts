/*
 * Tests how a typed address is split, with one row for each way of writing it: the text, then the
 * expected street, town, postcode and region. A field that can't be told from the text is expected
 * to be empty.
 */
import { expect, test } from 'vitest';
import { readTypedAddress } from './typedAddress.ts';

// Order matters in the parser, and these rows guard it. In "Rua da Aurora, 500, Recife, PE,
// 50050-000", the postcode is first rejoined with "PE"; the pattern then finds no town, so
// "Recife" is taken from the part before. "Rua da Aurora, 500" ends in a house number, which goes
// back to the street instead of becoming a town.
test.each([
  ['Lindenstrasse 7', 'Lindenstrasse 7', '', '', ''],
  ['Lindenstrasse 7, 10969 Berlin', 'Lindenstrasse 7', 'Berlin', '10969', ''],
  ['Rua Augusta 100, 1100-053 Lisboa', 'Rua Augusta 100', 'Lisboa', '1100-053', ''],
  ['Utrechtsestraat 28, 1017 VN Amsterdam', 'Utrechtsestraat 28', 'Amsterdam', '1017 VN', ''],
  ['Na Příkopě 15, 110 00 Praha 1', 'Na Příkopě 15', 'Praha 1', '110 00', ''],
  ['5 Camden High Street, London, NW1 7JE', '5 Camden High Street', 'London', 'NW1 7JE', ''],
  ['Unit 4, 5 Camden High Street, London nw1 7je', 'Unit 4, 5 Camden High Street', 'London', 'nw1 7je', ''],
  ['501 Congress Ave, Austin, TX 78701', '501 Congress Ave', 'Austin', '78701', 'TX'],
  ['350 Crown Street, Sydney NSW 2010', '350 Crown Street', 'Sydney', '2010', 'NSW'],
  ['290 Orchard Road, Singapore 238859', '290 Orchard Road', 'Singapore', '238859', ''],
  ['Rua da Aurora, 500', 'Rua da Aurora, 500', '', '', ''],
  ['Rua da Aurora, s/n', 'Rua da Aurora, s/n', '', '', ''],
  ['Rua da Aurora, 500, Recife - PE', 'Rua da Aurora, 500', 'Recife', '', 'PE'],
  ['Rua da Aurora, 500, Recife - PE, 50050-000', 'Rua da Aurora, 500', 'Recife', '50050-000', 'PE'],
  ['Rua da Aurora, 500, Recife, PE, 50050-000', 'Rua da Aurora, 500', 'Recife', '50050-000', 'PE'],
  ['Rua da Aurora, 500, Recife - PE, 50050000', 'Rua da Aurora, 500', 'Recife', '50050000', 'PE'],
  ['Rua da Aurora, 500, Recife, 50050-000', 'Rua da Aurora, 500', 'Recife', '50050-000', ''],
  ['Calle Mayor, 5, 2º B, 28013 Madrid', 'Calle Mayor, 5, 2º B', 'Madrid', '28013', ''],
  ['شارع الشيخ زايد 12، دبي', 'شارع الشيخ زايد 12', 'دبي', '', ''],
  ['برج النخيل، شارع الشيخ زايد 12، دبي', 'برج النخيل، شارع الشيخ زايد 12', 'دبي', '', ''],
  ['Lindenstrasse 7, ', 'Lindenstrasse 7', '', '', ''],
])('%s', (text, street, city, postalCode, region1) =>
  expect(readTypedAddress(text)).toEqual({ street, city, postalCode, region1 }),
);
