/*
 * Checks that a birthday today counts as the next one, that a past one moves to next year, and
 * that 29 February adapts.
 */
import { expect, test } from 'vitest';
import { nextBirthday } from './birthdays.ts';

test.each([
  ['today', [19, 3], '2026-03-19', '2026-03-19'],
  ['next year', [18, 3], '2026-03-19', '2027-03-18'],
  ['29 February in a usual year', [29, 2], '2026-02-21', '2026-02-28'],
  ['29 February in a leap year', [29, 2], '2028-02-21', '2028-02-29'],
] as const)('%s', (_, [day, month], today, expected) =>
  expect(nextBirthday({ day, month, year: null }, today)).toBe(expected),
);
