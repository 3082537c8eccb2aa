import { expect, test } from 'vitest';
import type { StocktakeStatistics } from '#src/catalog/wire.ts';
import { createCounting } from './createCounting.ts';

function startCounting() {
  const saves: { count: number | null; answer: (revision: number) => void; fail: () => void }[] = [];
  const counting = createCounting({
    storedCountOf: () => 5,
    onFailure: () => {},
    save: (_productId, count) =>
      new Promise((resolve, reject) => {
        saves.push({
          count,
          answer: (revision) => resolve({ revision } as StocktakeStatistics),
          fail: () => reject(new Error('Lost')),
        });
      }),
  });
  const sent = (count: number) => expect.poll(() => saves.length).toBe(count);
  return { counting, saves, sent };
}

test('the totals are the newest, whichever answer comes last, and completing waits for both', async () => {
  const { counting, saves, sent } = startCounting();
  void counting.submitStocktakeCount('a', '1');
  const second = counting.submitStocktakeCount('b', '2');
  await sent(2);
  const settled = counting.settle();
  saves[1]!.answer(2);
  await second;
  expect(await Promise.race([settled, Promise.resolve('waiting')])).toBe('waiting');
  saves[0]!.answer(1);
  expect(await settled).toEqual([]);
  expect(counting.store.getState().statistics?.revision).toBe(2);
});

test('a count whose save failed is sent again, and an emptied field is no 0', async () => {
  const { counting, saves, sent } = startCounting();
  void counting.submitStocktakeCount('a', '');
  await sent(1);
  saves[0]!.fail();
  expect(await counting.settle()).toEqual(['a']);
  void counting.submitStocktakeCount('a', '');
  await sent(2);
  expect(saves.map(({ count }) => count)).toEqual([null, null]);
});
