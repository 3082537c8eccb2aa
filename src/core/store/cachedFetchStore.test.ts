/*
 * Checks the fetch cache with reads that the test settles by hand, so answers can arrive in any
 * order. `createStore` puts the callbacks of each read into `answers`, whose length therefore
 * shows how often the store really read. A faked clock starting at 0 makes the age of an answer
 * exact.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { createCachedFetchStore } from './cachedFetchStore.ts';
import { stableKey } from './stableKey.ts';

let answers: { answer: (text: string) => void; fail: (error: unknown) => void }[];
const createStore = () =>
  createCachedFetchStore<{ locationId: string; ids?: string[] }, string>({
    read: () => new Promise((answer, fail) => answers.push({ answer, fail })),
    ignoreListOrder: true,
  });

beforeEach(() => {
  answers = [];
  vi.useFakeTimers({ now: 0 });
});

// The read for A is left open while B is asked and answered, so A's answer comes second although
// it was asked first.
test('a late answer for one location leaves the data of the next one alone', async () => {
  const store = createStore();
  const slow = store.fetch({ locationId: 'A' });
  const quick = store.fetch({ locationId: 'B' });
  answers[1]!.answer('rooms of B');
  await quick;
  expect(store.getState()).toMatchObject({ data: 'rooms of B', isLoading: false });
  answers[0]!.answer('rooms of A');
  await slow;
  expect(store.getState()).toMatchObject({ data: 'rooms of B', lastUsedInput: { locationId: 'B' } });

  // The answer was cached all the same.
  await store.fetch({ locationId: 'A' });
  expect(store.getState().data).toBe('rooms of A');
  expect(answers).toHaveLength(2);
});

test('an answer serves for five minutes', async () => {
  const store = createStore();
  const first = store.fetch({ locationId: 'A', ids: ['1', '2'] });
  answers[0]!.answer('first');
  await first;
  vi.advanceTimersByTime(299_000);
  // At 299,000 ms the answer is still fresh. The ids and the members are both in another order,
  // yet lead to the same key.
  expect(await store.fetch({ ids: ['2', '1'], locationId: 'A' })).toBe('first');
  // Now the age is exactly 300,000 ms, which already counts as expired, so a second read starts.
  vi.advanceTimersByTime(1000);
  void store.fetch({ locationId: 'A', ids: ['1', '2'] });
  expect(answers).toHaveLength(2);
});

test('a failure is told and not kept', async () => {
  const store = createStore();
  const first = store.fetch({ locationId: 'A' });
  answers[0]!.fail('closed');
  await expect(first).rejects.toBe('closed');
  expect(store.getState()).toMatchObject({ data: null, error: 'closed', isLoading: false });
  void store.fetch({ locationId: 'A' });
  expect(answers).toHaveLength(2);
});

test('a key is the same for the same members', () => {
  expect(stableKey({ a: [1, 2], b: { c: 1, d: undefined } })).toBe(stableKey({ b: { c: 1 }, a: [1, 2] }));
  expect(stableKey({ a: [1, 2] })).not.toBe(stableKey({ a: [2, 1] }));
});
