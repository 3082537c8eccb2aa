import { expect, test } from 'vitest';
import { fieldConfigurationsFor } from './fieldConfigurations.ts';

const bankFieldsIn = (countryCode: string) =>
  fieldConfigurationsFor(countryCode, 'SOLE_PROPRIETORSHIP').filter(({ key }) =>
    key.startsWith('bankAccount.accountIdentification.'),
  );

test.each([
  ['AU', { bankCode: '062-000', accountNumber: '12345678' }],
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
  expect(fields.map(([name]) => name)).toEqual(Object.keys(account));
  for (const [name, pattern] of fields)
    expect(account[name as keyof typeof account]).toMatch(new RegExp(pattern!));
});
