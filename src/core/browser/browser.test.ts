// @vitest-environment jsdom
import { afterEach, expect, test, vi } from 'vitest';
import { STORAGE_KEYS } from '#src/core/startup/localStorage.ts';
import { clearBusinessLocationModalSnooze } from './businessLocationModalSnooze.ts';
import { resetSafeAreaInsets } from './safeAreaInsets.ts';
import { findScrollableParent } from './scrollableParent.ts';
import { safeSessionStorage } from './sessionStorage.ts';

// Puts the real getters back, so that the forbidden storage of one test doesn't reach the next.
afterEach(() => vi.restoreAllMocks());

test('a container whose content fits does not scroll', () => {
  document.body.innerHTML =
    '<div id="far" style="overflow-y: auto"><div id="near" style="overflow: auto"><p>Text</p></div></div>';
  const [far, near, text] = ['#far', '#near', 'p'].map((selector) => document.querySelector(selector)!);
  // There is no layout in jsdom and heights are 0, so the mocked 500 is what makes the content
  // taller than its container. At first only the outer one overflows, and the search has to pass
  // over the inner one despite its `overflow: auto`.
  vi.spyOn(far!, 'scrollHeight', 'get').mockReturnValue(500);
  expect(findScrollableParent(text!)).toBe(far);
  // Now both overflow, and the nearer one wins.
  vi.spyOn(near!, 'scrollHeight', 'get').mockReturnValue(500);
  expect(findScrollableParent(text!)).toBe(near);
  expect(findScrollableParent(document.body)).toBeNull();
});

test('storage that is forbidden fails nobody', () => {
  // A key that isn't there gives the fallback, or an empty string if there is none.
  expect([safeSessionStorage.get('a'), safeSessionStorage.get('a', 'b')]).toEqual(['', 'b']);
  safeSessionStorage.set('a', '1');
  expect(safeSessionStorage.get('a')).toBe('1');
  // The getter itself throws, so merely reaching for the storage fails, before any method is
  // called. Reading must then give the fallback although "1" was stored, and writing and removing
  // must give null.
  vi.spyOn(globalThis, 'sessionStorage', 'get').mockImplementation(() => {
    throw new DOMException('Forbidden', 'SecurityError');
  });
  expect([
    safeSessionStorage.get('a', 'b'),
    safeSessionStorage.set('a', '2'),
    safeSessionStorage.remove('a'),
  ]).toEqual(['b', null, null]);
});

test('the page takes the whole screen again', () => {
  const { style } = document.documentElement;
  style.setProperty('--env-safe-area-inset-top', '47px');
  resetSafeAreaInsets();
  // The property is expected to stay, with the value "0", not to be removed.
  expect(style.getPropertyValue('--env-safe-area-inset-top')).toBe('0');
});

test('the prompt for the location comes back, and nothing else is forgotten', () => {
  const putOff = STORAGE_KEYS.businessLocationModalMaybeLaterClickedTimestamp;
  // The second key is there to show that only the one entry is removed, not the whole storage.
  for (const key of [putOff, 'other']) localStorage.setItem(key, '1');
  clearBusinessLocationModalSnooze();
  expect([putOff, 'other'].map((key) => localStorage.getItem(key))).toEqual([null, '1']);
});
