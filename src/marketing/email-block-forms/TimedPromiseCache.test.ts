/*
 * Checks with fake timers how long an answer is shared and that a failed one is not kept.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { TimedPromiseCache } from './TimedPromiseCache.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('one answer serves everybody for half a minute', async () => {
  const ask = vi.fn(async (key: string) => key.length);
  const cache = new TimedPromiseCache(ask);
  // Both reads of 'a' share one call and 'bc' needs its own, which makes two.
  expect(await Promise.all([cache.read('a'), cache.read('a'), cache.read('bc')])).toEqual([1, 1, 2]);
  vi.advanceTimersByTime(29_999);
  await cache.read('a');
  expect(ask).toHaveBeenCalledTimes(2);
  // This completes the 30,000 ms, so the entry is gone and the next read makes the third call.
  vi.advanceTimersByTime(1);
  await cache.read('a');
  expect(ask).toHaveBeenCalledTimes(3);
});

test('a failure is asked again', async () => {
  const ask = vi.fn().mockRejectedValueOnce(new Error('gone')).mockResolvedValue('here');
  const cache = new TimedPromiseCache(ask);
  await expect(cache.read('a')).rejects.toThrow('gone');
  expect(await cache.read('a')).toBe('here');
});
