// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest';
import { getCurrentLanguage } from './currentLanguage.ts';
import { chooseLanguage } from './loadLanguage.ts';
import { findLocale } from './locales.ts';
import { setLocale } from './selectedLocale.ts';

// 'en' gives 'en-US' because that is the first English entry in LOCALES, while other English
// regions such as 'en-AU' go to 'en-GB'.
test.each([
  ['en', 'en-US'],
  ['en_GB', 'en-GB'],
  ['de-AT', 'de-DE'],
  ['ar_EG', 'ar-SA'],
  ['en-AU', 'en-GB'],
  ['fr-CA', 'fr-FR'],
  ['pt-PT', 'pt-BR'],
  ['da-DK', undefined],
  ['tlh', undefined],
  ['', undefined],
])('a wish for %j gives %s', (wish, locale) => expect(findLocale(wish)).toBe(locale));

beforeEach(() => {
  localStorage.clear();
  history.replaceState(null, '', '/');
  vi.stubGlobal('fetch', () => Promise.resolve(Response.json({ data: [] })));
  // Only the fourth wish counts: 'tlh' and 'da-DK' aren't offered, and 'ach' leads to the marker
  // locale, which is never suggested. So the browser's answer is 'cs-CZ'.
  vi.spyOn(navigator, 'languages', 'get').mockReturnValue(['tlh', 'ach', 'da-DK', 'cs', 'en']);
});

/**
 * The key has the server's hyphenated form, which is camelized before `localeCode` is read.
 */
const sessionIn = (localeCode: string) =>
  Promise.resolve({ included: [{ type: 'user-accounts', attributes: { 'locale-code': localeCode } }] });

// Each step adds a stronger source and leaves the weaker ones in place, so every change of
// language proves the precedence.
test('the address comes before the stored choice, the profile and the browser', async () => {
  const start = async () => {
    await chooseLanguage();
    return getCurrentLanguage();
  };
  expect(await start()).toBe('cs-CZ');
  vi.stubGlobal('QUORVEL_INITIAL_SESSION', sessionIn('en-GB'));
  expect(await start()).toBe('en-GB');
  setLocale('de-DE');
  expect(await start()).toBe('de-DE');
  history.replaceState(null, '', '/?lang=ar');
  expect(await start()).toBe('ar-SA');
  expect([document.documentElement.lang, document.documentElement.dir]).toEqual(['ar-SA', 'rtl']);
});

test('an account that once chose Danish reads what its browser prefers next, as a whole', async () => {
  vi.stubGlobal('QUORVEL_INITIAL_SESSION', sessionIn('da-DK'));
  await chooseLanguage();
  expect(getCurrentLanguage()).toBe('cs-CZ');
});

test('a failed session request leaves the browser to decide', async () => {
  // The rejection is caught while the profile is read and counts as having no profile language.
  vi.stubGlobal('QUORVEL_INITIAL_SESSION', Promise.reject(new TypeError('Failed to fetch')));
  await chooseLanguage();
  expect(getCurrentLanguage()).toBe('cs-CZ');
});
