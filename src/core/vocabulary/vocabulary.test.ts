/*
 * Checks the wording helpers on small tables of input and expected text.
 */
import { expect, test } from 'vitest';
import { splitIncludedItemIds } from './includedItemIds.ts';
import { cardExpiryDate, formatCardBrand } from './paymentCards.ts';
import { withLocationPrefix } from './withLocationPrefix.ts';

// Brand codes are case-sensitive, so "MC" comes back as it was. "constructor" exists on every
// plain object, and would yield a function if the lookup did not ask for own keys.
test.each([
  ['mc', 'MasterCard'],
  ['amex', 'American Express'],
  ['MC', 'MC'],
  ['constructor', 'constructor'],
])('the card brand %s reads %s', (code, name) => expect(formatCardBrand(code)).toBe(name));

test.each([
  [2027, 3, '2027-03-01'],
  [2027, 11, '2027-11-01'],
])('a card of %i, month %i, expires on %s', (year, month, date) =>
  expect(cardExpiryDate(year, month)).toBe(date),
);

test('item keys are told apart, unknown ones left out', () => {
  // "spl7" also contains a "p" and would give the package id "l7", so the pricing level has to be
  // tried first.
  expect(splitIncludedItemIds(['spl7', 'p8', 'x9'])).toEqual({
    includedServicePricingLevelIds: ['7'],
    includedPackageIds: ['8'],
  });
});

test('only a business with several locations says which one', () =>
  expect([{ name: 'Soho' }, null].map((location) => withLocationPrefix('Closed', location))).toEqual([
    'Soho: Closed',
    'Closed',
  ]));
