// @vitest-environment jsdom
import { beforeEach, expect, test, vi } from 'vitest';
import { loadProviderScript } from './loadProviderScript.ts';

const ADDRESS = 'https://cards.example.com/frames';
const scripts = () => [...document.head.querySelectorAll('script')];
const load = () => loadProviderScript(ADDRESS, 'Frames');

// A Frames global left by one test would answer the next call without any script, and old script
// elements would spoil the counts.
beforeEach(() => {
  document.head.innerHTML = '';
  vi.unstubAllGlobals();
});

test('two who ask at once get one script and the same object', async () => {
  const both = Promise.all([load(), load()]);
  // Neither load has finished at this point, so the second call must have joined the first.
  expect(scripts()).toHaveLength(1);
  const frames = {};
  // The global must be there before the load event, because the loader reads it in that event's
  // handler.
  vi.stubGlobal('Frames', frames);
  scripts()[0]!.dispatchEvent(new Event('load'));
  expect(await both).toEqual([frames, frames]);
  // The finished load is no longer remembered, so this answer comes from the global.
  expect(await load()).toBe(frames);
  expect(scripts()).toHaveLength(1);
});

test('after a failure the next call tries again', async () => {
  const first = load();
  scripts()[0]!.dispatchEvent(new Event('error'));
  await expect(first).rejects.toBeInstanceOf(Event);
  void load();
  expect(scripts()).toHaveLength(2);
});
