// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { Preferences } from './preferences.ts';

test("a browser keeps preferences apart from the page's own storage", async () => {
  // The same key goes straight into the page's storage first, so preferences without a prefix of
  // their own would answer 'dark' here and not null.
  localStorage.setItem('theme', 'dark');
  expect(await Preferences.get({ key: 'theme' })).toEqual({ value: null });
  await Preferences.set({ key: 'theme', value: 'light' });
  expect([await Preferences.get({ key: 'theme' }), localStorage.getItem('theme')]).toEqual([
    { value: 'light' },
    'dark',
  ]);
  await Preferences.remove({ key: 'theme' });
  expect(await Preferences.get({ key: 'theme' })).toEqual({ value: null });
});
