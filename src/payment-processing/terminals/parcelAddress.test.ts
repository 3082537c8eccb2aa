/*
 * Checks that a parcel's address joins street, unit and district in that order, and is the plain
 * street when details are missing.
 */
import { expect, test } from 'vitest';
import { parcelAddress } from './parcelAddress.ts';

const street = 'Rua da Aurora, 500';

test.each([
  [
    'names the unit and the district',
    { street, apartment: 'Loja 2', district: 'Boa Vista' },
    'Rua da Aurora, 500, Loja 2, Boa Vista',
  ],
  ['is the street while no more is known', undefined, street],
])('the address of a parcel %s', (_, addressDetails, line) =>
  expect(parcelAddress({ address: street, addressDetails })).toBe(line),
);
