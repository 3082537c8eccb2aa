/*
 * Checks createCounting against a fake server whose saves are answered or failed by hand, so that
 * a test can choose the order of the answers. Each save is recorded with its count and stays
 * pending until the test settles it. The fake keeps a single stored count for all products.
 */
import { expect, test } from 'vitest';
import type { StocktakeStatistics } from '#src/catalog/wire.ts';
import { createCounting } from './createCounting.ts';

function startCounting() {
  /** What the server has. A colleague may change it. */
  const stored: { count: number | null } = { count: 5 };
  const saves: { count: number | null; answer: (revision: number) => void; fail: () => void }[] = [];
  const counting = createCounting({
    storedCountOf: () => 5,
    readCount: async () => stored.count,
    onFailure: () => {},
    save: (_productId, count) =>
      new Promise((resolve, reject) => {
        saves.push({
          count,
          // Stores the count before resolving, as later reads take it from there.
          answer(revision) {
            stored.count = count;
            resolve({ revision } as StocktakeStatistics);
          },
          fail: () => reject(new Error('Lost')),
        });
      }),
  });
  // A submit reads the newest count before it saves, so the save shows up a little later and has
  // to be polled for.
  const sent = (count: number) => expect.poll(() => saves.length).toBe(count);
  return { counting, saves, sent, stored };
}

test('the totals are the newest, whichever answer comes last, and completing waits for both', async () => {
  const { counting, saves, sent } = startCounting();
  void counting.submitStocktakeCount('a', '1');
  const second = counting.submitStocktakeCount('b', '2');
  await sent(2);
  const settled = counting.settle();
  saves[1]!.answer(2);
  await second;
  // Product a is still saving, so settle must lose the race against the resolved promise.
  expect(await Promise.race([settled, Promise.resolve('waiting')])).toBe('waiting');
  saves[0]!.answer(1);
  expect(await settled).toEqual([]);
  // Revision 1 came in last, but takeStatistics keeps 2, the higher one.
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
  // Both attempts send null, which is how toCount reads an empty text; Number('') would be 0.
  expect(saves.map(({ count }) => count)).toEqual([null, null]);
});

test('a colleague’s count is only replaced on purpose, and a scan adds one to it', async () => {
  const { counting, saves, sent, stored } = startCounting();
  counting.notice(['a']);
  stored.count = 10;
  await counting.submitStocktakeCount('a', '12');
  expect(counting.store.getState().entered.a).toEqual({ text: '12', state: 'clashing', other: 10 });
  // 10 is none of the counts known to this page, so 12 isn't sent and settle names the product.
  expect([saves.length, await counting.settle()]).toEqual([0, ['a']]);

  void counting.choose('a', '12');
  await sent(1);
  saves[0]!.answer(1);
  expect(await counting.settle()).toEqual([]);

  stored.count = 8;
  void counting.countOneMore('a');
  await sent(2);
  // The scan read 8 and sent 9; the last known count of 5 would have given 6.
  expect(saves.map(({ count }) => count)).toEqual([12, 9]);
});
