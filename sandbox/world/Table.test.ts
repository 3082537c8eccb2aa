/*
 * Runs Table and its List together: sorting, searching and paging, then later writes, then late
 * filling. Each list case builds its own table through openList, so no write reaches the next one.
 * A result is one string, the ids in order and the total before paging.
 */
import { expect, test, vi } from 'vitest';
import { ofBusiness } from './keys.ts';
import { Table } from './Table.ts';

function openList() {
  const table = new Table<{ id: string; businessId: string; name: string; visits: number }>('people');
  const list = table.list({
    group: ofBusiness,
    words: ({ name }) => name,
    orders: { name: ({ name }) => name, visits: ({ visits }) => visits },
  });
  // The position becomes the id, so 2310 reads Ann Hall, Bo Marsh, émile Roy, Zoe Hall. Compared
  // as text, 100 visits would come before 9.
  for (const [index, name] of ['Zoe Hall', 'émile Roy', 'Ann Hall', 'Bo Marsh'].entries())
    table.add({ id: String(index), businessId: '5', name, visits: [10, 9, 9, 100][index]! });
  // Another business's row, which must stay out of the results until a test moves it.
  table.add({ id: '9', businessId: '7', name: 'Ann Other', visits: 0 });
  const ids = (query?: Parameters<typeof list>[1]) => {
    const { rows, total } = list('5', query);
    return `${rows.map(({ id }) => id).join('')} of ${total}`;
  };
  return { table, ids };
}

test.each([
  ['accents and case do not sort', {}, '2310 of 4'],
  ['numbers sort as numbers, equal rows by id', { orderBy: 'visits' }, '1203 of 4'],
  ['a page from the end', { descending: true, offset: 1, limit: 2 }, '13 of 4'],
  ['a page past the end', { offset: 8, limit: 2 }, ' of 4'],
  ['words in any order', { search: 'HALL an' }, '2 of 1'],
  ['words that begin with the search first', { search: 'h', bestFirst: true }, '203 of 3'],
  ['a search counts all matches', { search: 'hall', offset: 1, limit: 1 }, '0 of 2'],
  ['a search without accents', { search: 'emi' }, '1 of 1'],
  ['a row counts once, however often it holds the word', { search: 'l' }, '210 of 3'],
  ['no word runs from one row into the next', { search: 'hallbo' }, ' of 0'],
] as const)('a list: %s', (_, query, found) => expect(openList().ids(query)).toBe(found));

test('a list follows rows that come, change and go', () => {
  const { table, ids } = openList();
  expect(ids({ search: 'hall' })).toBe('20 of 2');
  table.change('0', { name: 'Abe Lund' });
  table.remove('3');
  // Ann Other moves from business 7 to 5, which brings the total back to 4.
  table.change('9', { businessId: '5' });
  expect([ids(), ids({ search: 'hall' })]).toEqual(['0291 of 4', '2 of 1']);
});

test('a table is filled once, when it is first asked for, and before a new id is given', () => {
  const table = new Table<{ id: string }>('sales');
  const fill = vi.fn(() => table.add({ id: table.newId('5') }));
  table.fillLater(fill);
  expect(fill).not.toHaveBeenCalled();
  // newId runs the filling first, which uses up 5000001, so the caller gets 5000002. The size then
  // finds nothing left to fill.
  expect([table.newId('5'), table.size, fill.mock.calls.length]).toEqual(['5000002', 1, 1]);
});
