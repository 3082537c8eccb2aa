import { expect, test } from 'vitest';
import { NO_BILLING_INFORMATION } from '#src/settings/shared/billingFields.ts';
import { NO_BILLING_DETAILS } from '#src/settings/wire.ts';
import { getKnownDetails } from './knownDetails.ts';

const lyon = {
  ...NO_BILLING_INFORMATION,
  countryCode: 'FR',
  address: '12 rue Mercière',
  city: 'Lyon',
  postalCode: '69002',
  stateProvince: 'Auvergne-Rhône-Alpes',
};
const receipts = {
  ...NO_BILLING_DETAILS,
  street: '3 quai Perrache',
  apartment: 'Bât. B',
  city: 'Lyon',
  postalCode: '69002',
  vatNumber: 'FR 40 303265045',
  branchNumber: '303 265 045 00011',
  activityCode: '96.02A',
};
const ofReceipts = {
  registrationNumber: receipts.branchNumber,
  vatNumber: 'FR40303265045',
  activityCode: '96.02A',
};
const atStreet = (street: string) => ({ registeredAddress: { street, city: 'Lyon', postalCode: '69002' } });

test.each([
  ['the numbers of the first location', 'FR', lyon, receipts, { ...ofReceipts, ...atStreet(lyon.address) }],
  ['its address, if no invoice names one', 'FR', undefined, receipts, atStreet('3 quai Perrache, Bât. B')],
  [
    'its address, if invoices go abroad',
    'FR',
    { ...lyon, countryCode: 'BE' },
    receipts,
    atStreet('3 quai Perrache, Bât. B'),
  ],
  [
    'a salon on Réunion is registered in France',
    'FR',
    { ...lyon, countryCode: 'RE' },
    receipts,
    atStreet(lyon.address),
  ],
  [
    'the state as its list has it, and the one number that there is',
    'US',
    { ...lyon, countryCode: 'US', stateProvince: 'illinois', vatNumber: '12-3456789' },
    undefined,
    { registrationNumber: '12-3456789', registeredAddress: { stateOrProvince: 'IL' } },
  ],
  [
    'a Brazilian state, with its accent or without',
    'BR',
    { ...lyon, countryCode: 'BR', stateProvince: 'Sao Paulo' },
    undefined,
    { registeredAddress: { stateOrProvince: 'SP' } },
  ],
])('a company begins with what is known: %s', (_, countryCode, billed, location, known) => {
  expect(getKnownDetails({ countryCode, billed, location })).toMatchObject(known);
});
