/*
 * Pins down when rate-limited calls run, how a timeout settles and what an action handler passes
 * on. Fake timers replace the clock for each test, so moments such as '90 at 100' are exact. One
 * table plays the same four calls through the combinations of `eager` and `debounce`, and the
 * remaining tests look at one behaviour each.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { toActionHandler } from '#src/core/components/toActionHandler.ts';
import { rateLimit, type RateLimitOptions } from './rateLimit.ts';
import { withTimeout } from './timers.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

// Calls at 0, 50 and 90 ms, then at 250 ms, with an interval of 100 ms.
test.each<[string, Omit<RateLimitOptions, 'interval'>, string[]]>([
  ['at most once an interval', {}, ['90 at 100', '250 at 350']],
  ['the first at once', { eager: true }, ['0 at 0', '90 at 100', '250 at 250']],
  ['once it is quiet', { debounce: true }, ['90 at 190', '250 at 350']],
  ['at once, then once it is quiet', { eager: true, debounce: true }, ['0 at 0', '90 at 190', '250 at 250']],
])('%s', (_, options, runs) => {
  const start = Date.now();
  const seen: string[] = [];
  const limited = rateLimit((call: number) => seen.push(`${call} at ${Date.now() - start}`), {
    interval: 100,
    ...options,
  });
  // Without options, the call at 0 starts a timer, and those at 50 and 90 only replace the waiting
  // arguments, so 90 runs at 100. The pause after that ends at 200 with nothing waiting, so the
  // call at 250 starts afresh and runs at 350.
  for (const call of [0, 50, 90, 250]) setTimeout(() => limited(call), call);
  vi.runAllTimers();
  expect(seen).toEqual(runs);
});

test('an aborted run never comes, later ones do', () => {
  const run = vi.fn();
  const limited = rateLimit(run, { interval: 100, debounce: true });
  limited('a');
  limited.abort();
  vi.runAllTimers();
  expect(run).not.toHaveBeenCalled();
  // Aborting clears the timer and the arguments but doesn't close the limiter.
  limited('b');
  vi.runAllTimers();
  expect(run).toHaveBeenCalledExactlyOnceWith('b');
});

test('a flushed run comes at once, and only then', () => {
  const run = vi.fn();
  const limited = rateLimit(run, { interval: 100, debounce: true });
  limited('a');
  limited.flush();
  expect(run).toHaveBeenCalledExactlyOnceWith('a');
  // Nothing is waiting now, and the first flush has cleared the timer, so neither this nor the
  // timers bring a second run.
  limited.flush();
  vi.runAllTimers();
  expect(run).toHaveBeenCalledOnce();
});

test('a promise that takes too long fails', async () => {
  const late = withTimeout(new Promise((resolve) => setTimeout(resolve, 200)), 100);
  const inTime = withTimeout(Promise.resolve('here'), 100);
  // The slow promise still needs 100 ms when its limit passes. The other one's limit passes in the
  // same step, but its promise had resolved before and wins the race.
  vi.advanceTimersByTime(100);
  await expect(late).rejects.toThrow('Operation timed out');
  await expect(inTime).resolves.toBe('here');
});

test('an action handler runs at once, waits for the callback and passes its failure on', async () => {
  const callback = vi.fn(async () => {
    throw new Error('Not saved');
  });
  const outcome = toActionHandler(callback)();
  // Checked before anything is awaited: the callback has to start within the call itself.
  expect(callback).toHaveBeenCalled();
  await expect(outcome).rejects.toThrow('Not saved');
});
