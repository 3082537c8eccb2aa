/*
 * Pins down the two pure functions of the schedule, with today passed in so that no clock is
 * involved.
 */
import { expect, test } from 'vitest';
import { isNf525ReminderDue, nf525SeenKey } from './nf525Schedule.ts';

// Against 17 August, 11 August is 6 days back and 10 August is 7, which are the two sides of the
// weekly limit. "soon" can't be parsed, so it is due.
test.each([
  ['pre4w', '', true],
  ['pre4w', '2026-08-11', false],
  ['pre4w', '2026-08-10', true],
  ['pre1w', '2026-08-17', false],
  ['pre1w', '2026-08-16', true],
  ['overdue', '2026-08-16', true],
  ['pre4w', 'soon', true],
] as const)('in %s, last seen on "%s", on 17 August: %s', (phase, lastSeen, isDue) =>
  expect(isNf525ReminderDue(phase, lastSeen, '2026-08-17')).toBe(isDue),
);

test.each([
  ['12', '34', 'nf525-announcement-last-seen:v1:12:34'],
  ['12', undefined, 'nf525-announcement-last-seen:v1:12:unknown'],
])('the key of %s and %s', (providerId, employeeId, key) =>
  expect(nf525SeenKey(providerId, employeeId)).toBe(key),
);
