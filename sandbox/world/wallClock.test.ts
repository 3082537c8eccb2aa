/*
 * Checks which calendar day a UTC moment falls on in a zone, with moments on both sides of local
 * midnight: Kathmandu is 5:45 ahead, so 18:15Z already starts its next day.
 */
import { expect, test } from 'vitest';
import { dayOnClock } from './wallClock.ts';

test.each([
  ['Europe/London', '2026-01-10T23:59:59.999Z', '2026-01-10'],
  ['Europe/London', '2026-06-10T22:59:59Z', '2026-06-10'],
  ['Europe/London', '2026-06-10T23:00:00Z', '2026-06-11'],
  // The night after the clocks went forward begins an hour early.
  ['Europe/London', '2026-03-29T00:30:00Z', '2026-03-29'],
  ['Europe/London', '2026-03-29T23:00:00Z', '2026-03-30'],
  ['America/New_York', '2026-06-10T03:30:00Z', '2026-06-09'],
  ['Asia/Kathmandu', '2026-06-10T18:14:00Z', '2026-06-10'],
  ['Asia/Kathmandu', '2026-06-10T18:15:00Z', '2026-06-11'],
  ['Pacific/Auckland', '2026-12-31T11:00:00Z', '2027-01-01'],
])('in %s the day of %s is %s', (timeZone, moment, day) => {
  const dayOf = dayOnClock({ timeZone });
  // The second call finds the UTC day in the clock's map, so the remembered answer is compared
  // too.
  expect([dayOf(moment), dayOf(moment)]).toEqual([day, day]);
});
