// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest';
import { getCurrentLanguage } from './currentLanguage.ts';
import { chooseLanguage } from './loadLanguage.ts';
import { findLocale } from './locales.ts';
import { setLocale } from './selectedLocale.ts';

test.each([
  ['en', 'en-US'],
  ['en_GB', 'en-GB'],
  ['pt', 'pt-PT'],
  ['pt-br', 'pt-BR'],
  ['de-AT', 'de-DE'],
  ['en-AU', 'en-GB'],
  ['es-419', 'es-MX'],
  ['zh-Hant-TW', 'zh-HK'],
  ['zh-SG', 'zh-CN'],
  ['nn-NO', 'nb-NO'],
  ['sr-Cyrl-RS', 'sr-Latn'],
  ['tlh', undefined],
  ['', undefined],
])('a wish for %j gives %s', (wish, locale) => expect(findLocale(wish)).toBe(locale));

beforeEach(() => {
  localStorage.clear();
  history.replaceState(null, '', '/');
  vi.stubGlobal('fetch', () => Promise.resolve(Response.json({ data: [] })));
  vi.spyOn(navigator, 'languages', 'get').mockReturnValue(['tlh', 'ach', 'sv-FI', 'en']);
});

const sessionIn = (localeCode: string) =>
  Promise.resolve({ included: [{ type: 'user-accounts', attributes: { 'locale-code': localeCode } }] });

test('the address comes before the stored choice, the profile and the browser', async () => {
  const start = async () => {
    await chooseLanguage();
    return getCurrentLanguage();
  };
  expect(await start()).toBe('sv-SE');
  vi.stubGlobal('QUORVEL_INITIAL_SESSION', sessionIn('it-IT'));
  expect(await start()).toBe('it-IT');
  setLocale('cs-CZ');
  expect(await start()).toBe('cs-CZ');
  history.replaceState(null, '', '/?lang=ar');
  expect(await start()).toBe('ar-SA');
  expect([document.documentElement.lang, document.documentElement.dir]).toEqual(['ar-SA', 'rtl']);
});

test('a failed session request leaves the browser to decide', async () => {
  vi.stubGlobal('QUORVEL_INITIAL_SESSION', Promise.reject(new TypeError('Failed to fetch')));
  await chooseLanguage();
  expect(getCurrentLanguage()).toBe('sv-SE');
});
