/*
 * Checks that sorting by access level puts an owner first even if their own entry names a lower
 * level.
 */
import { expect, test } from 'vitest';
import type { ReportAccessLevel } from '#src/reports/wire.ts';
import { compareByAccessLevel } from './accessLevels.ts';

test('an owner comes first, whatever their entry says', () => {
  const entry = (name: string, level: ReportAccessLevel) => ({ name, level });
  // Priya is only a viewer by entry, so without the owner callback Tomasz would come first.
  const entries = [entry('Amara', 'viewer'), entry('Priya', 'viewer'), entry('Tomasz', 'manager')];
  const byLevel = compareByAccessLevel<'level', (typeof entries)[0]>('level', ({ name }) => name === 'Priya');
  expect(entries.toSorted(byLevel).map(({ name }) => name)).toEqual(['Priya', 'Tomasz', 'Amara']);
});
