/*
 * Checks the order of the result, and what happens to unknown and repeated ids.
 */
import { expect, test } from 'vitest';
import { orderByIds } from './orderByIds.ts';

test('records follow the ids, each once', () => {
  const [ana, ben, otherBen] = [{ id: '1' }, { id: '2' }, { id: '2' }];
  expect(orderByIds([ana!, ben!, otherBen!], ['2', '9', '1', '2'])).toEqual([ben, ana]);
  // Both records with id 2 have equal content, so only `toBe` shows that the first one wins.
  expect(orderByIds([ana!, ben!, otherBen!], ['2'])[0]).toBe(ben);
});
