/*
 * Pins the distances at which relative times change unit, and the counting of days by the
 * calendar.
 */
import { expect, test } from 'vitest';
import { formatRelativeDate, formatRelativeTime } from './relativeDate.ts';
import { Temporal } from './temporal.ts';

const numbers = new Intl.RelativeTimeFormat('en', { numeric: 'always' });
const noon = Date.UTC(2026, 4, 3, 12);

// `Math.round` rounds halves up: 30 seconds is 0.5 minutes and becomes 1, while -30 becomes -0,
// which reads "0 minutes ago".
test.each([
  [29.9, 'in 30 seconds'],
  [30, 'in 1 minute'],
  [-30, '0 minutes ago'],
  [-90, '1 minute ago'],
  [3569, 'in 59 minutes'],
  [3570, 'in 1 hour'],
  [84_599, 'in 23 hours'],
  [84_600, 'in 1 day'],
  [-9 * 86_400, '1 week ago'],
  [-40 * 86_400, '1 month ago'],
  [-800 * 86_400, '2 years ago'],
])('%s seconds from now: %s', (seconds, text) => {
  expect(formatRelativeTime(numbers, noon + seconds * 1000, noon, 'UTC')).toBe(text);
});

test('days are those of the zone, not spans of 24 hours', () => {
  // Half past midnight in London is 23:30 UTC on 2 May, so 23:25Z lies five minutes back.
  const referenceDate = Temporal.ZonedDateTime.from('2026-05-03T00:30[Europe/London]');
  expect(formatRelativeDate(Temporal.PlainDate.from('2026-05-02'), { referenceDate })).toBe('yesterday');
  expect(formatRelativeDate('2026-05-03', { referenceDate })).toBe('today');
  expect(formatRelativeDate('2026-05-02T23:25:00Z', { referenceDate })).toBe('5 minutes ago');
});
