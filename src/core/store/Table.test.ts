/*
 * Checks that a Table stays as it was when a draft of it is edited, keeps its rows in order of
 * arrival and finds them by id. Changes go through edit, some work on the draft, and finish, which
 * returns the table to compare.
 */
import { expect, test } from 'vitest';
import { Table, type TableDraft } from './Table.ts';

interface Person {
  id: string;
  name?: string;
}

const change = (table: Table<Person>, work: (draft: TableDraft<Person>) => void) => {
  const draft = table.edit();
  work(draft);
  return draft.finish();
};
const put = (table: Table<Person>, ...ids: string[]) =>
  change(table, (draft) => ids.forEach((id) => draft.put({ id, name: `${id}!` })));
const idsOf = (table: Table<Person>) =>
  table
    .all()
    .map(({ id }) => id)
    .join('');

test('tables that grew out of each other each keep their own rows', () => {
  const first = put(new Table<Person>(), 'a', 'b');
  const second = put(first, 'c');
  // Both second and sibling grow from first, but c is third in one and fourth in the other, so a
  // place shared between them would find the wrong row.
  const sibling = put(first, 'd', 'c');
  const later = put(second, 'd');

  expect([first, second, sibling, later].map(idsOf)).toEqual(['ab', 'abc', 'abdc', 'abcd']);
  expect(first.get('c')).toBeUndefined();
  expect(sibling.get('d')?.name).toBe('d!');
  expect(sibling.get('c')?.name).toBe('c!');
  expect(second.get('d')).toBeUndefined();
});

test('a removed row leaves the others where they can be found', () => {
  const before = put(new Table<Person>(), 'a', 'b', 'c');
  const after = change(before, (draft) => draft.remove(new Set(['a'])));
  // Once removed, a has lost its old place and joins at the end, giving bca.
  const again = put(after, 'a');

  expect(idsOf(after)).toBe('bc');
  expect(after.get('c')?.id).toBe('c');
  expect(after.get('a')).toBeUndefined();
  expect(idsOf(again)).toBe('bca');
  expect(idsOf(before)).toBe('abc');
});

test('news that says nothing new changes nothing', () => {
  const resource = { type: 'people', id: 'a', attributes: { name: 'Ada', tags: [{ color: 'red' }] } };
  const before = change(new Table<Person>(), (draft) => draft.receive(resource));
  // The clone shares no objects with the original, so only a comparison by content can tell that
  // nothing is new.
  const same = change(before, (draft) => draft.receive(structuredClone(resource)));
  const renamed = change(before, (draft) => draft.receive({ ...resource, attributes: { name: 'Eve' } }));

  expect(same).toBe(before);
  // The tags survive although the second message lacks them: received attributes are merged into
  // the row.
  expect(renamed.get('a')).toEqual({ id: 'a', name: 'Eve', tags: [{ color: 'red' }] });
  expect(before.get('a')?.name).toBe('Ada');
});
