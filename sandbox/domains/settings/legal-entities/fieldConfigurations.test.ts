/*
 * Checks how bank accounts are asked for, read and shown. The first group compares the configured
 * fields of ten countries with sample accounts, by name, order and pattern. The second reads typed
 * account numbers, and the last checks which digits a payout shows.
 */
import { expect, test } from 'vitest';
import { toFields } from '#sandbox/engines/wallets/verification.ts';
import { describeAccount } from '#sandbox/engines/wallets/wallets.ts';
import { readAccountNumber } from '#src/localisation/money/ibans.ts';
import { BANK_ACCOUNT_FIELD_KEYS } from '#src/settings/wire.ts';
import { fieldConfigurationsFor } from './fieldConfigurations.ts';

/**
 * The prefix leaves out the fields for the uploaded bank document, which also start with
 * `bankAccount.`.
 */
const bankFieldsIn = (countryCode: string) =>
  fieldConfigurationsFor(countryCode, 'SOLE_PROPRIETORSHIP').filter(({ key }) =>
    key.startsWith('bankAccount.accountIdentification.'),
  );

test.each([
  ['AU', { bankCode: '062-000', accountNumber: '12345678' }],
  ['BR', { bankCode: '341', branchNumber: '0123', accountNumber: '12345-X' }],
  ['CA', { bankCode: '12345-001', accountNumber: '1234567' }],
  ['CZ', { iban: 'CZ65 0800 0000 1920 0014 5399' }],
  ['GB', { sortCode: '123456', accountNumber: '12345678' }],
  ['IN', { bankCode: 'HDFC0001234', accountNumber: '50100123456789' }],
  ['JP', { bankCode: '0005', accountNumber: '1234567' }],
  ['NZ', { bankCode: '12-3456', accountNumber: '0123456-00' }],
  ['SG', { bankCode: '7171-001', accountNumber: '0012345678' }],
  ['US', { routingNumber: '021000021', accountNumber: '12345678' }],
])('a bank account in %s is known by %o', (countryCode, account) => {
  const fields = bankFieldsIn(countryCode).map(({ key, pattern }) => [key.split('.').at(-1), pattern]);
  // Compares the names in order, so the samples above must list their parts as the form does.
  expect(fields.map(([name]) => name)).toEqual(Object.keys(account));
  for (const [name, pattern] of fields)
    expect(account[name as keyof typeof account]).toMatch(new RegExp(pattern!));
});

// A wrong or swapped digit leaves the length as it was; the check digits of the IBAN give it away.
// A number without a country code only loses its separators.
test.each([
  ['an IBAN in groups', 'fr14 2004 1010 0505 0001 3M02 606', 'FR1420041010050500013M02606'],
  ['an IBAN with a wrong digit', 'FR14 2004 1010 0505 0001 3M02 607', undefined],
  ['an IBAN with two digits swapped', 'DE89 3704 0044 0532 0103 00', undefined],
  ['an IBAN that is too short', 'DE89 3704 0044 0532 0130', undefined],
  ['the number of a country without IBANs', '12-344321', '12344321'],
  ['too few digits', '1234', undefined],
])('the account number of somebody in the team: %s', (_, typed, read) => {
  expect(readAccountNumber(typed)).toBe(read);
});

test('a payout names the account, and not the statement that was uploaded with it', () => {
  // The IBAN ends in 2606 and the upload in 8812, so the expected text shows which of the two
  // fields was used.
  const fields = toFields({
    [BANK_ACCOUNT_FIELD_KEYS.IBAN]: 'FR14 2004 1010 0505 0001 3M02 606',
    [BANK_ACCOUNT_FIELD_KEYS.PROOF]: 'upload-8812',
  });
  const verificationStatus = { status: 'VALID' as const };
  expect(describeAccount({ id: '1', fields, verificationStatus, verificationProblems: [] })).toBe(
    '•••• 2606',
  );
});
