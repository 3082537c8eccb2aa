// @vitest-environment jsdom
import { expect, test, vi } from 'vitest';
import { Temporal } from '#src/core/dates/temporal.ts';
import { countriesByValue } from '#src/localisation/places/countries.ts';
import { timeZonesByValue } from '#src/localisation/places/timeZoneOptions.ts';
import { firstFilledIdentityField, regionOf, valuesFor } from './signUpValues.ts';

// CZ is offered and keeps its own currency. KP is known but excluded, XX is not a country in the
// list, and a missing place uses the default parameter; all three end in GB.
test.each([
  ['CZ', 'CZ', 'CZK'],
  ['KP', 'GB', 'GBP'],
  ['XX', 'GB', 'GBP'],
  [undefined, 'GB', 'GBP'],
])('a visitor from %s begins in %s with %s', (place, countryCode, currencyCode) =>
  expect(valuesFor(undefined, place)).toMatchObject({ countryCode, currencyCode }),
);

// A browser zone within the country is kept, with older names replaced by the listed ones. A zone
// from elsewhere gives way to the country's own: Europe/London in the US becomes America/New_York.
test.each([
  ['US', 'America/Los_Angeles', 'America/Los_Angeles'],
  ['US', 'America/Indianapolis', 'America/Indiana/Indianapolis'],
  ['US', 'Europe/London', 'America/New_York'],
  ['AU', 'Australia/Perth', 'Australia/Perth'],
  ['AU', 'America/Los_Angeles', 'Australia/Sydney'],
  ['CA', 'America/Montreal', 'America/Toronto'],
  ['PL', 'Europe/Warsaw', 'Europe/Warsaw'],
  ['PL', 'Europe/London', 'Europe/Warsaw'],
  ['IN', 'Asia/Calcutta', 'Asia/Kolkata'],
])('a business in %s whose browser runs on %s gets %s', (countryCode, browser, timeZone) => {
  const now = vi.spyOn(Temporal.Now, 'timeZoneId').mockReturnValue(browser);
  expect(regionOf(countryCode)).toMatchObject({ countryCode, timeZone });
  now.mockRestore();
});

// regionOf falls back to these zones, so one that is missing from the list would be a value that
// the field can't show.
test("every country's time zone can be shown in the list", () => {
  const unlisted = Object.values(countriesByValue).filter(
    (country) => !timeZonesByValue()[country!.data.timezone],
  );
  expect(unlisted).toEqual([]);
});

// Neither an empty string nor null counts as filled, and the order of the fields decides which one
// is found.
test('the first filled field is found', () => {
  expect(firstFilledIdentityField({ firstName: '', lastName: 'Smith', email: 'a@b.example' })).toBe(
    'lastName',
  );
  expect(firstFilledIdentityField({ firstName: '', lastName: null })).toBeUndefined();
});
