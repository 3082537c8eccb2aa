/*
 * Checks that recipients are compared by address and that the search looks at both names and
 * addresses.
 */
import { expect, test } from 'vitest';
import { findRecipient, makeTypedRecipient, withoutRecipient, withRecipient } from './recipients.ts';

const amara = { id: '1', email: 'amara@fern.example', name: 'Amara Osei' };
const [books, bank] = ['books@tax.example', 'bank@tax.example'].map(makeTypedRecipient) as [
  typeof amara,
  typeof amara,
];

test('typed recipients share their id, and still go one by one', () => {
  expect(withoutRecipient([amara, books, bank], books)).toEqual([amara, bank]);
  // Capitals and a space at the end don't make a new recipient, so the list still has two entries.
  expect(withRecipient([amara, books], makeTypedRecipient('AMARA@fern.example '))).toEqual([amara, books]);
});

test.each([
  ['OSEI', amara],
  ['bank@', bank],
  ['nobody', undefined],
])('%s finds whom it should', (search, found) =>
  expect(findRecipient([amara, books, bank], search)).toBe(found),
);
