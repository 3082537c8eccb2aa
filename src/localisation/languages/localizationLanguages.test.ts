// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest';
import { setCurrentLanguage } from './currentLanguage.ts';
import { languageStore } from './languageStore.ts';
import { clearLocalizationLanguagesCache, loadLocalizationLanguages } from './localizationLanguages.ts';

const german = { localeCode: 'de-DE', name: 'German', localName: 'Deutsch', flag: '🇩🇪' };
/**
 * A function, because the body of a Response can be read only once and each request needs a new
 * one.
 */
const answer = () =>
  Response.json({ data: [{ 'locale-code': 'de-DE', name: 'German', 'local-name': 'Deutsch', flag: '🇩🇪' }] });
const request = vi.fn(async (_url: string, _options: RequestInit) => answer());

const start = new Date('2026-03-02T09:00:00Z').getTime();
/**
 * Counts from `start`, not from the previous call.
 */
const later = (milliseconds: number) => vi.setSystemTime(start + milliseconds);

beforeEach(() => {
  // Only the date is faked, so real timers keep running while the tests await the loading.
  vi.useFakeTimers({ toFake: ['Date'] });
  later(0);
  vi.stubGlobal('fetch', request);
  vi.stubGlobal('BRAMTIC_VARS', { APP_VERSION: '1' });
  // Forgets the recorded calls but keeps the implementation, so each test counts from zero.
  request.mockClear();
  clearLocalizationLanguagesCache();
  languageStore.setLanguages([]);
});

test('asks again after two hours, for another version and after clearing', async () => {
  const countAfter = async () => {
    expect(await loadLocalizationLanguages()).toEqual([german]);
    return request.mock.calls.length;
  };
  expect(await countAfter()).toBe(1);
  // One millisecond short of two hours, the cached copy still serves. At exactly 7_200_000 it has
  // expired, and the list is requested and saved anew.
  later(7_199_999);
  expect(await countAfter()).toBe(1);
  later(7_200_000);
  expect(await countAfter()).toBe(2);
  vi.stubGlobal('BRAMTIC_VARS', { APP_VERSION: '2' });
  expect(await countAfter()).toBe(3);
  clearLocalizationLanguagesCache();
  expect(await countAfter()).toBe(4);
});

test('names the language once the page has one', async () => {
  const sentLanguage = async () => {
    clearLocalizationLanguagesCache();
    await loadLocalizationLanguages();
    return new Headers(request.mock.lastCall![1].headers).get('Quorvel-Language');
  };
  // This has to come before any `setCurrentLanguage` in this module's tests, since nothing returns
  // the language to its unset state.
  expect(await sentLanguage()).toBeNull();
  setCurrentLanguage('cs-CZ');
  expect(await sentLanguage()).toBe('cs-CZ');
});

// The three ways to fail: a status that isn't OK, a rejected `fetch`, and valid JSON without a
// `data` list.
test.each([
  ['a refusal', () => Promise.resolve(new Response('{}', { status: 500 }))],
  ['no connection', () => Promise.reject(new TypeError('Failed to fetch'))],
  ['an answer without languages', () => Promise.resolve(Response.json({}))],
])('%s leaves the list alone and nothing in the cache', async (_, respond) => {
  // A list is set beforehand to show that a failure doesn't empty it.
  languageStore.setLanguages([german]);
  request.mockImplementationOnce(respond);
  expect(await loadLocalizationLanguages()).toBeUndefined();
  expect(languageStore.getState().languages).toEqual([german]);
  expect(languageStore.readCache()).toBeUndefined();
});
