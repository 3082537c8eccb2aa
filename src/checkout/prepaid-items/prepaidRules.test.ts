/*
 * Checks the rules for voucher names and prices, package colours, expiry periods and the places
 * after a save. The functions are called directly with small literals, so no store or rendering is
 * involved.
 */
import { expect, test } from 'vitest';
import { getPackageThemeGradient } from './packageLooks.ts';
import { placeOfSavedPackage } from './packagePlaces.ts';
import { buildVoucherName, getExpiryPeriodNumber, getLowestServicePrice } from './voucherRules.ts';

/**
 * The prices mix a number, a string and a zero on purpose of the cases below: "9" has to beat
 * 12.5, and "0.00" must not count as the lowest.
 */
const [cut, colour, brows] = [
  { id: 'a', name: 'Cut', retailPrice: 12.5 },
  { id: 'b', name: 'Colour', retailPrice: '9' },
  { id: 'c', name: 'Brows', retailPrice: '0.00' },
];
const SERVICES = [cut, colour, brows];
/**
 * Basics and Hair hold the same services, so "Hair voucher" proves that the last match wins.
 */
const GROUPS = [
  { name: 'Basics', items: [cut, colour] },
  { name: 'Hair', items: [cut, colour] },
  { name: 'Everything', items: SERVICES },
];

test.each([
  [['c'], 'Brows voucher', undefined],
  [['a', 'b'], 'Hair voucher', '9.00'],
  [['a', 'c'], 'Gift voucher', '12.50'],
  [['a', 'b', 'c'], 'Gift voucher', '9.00'],
])('a voucher for %j is "%s", from %s', (ids, name, price) => {
  expect(buildVoucherName(ids, SERVICES, GROUPS)).toBe(name);
  expect(getLowestServicePrice(ids, SERVICES)).toBe(price);
});

test('an unknown colour is blue', () =>
  expect(['green', 'pink', null].map(getPackageThemeGradient)).toEqual([
    'gradient5',
    'gradient1',
    'gradient1',
  ]));

test('"never" has no number', () =>
  expect(['years_1', 'never'].map(getExpiryPeriodNumber)).toEqual(['1', '']));

// Without an original id the place repeats the template's own, hence /7/7; with 3 it ends in /7/3.
test.each([
  ['edit', undefined, undefined],
  ['duplicate', undefined, '/packages/package-details/add-custom-package/7/7'],
  ['modify-custom', '3', '/packages/package-details/edit-custom-package/7/3'],
])('a package saved by "%s" from %s leads to %s', (mode, originalTemplateId, place) =>
  expect(placeOfSavedPackage({ mode, templateId: '7', originalTemplateId })).toBe(place),
);
