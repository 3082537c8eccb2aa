/*
 * Pins down when a text check blocks a save and how often it asks the server. The global fetch is
 * replaced by one mock, whose calls are counted, and each test opens its own check, so remembered
 * answers don't carry over.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ContentModerationError, createContentCheck } from './contentModeration.tsx';

const TEXT = { content: 'Free money for all', type: 'description' };
/**
 * Each text given becomes one issue; with none, the list of issues is empty.
 */
const answer = (status: string, ...texts: string[]) =>
  Response.json({ data: { status, issues: texts.map((text) => ({ text, reason: 'not here' })) } });

const fetched = vi.fn<typeof fetch>();
const openForm = () => createContentCheck('https://api.test');

beforeEach(() => {
  vi.stubGlobal('fetch', fetched);
  vi.spyOn(console, 'error').mockImplementation(() => {});
});
afterEach(() => {
  // Resets calls and answers alike, so every test counts from zero.
  fetched.mockReset();
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

test('only a clear no stops a save, and a text is asked about once', async () => {
  const check = openForm();
  // Builds a new Response per call, since a body can be read only once.
  fetched.mockImplementation(async () => answer('reject', 'Free money'));
  const refusal = await check('about', TEXT).catch((error: unknown) => error);
  expect(refusal).toBeInstanceOf(ContentModerationError);
  expect((refusal as ContentModerationError).errors).toHaveProperty('about');
  // The remembered refusal is used again without a request, and this time it doesn't throw.
  await check('about', TEXT, { throwOnError: false });
  expect(fetched).toHaveBeenCalledTimes(1);

  fetched.mockImplementation(async () => answer('flag', 'Free money'));
  // Another type makes it a new question, and a flagged text still passes.
  await check('about', { ...TEXT, type: 'info' });
  expect(fetched).toHaveBeenCalledTimes(2);
  // An empty text isn't sent at all.
  await check('about', { ...TEXT, content: '' });
  expect(fetched).toHaveBeenCalledTimes(2);
});

test.each([
  ['no answer', () => Promise.reject(new Error('down'))],
  ['another shape', async () => Response.json({ data: { verdict: 'no' } })],
  ['an error', async () => new Response(null, { status: 500 })],
])('with %s the text passes, and the next check asks again', async (_, respond) => {
  const check = openForm();
  fetched.mockImplementation(respond);
  await check('about', TEXT);
  await check('about', TEXT);
  // Counts only moderation requests, so other calls to the mocked fetch don't matter.
  expect(fetched.mock.calls.filter(([address]) => String(address).includes('moderation'))).toHaveLength(2);
});

test('a second check waits two seconds for the first, then asks itself', async () => {
  vi.useFakeTimers();
  const check = openForm();
  // The first request never settles, so only the two seconds can release the second check.
  fetched.mockImplementationOnce(() => new Promise(() => {}));
  fetched.mockImplementation(async () => answer('approve'));
  void check('about', TEXT);
  const second = check('about', TEXT);
  expect(fetched).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(2000);
  await second;
  expect(fetched).toHaveBeenCalledTimes(2);
});
