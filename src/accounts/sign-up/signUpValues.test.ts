// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { countriesByValue } from '#src/localisation/places/countries.ts';
import { timeZonesByValue } from '#src/localisation/places/timeZoneOptions.ts';
import { firstFilledIdentityField, valuesFor } from './signUpValues.ts';

test.each([
  ['CZ', 'CZ', 'CZK'],
  ['KP', 'GB', 'GBP'],
  ['XX', 'GB', 'GBP'],
  [undefined, 'GB', 'GBP'],
])('a visitor from %s begins in %s with %s', (place, countryCode, currencyCode) =>
  expect(valuesFor(undefined, place)).toMatchObject({ countryCode, currencyCode }),
);

test("every country's time zone can be shown in the list", () => {
  const unlisted = Object.values(countriesByValue).filter(
    (country) => !timeZonesByValue()[country!.data.timezone],
  );
  expect(unlisted).toEqual([]);
});

test('the first filled field is found', () => {
  expect(firstFilledIdentityField({ firstName: '', lastName: 'Smith', email: 'a@b.example' })).toBe(
    'lastName',
  );
  expect(firstFilledIdentityField({ firstName: '', lastName: null })).toBeUndefined();
});
