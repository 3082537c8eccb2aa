/*
 * Runs the retry loop against a loader that fails a set number of times, with fake timers so that
 * the waits take no real time.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { importWithRetry } from './importWithRetry.ts';

const lines = vi.spyOn(console, 'error').mockImplementation(() => {});
beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  lines.mockClear();
});

const lost = new TypeError('Failed to fetch');
const failing = (times: number) => {
  // The current call is already counted: with `times` 2, calls 1 and 2 reject and call 3 resolves.
  const load = vi.fn(() =>
    load.mock.calls.length > times ? Promise.resolve('module') : Promise.reject(lost),
  );
  return load;
};
const line = (remaining: number) => [
  `[loadable-retry] attempt failed (${remaining} retries remaining):`,
  lost,
];

test('two failures cost 1500 ms and two lines', async () => {
  const start = Date.now();
  const result = importWithRetry(failing(2));
  await vi.runAllTimersAsync();
  expect(await result).toBe('module');
  // 500 + 1000: the third attempt succeeds, so the 2000 ms wait never starts.
  expect(Date.now() - start).toBe(1500);
  expect(lines.mock.calls).toEqual([line(3), line(2)]);
});

test('what never arrives is asked for four times', async () => {
  const load = failing(Infinity);
  // Attached before the timers run, so that the rejection finds a handler.
  const result = expect(importWithRetry(load)).rejects.toBe(lost);
  await vi.runAllTimersAsync();
  await result;
  expect(load).toHaveBeenCalledTimes(4);
  expect(lines.mock.calls.at(-1)).toEqual(line(0));
});

test('an error that will not heal ends it', async () => {
  const load = failing(1);
  await expect(importWithRetry(load, { shouldRetry: () => false })).rejects.toBe(lost);
  expect(load).toHaveBeenCalledTimes(1);
});
