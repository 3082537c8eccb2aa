/*
 * Checks in a table of cases when selectRows switches between a list of ids, "all" and nothing.
 */
import { expect, test } from 'vitest';
import {
  ALL_ROWS_CONFIG,
  EMPTY_ROWS_CONFIG,
  getSelectedIds,
  type RowsConfig,
  type SelectableList,
  selectRows,
} from './rowsConfig.ts';

const EVERYBODY = ['a', 'b', 'c', 'd'];
const only = (...included: string[]) => ({ ...EMPTY_ROWS_CONFIG, included });
const allBut = (...excluded: string[]) => ({ ...ALL_ROWS_CONFIG, excluded });

// Each case gives a title, the selection before, the ids to change, whether to select them, the
// list's options and the ids expected afterwards. In the first, "a" plus "b" reaches the total of
// 2, so the result is "all", which resolves to all four ids of EVERYBODY.
test.each<[string, RowsConfig, string[], boolean, Partial<SelectableList>, string]>([
  ['reaching the total is "all"', only('a'), ['b'], true, { totalCount: 2 }, 'abcd'],
  [
    'not for the only match of a search that is outlived',
    only(),
    ['a'],
    true,
    { totalCount: 1, alwaysPreserveSelectionState: true },
    'a',
  ],
  ['not with "select all" hidden', only(), ['a', 'b'], true, { totalCount: 2, hideSelectAll: true }, 'ab'],
  ['not with a total of 0', only('a'), ['a'], false, { totalCount: 0 }, ''],
  ['a page takes back only its own exclusions', allBut('a', 'c'), ['c', 'd'], true, { totalCount: 4 }, 'bcd'],
  ['taking out the last leaves nothing', allBut('a'), ['b'], false, { totalCount: 2 }, ''],
  [
    'but the only match of a search leaves the rest',
    allBut(),
    ['a'],
    false,
    { totalCount: 1, alwaysPreserveSelectionState: true },
    'bcd',
  ],
])('%s', (_, before, ids, isSelected, list, selected) => {
  // The changed ids double as the displayed rows.
  const after = selectRows(before, ids, isSelected, { rowIds: ids, ...list });
  expect(getSelectedIds(after, EVERYBODY).join('')).toBe(selected);
});
