/*
 * Checks how activities are grouped, with Prague as the time zone, by comparing each group's label
 * and dates in order.
 */
import { expect, test } from 'vitest';
import { groupPackageActivities } from './groupPackageActivities.ts';

/**
 * A minute ahead of module load, so the entry still lies in the future when the grouping reads the
 * clock.
 */
const soon = new Date(Date.now() + 60_000).toISOString();
/**
 * The last moment is 00:30 on 1 February in Prague, although its UTC date is still 31 January.
 */
const [old, newer, midnight] = ['2024-01-10T10:00:00Z', '2025-01-10T10:00:00Z', '2025-01-31T23:30:00Z'];

test.each([
  ['nothing', [], []],
  [
    'the same month of two years',
    [old, newer],
    [
      ['January', newer],
      ['January', old],
    ],
  ],
  [
    'what is to come',
    [newer, soon],
    [
      ['Upcoming', soon],
      ['January', newer],
    ],
  ],
  [
    'a month that has begun in Prague',
    [newer, midnight],
    [
      ['February', midnight],
      ['January', newer],
    ],
  ],
])('groups %s', (_, moments, wanted) => {
  const groups = groupPackageActivities(
    moments.map((createdAt) => ({ createdAt })),
    'Europe/Prague',
  );
  expect(
    groups.map(({ label, activities }) => [label, ...activities.map(({ createdAt }) => createdAt)]),
  ).toEqual(wanted);
});
