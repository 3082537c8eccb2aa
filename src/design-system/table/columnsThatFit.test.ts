/*
 * Checks which columns `columnsThatFit` keeps as the room shrinks.
 */
import { expect, test } from 'vitest';
import { columnsThatFit } from './columnsThatFit.ts';

/**
 * `tag` has no size and counts as 150, so all five need 300 + 170 + 150 + 100 + 110 = 830.
 */
const columns = [
  { id: 'name', size: 300 },
  { id: 'mobile', size: 170, importance: 2 },
  { id: 'tag', importance: 1 },
  { id: 'visits', size: 100, importance: 1 },
  { id: 'sales', size: 110 },
];

// Each room is 1px short of what the row before needs: 830, then 730 and 580.
test.each([
  ['all have room', 830, 'name mobile tag visits sales'],
  ['of equals the last goes first', 829, 'name mobile tag sales'],
  ['then the other', 729, 'name mobile sales'],
  ['what matters more follows', 579, 'name sales'],
  ['the rest stays in any room', 0, 'name sales'],
])('%s', (_, room, shown) => {
  const ids = columnsThatFit(columns, room).map(({ id }) => id);
  expect(ids.join(' ')).toBe(shown);
});
