/*
 * Checks the positions of rows in closed, open and nested groups.
 */
import { expect, test } from 'vitest';
import { getRowIndexMap } from './getRowIndexMap.ts';

const row = (id: string, nested = 0, parentId?: string) => ({
  id,
  parentId,
  getLeafRows: () => Array.from({ length: nested }),
});

// In the last case `A` is open, so `a` is 2; `a` is closed over two rows, so `B` is 2 + 1 + 2 = 5.
test.each([
  ['a closed group keeps the places of its rows', [row('A', 3), row('B')], [1, 5]],
  ['an open one does not', [row('A', 2), row('B', 1), row('b', 0, 'B'), row('C')], [1, 4, 5, 6]],
  ['a closed group in an open one', [row('A', 3), row('a', 2, 'A'), row('B')], [1, 2, 5]],
])('%s', (_, rows, positions) => expect([...getRowIndexMap(rows).values()]).toEqual(positions));
