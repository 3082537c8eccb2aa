/*
 * Checks which tables of a read count as outdated after later writes, using only the turn numbers
 * that one Revisions hands out.
 */
import { expect, test } from 'vitest';
import { Revisions } from './Revisions.ts';

test.each([
  ['nothing has changed', [], []],
  ['another row has changed', [['services', '2']], []],
  ['the row has changed', [['services', '1']], ['services']],
  ['any row of a list has changed', [['bookings', '7']], ['bookings']],
  ['an earlier write of the same save has changed it', [['services', '1', 'own']], []],
] as const)('a read is outdated or not if %s', (_, writes, tables) => {
  // This write takes a lower turn than the read named next, so it alone never outdates it.
  const revisions = new Revisions();
  revisions.noteWrite('services', '1', undefined);
  const read = `services:1 bookings ${revisions.nameRead()}`;
  for (const [table, id, by] of writes) revisions.noteWrite(table, id, by && read);
  expect([...revisions.changedSince(read)]).toEqual(tables);
});

test('two people who have read the same are told apart, and a restart ends every read', () => {
  const revisions = new Revisions();
  const [ours, theirs] = [1, 2].map(() => `services ${revisions.nameRead()}`);
  revisions.noteWrite('services', '1', ours);
  expect([ours, theirs].map((read) => revisions.changedSince(read!).size)).toEqual([0, 1]);
  // Turn 1 lies before the clock value that counting began from, which outdates any source,
  // written or not.
  expect(revisions.changedSince('services @1').size).toBe(1);
});
