// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest';

/**
 * Imported inside each test, after the modules were reset: the loader keeps its promise in the
 * module, so a shared copy would hand the first test's maps to the second.
 */
const load = async () => (await import('./googleMapsLoader.ts')).googleMapsLoader.load;
const scripts = () => [...document.head.querySelectorAll('script')];

beforeEach(() => {
  vi.resetModules();
  vi.stubGlobal('BRAMTIC_VARS', { MAPS_SCRIPT_URL: 'https://maps.example.com/js' });
  // Also removes the script that an earlier test has added.
  document.head.innerHTML = '<title></title>';
});

test('the maps load once, whatever key comes later', async () => {
  const loadMaps = await load();
  const first = loadMaps('a key');
  expect(loadMaps('another key')).toBe(first);
  // The loader reaches the insertion without awaiting anything, so the script is there as soon as
  // the call returns.
  expect(scripts()).toHaveLength(1);
  const { searchParams } = new URL(scripts()[0]!.src);
  expect([...searchParams.keys()]).toEqual(['callback', 'libraries', 'key']);

  const maps = {};
  vi.stubGlobal('google', { maps });
  // Plays the vendor's script, which calls the global function named in its address. `google` has
  // to exist by then, because the callback reads the maps from it.
  (globalThis as unknown as Record<string, () => void>)[searchParams.get('callback')!]!();
  expect(await first).toBe(maps);
});

test('a script that never came fails for everybody', async () => {
  // With maps already on the page, the loader would return them and add no script.
  vi.stubGlobal('google', undefined);
  const loadMaps = await load();
  const first = loadMaps('key');
  scripts()[0]!.dispatchEvent(new Event('error'));
  await expect(first).rejects.toThrow('failed to load script: https://maps.example.com/js?callback=');
  expect(loadMaps('key')).toBe(first);
});
