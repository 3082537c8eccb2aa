/*
 * Checks how typed phone numbers are normalised, grouped, compared and judged. Two sources of
 * rules meet here: the project's own table of calling codes, behind `normalizeMobile` and
 * `isPossiblePhoneNumber`, and libphonenumber-js, behind formatting, comparison and
 * `fitsNumberPlan`. The library's example numbers hold the table against the library's data.
 */
import { getCountries, getExampleNumber } from 'libphonenumber-js/max';
import examples from 'libphonenumber-js/mobile/examples';
import { expect, test } from 'vitest';
import { fitsNumberPlan, formatPhoneNumber, isSamePhoneNumber } from './formatPhoneNumber.ts';
import { getMappedCountriesForPhone } from './phoneCountries.ts';
import {
  isPossiblePhoneNumber,
  normalizeMobile,
  normalizePhoneNumber,
  numberIsPrefix,
} from './phoneNumberHelper.ts';

// A trunk prefix that begins with 0 is dropped, as in "(0)7700". An 8 goes only if the number
// would otherwise be too long: it is removed from the Lithuanian row but stays in "+7 843". The
// Italian 0 is part of the number and stays. Without a known calling code, no number is possible.
test.each([
  ['+44 (0)7700 900123', '+447700900123', true],
  ['0049 0151 23456789', '+4915123456789', true],
  ['+7 843 555 1234', '+78435551234', true],
  ['+36 06 20 123 4567', '+36201234567', true],
  ['+370 8 612 34567', '+37061234567', true],
  ['+39 06 1234 5678', '+390612345678', true],
  ['07700 900123', '07700900123', false],
  ['+999 1', '+9991', false],
  ['', '', false],
])('"%s" is %s', (typed, number, isPossible) => {
  expect([normalizeMobile(typed), isPossiblePhoneNumber(typed)]).toEqual([number, isPossible]);
});

test('the mobile numbers of every country pass as they are', () => {
  // The examples come in international form without a trunk prefix, so normalising must change
  // nothing. A number listed in the failure points to a row of the table with wrong lengths or a
  // wrong prefix.
  const numbers = getCountries().map((country) => getExampleNumber(country, examples)!.number);
  expect(
    numbers.filter((number) => normalizeMobile(number) !== number || !isPossiblePhoneNumber(number)),
  ).toEqual([]);
});

test('a calling code alone is no number', () => {
  // "44" counts without its plus, because the digits alone are looked up when there is no "+" or
  // "00".
  expect(['+44', '44', '+1', '+44 7'].map(numberIsPrefix)).toEqual([true, true, true, false]);
  expect(['+44', '447700900123', '+447700900123'].map(normalizePhoneNumber)).toEqual([
    undefined,
    '+447700900123',
    '+447700900123',
  ]);
});

test('a phone number is written in groups, and what is none stays as it is', () => {
  expect(formatPhoneNumber('+442079460018')).toBe('+44 20 7946 0018');
  expect(formatPhoneNumber('ask at the desk')).toBe('ask at the desk');
  expect(getMappedCountriesForPhone()).toContainEqual({
    alpha2: 'GB',
    name: 'United Kingdom',
    prefix: '+44',
  });
});

// Both sides are brought to international form with GB as the default country. Two empty texts are
// not the same number, since neither can be read as one.
test.each([
  ['020 7946 0123', '+44 20 7946 0123', true],
  ['+44 (0)20 7946 0123', '+442079460123', true],
  ['020 7946 0123', '020 7946 0124', false],
  ['', '', false],
])('"%s" and "%s" ring at the same phone: %s', (one, other, isSame) =>
  expect(isSamePhoneNumber(one, other, 'GB')).toBe(isSame),
);

// Several countries can share a calling code, as the United Kingdom and Jersey do with "+44"; the
// pattern of one of them is enough. An empty text has no countries to try, hence false.
test.each([
  ['+447700900555', true],
  ['+33612345678', true],
  // A French number behind the British calling code.
  ['+44612345678', false],
  ['', false],
])('whether anybody can have the number “%s”: %s', (number, is) => {
  expect(fitsNumberPlan(number)).toBe(is);
});
