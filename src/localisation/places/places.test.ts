/*
 * Checks the country data, the translated names and the time zone labels together. The language is
 * shared module state: tests set it, and the hook after each one puts it back to en-US, along with
 * the real clock. The list of time zones is kept from its first use, in the language and with the
 * offsets of that moment, while getTimeZoneLabel builds its label anew on each call.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { setCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { countriesByValue, getCountryName, getMappedCountries } from './countries.ts';
import {
  getTimeZoneLabel,
  relabelTimeZoneOptions,
  timeZoneOptions,
  timeZonesByValue,
} from './timeZoneOptions.ts';

afterEach(() => {
  setCurrentLanguage('en-US');
  vi.useRealTimers();
});

test.each([
  ['GB', 'GBP', 'Europe/London', '+44'],
  ['US', 'USD', 'America/New_York', '+1'],
  ['AU', 'AUD', 'Australia/Sydney', '+61'],
  ['CZ', 'CZK', 'Europe/Prague', '+420'],
  ['IN', 'INR', 'Asia/Kolkata', '+91'],
  ['SA', 'SAR', 'Asia/Riyadh', '+966'],
])('%s', (value, currency, timezone, phonePrefix) => {
  expect(countriesByValue[value]).toEqual({ value, data: { currency, timezone, phonePrefix } });
});

test('every country is complete, and its zone is among the options', () => {
  const countries = Object.values(countriesByValue).map((country) => country!);
  expect(countries.length).toBeGreaterThan(245);
  for (const { value, data } of countries) {
    expect(data).toMatchObject({
      currency: expect.stringMatching(/^[A-Z]{3}$/),
      phonePrefix: expect.stringMatching(/^\+\d{1,3}$/),
    });
    // The country code is passed as the message, so a failure tells whose zone is unknown.
    expect(timeZonesByValue()[data.timezone], value).toBeDefined();
  }
});

test('countries stand in the alphabet of the language', () => {
  setCurrentLanguage('cs-CZ');
  expect(getCountryName('DE')).toBe('Německo');
  const names = getMappedCountries().map(({ name }) => name);
  // In Czech, "ch" is a letter of its own that follows "h".
  expect(names.indexOf('Chile')).toBeGreaterThan(names.indexOf('Honduras'));
});

// A country with a single zone goes by its name alone, as "Tschechien" does; with several zones,
// the city comes first.
test.each([
  ['de-DE', 'Europe/Prague', 'Tschechien'],
  ['de-DE', 'Europe/Moscow', 'Moskau · Russland'],
  ['cs-CZ', 'Atlantic/Azores', 'Azorské ostrovy · Portugalsko'],
  // The language has a short name for this time zone, but none for its city.
  ['en-US', 'America/Indiana/Knox', 'Knox, Indiana · United States'],
  ['ar-SA', 'Europe/Moscow', 'موسكو · روسيا'],
])('%s names %s', (language, timeZone, name) => {
  setCurrentLanguage(language);
  // Cuts off a prefix such as "(GMT +01:00) ", because the offset in it can change with summer
  // time.
  expect(getTimeZoneLabel(timeZone).replace(/^\(GMT .{6}\) /, '')).toBe(name);
});

test('cities are named in the language of the page where the browser has no names for them', () => {
  // The error is caught where times are named, so there is no formatted name to cut a city from,
  // and "Moskau" has to come from the city rows.
  const formatter = vi.spyOn(Intl, 'DateTimeFormat').mockImplementation(function unknown() {
    throw new RangeError('No such name');
  });
  const names = ['de-DE', 'cs-CZ', 'ar-SA'].map((language) => {
    setCurrentLanguage(language);
    return getTimeZoneLabel('Europe/Moscow').split(') ')[1];
  });
  // Restored before the check, so that a failure doesn't leave later tests with the broken
  // formatter.
  formatter.mockRestore();
  expect(names).toEqual(['Moskau · Russland', 'Moskva · Rusko', 'موسكو · روسيا']);
});

test('a zone in summer time shows its summer offset', () => {
  vi.useFakeTimers({ now: new Date('2026-07-01') });
  // In July, New York is at -240 minutes, UTC at 0 and London at 60, which gives the order
  // expected below. "India" has no GMT prefix, so it gets no offset and keeps both its label and
  // its place at the end.
  const options = [
    { value: 'Europe/London', label: '(GMT 00:00) London' },
    { value: 'UTC', label: '(GMT 00:00) UTC' },
    { value: 'America/New_York', label: '(GMT -05:00) New York' },
    { value: 'Asia/Kolkata', label: 'India' },
  ];
  expect(relabelTimeZoneOptions(options).map(({ label }) => label)).toEqual([
    '(GMT -04:00) New York',
    '(GMT +00:00) UTC',
    '(GMT +01:00) London',
    'India',
  ]);
  expect(timeZoneOptions()[0]!.label).toMatch(/^\(GMT -11:00\)/);
});
