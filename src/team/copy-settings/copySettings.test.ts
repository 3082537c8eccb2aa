/*
 * Checks how colleagues are split by their last update, with a fixed current time so that the
 * result doesn't depend on the clock.
 */
import { expect, test } from 'vitest';
import type { Employee } from '#src/core/entities/Employee.ts';
import { groupTeamMembers } from './CopyTeamMemberSettings.tsx';

test('who was set up within a day stands first', () => {
  const at = (updatedAt?: string) => ({ updatedAt }) as Employee;
  const dict = { a: at('2026-03-18T13:00:00Z'), b: at('2026-03-18T11:00:00Z'), c: at() };
  // Measured from the time passed in, a changed 23 hours ago and b 25 hours ago. c has no time and
  // counts as not recent, and 'gone' is missing from dict, so it is in neither group.
  expect(groupTeamMembers(dict, ['a', 'b', 'c', 'gone'], Date.parse('2026-03-19T12:00:00Z'))).toEqual({
    recentlyUpdatedTeamMemberIds: ['a'],
    allOtherTeamMemberIds: ['b', 'c'],
  });
});
