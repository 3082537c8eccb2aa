/*
 * Checks how a cookie's number, stored acceptance times and a visitor's place turn into decisions
 * about consent.
 */
import { expect, test } from 'vitest';
import { isConsentRequired } from './consentPlaces.ts';
import { encodeConsent, parseConsentPreferences } from './consentPreferences.ts';
import { normalizePersistedConsent } from './persistedPreferences.ts';

// Each cookie is decoded and encoded again, so only the two known bits survive: 7 (binary 111)
// comes back as 3, and 4 as 0.
test.each([
  ['1', 1],
  ['2', 2],
  ['7', 3],
  ['4', 0],
  ['yes', 0],
  ['', 0],
])('the cookie "%s" reads as %i', (cookie, bits) =>
  expect(encodeConsent(parseConsentPreferences({ cookie }))).toBe(bits),
);

test('a record without any time is no choice', () => {
  expect(normalizePersistedConsent({ necessary: null, analytics: '' })).toBeNull();
  expect(normalizePersistedConsent({ necessary: '2026' })).toMatchObject({
    necessary: true,
    analytics: false,
  });
});

// CA counts only together with US, so AR with CA isn't asked.
test.each([
  ['GB', '', true],
  ['NO', '', false],
  ['US', 'CO', true],
  ['US', 'NY', false],
  ['AR', 'CA', false],
  ['', '', true],
])('somebody from %s %s is asked: %s', (countryCode, subdivisionCode, isAsked) =>
  expect(isConsentRequired({ countryCode, subdivisionCode })).toBe(isAsked),
);
