/*
 * Checks that readAccount drops spaces and dots and capitalises letters, and that a Brazilian
 * account without its bank and branch, or with a branch of two digits, gives undefined.
 */
import { expect, test } from 'vitest';
import { readAccount } from './bankAccount.ts';

test.each([
  ['BR', { bankCode: '341', branch: '1234', accountNumber: '12345-6' }, '341 1234 12345-6'],
  ['BR', { bankCode: '001', branch: '1234-x', accountNumber: '12.345-X' }, '001 1234-X 12345-X'],
  ['BR', { accountNumber: '12345-6' }, undefined],
  ['BR', { bankCode: '341', branch: '12', accountNumber: '12345-6' }, undefined],
  ['FR', { accountNumber: 'FR14 2004 1010 0505 0001 3M02 606' }, 'FR1420041010050500013M02606'],
])('in %s, %o is the account %s', (countryCode, sent, account) => {
  expect(readAccount(countryCode, sent)).toBe(account);
});
