/*
 * Checks that ids requested together share one request, and that a record's loading is reused
 * until its fetched time changes or it fails.
 */
import { expect, test, vi } from 'vitest';
import { batchLoader, loadWithRegistry } from './batchLoader.ts';

test('the ids of one turn go into one request, those of the next into another', async () => {
  const request = vi.fn(async (ids: string[]) => ids.length);
  const load = batchLoader(request);
  expect(await Promise.all([load('1'), load('2'), load('1')])).toEqual([2, 2, 2]);
  await load('1');
  expect(request.mock.calls).toEqual([[['1', '2']], [['1']]]);
});

test('an id is loaded once for each state of its record, and again after a failure', async () => {
  const load = vi.fn<(id: string) => Promise<unknown>>().mockResolvedValue(undefined);
  load.mockRejectedValueOnce(new Error('broken'));
  await expect(loadWithRegistry('1', null, load)).rejects.toThrow('broken');
  // Only the latest fetched time is remembered: null loads, the second null shares that, 5 loads
  // once, and going back to null loads again. With the failure before, that makes four.
  for (const fetchedTime of [null, null, 5, 5, null]) await loadWithRegistry('1', fetchedTime, load);
  expect(load).toHaveBeenCalledTimes(4);
});
