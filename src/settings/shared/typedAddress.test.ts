import { expect, test } from 'vitest';
import { readTypedAddress } from './typedAddress.ts';

test.each([
  ['Lindenstrasse 7', 'Lindenstrasse 7', '', ''],
  ['Lindenstrasse 7, 10969 Berlin', 'Lindenstrasse 7', '10969', 'Berlin'],
  ['Na Příkopě 15, 110 00 Praha 1', 'Na Příkopě 15', '110 00', 'Praha 1'],
  ['5 Camden High Street, London, NW1 7JE', '5 Camden High Street', '', 'London, NW1 7JE'],
  ['Lindenstrasse 7, ', 'Lindenstrasse 7', '', ''],
])('%s', (text, street, postalCode, city) =>
  expect(readTypedAddress(text)).toEqual({ street, postalCode, city }),
);
