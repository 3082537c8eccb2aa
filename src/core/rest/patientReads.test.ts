/*
 * Checks the time limits of two read helpers on a fake clock, so that the tests needn't really
 * wait.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { initApiClient } from './apiClient.ts';
import { readGeolocationWithin5s } from './readGeolocationWithin5s.ts';
import { recentReadFetcher } from './recentReadFetcher.ts';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

test('nobody waits longer than five seconds for a place', async () => {
  // This fetcher never settles, so only the timeout can end the race.
  initApiClient({ rootUrl: 'https://api.example', fetcher: () => new Promise(() => {}) });
  const place = readGeolocationWithin5s();
  await vi.advanceTimersByTimeAsync(5000);
  expect(await place).toBeNull();
});

test('a read counts as recent for its time, a failed one too', async () => {
  const reads = recentReadFetcher(() => Promise.reject(new Error('Busy')), 1000);
  const [beforeFetch, afterFetch] = [vi.fn(), vi.fn()];
  const read = reads.fetch('7', { beforeFetch, afterFetch });
  // `fetch` runs up to its first `await` at once, so the id is already marked before anything is
  // awaited.
  expect([reads.isFetching('7'), reads.isFetching('8'), beforeFetch.mock.calls.length]).toEqual([
    true,
    false,
    1,
  ]);
  await expect(read).rejects.toThrow('Busy');
  expect([reads.isFetching('7'), afterFetch.mock.calls.length]).toEqual([false, 1]);
  // The fake clock stood still since the failure: 999 ms is below the limit of 1000, and one more
  // reaches it.
  vi.advanceTimersByTime(999);
  expect(reads.wasFetchedRecently('7')).toBe(true);
  vi.advanceTimersByTime(1);
  expect(reads.wasFetchedRecently('7')).toBe(false);
});
