/*
 * Checks that a moment given in UTC is judged and written on the clock of `now`: London is an hour
 * ahead in July, so 23:30Z on 1 July is already 00:30 today.
 */
import { expect, test } from 'vitest';
import { formatRelativeDateTime } from './shortDates.ts';
import { Temporal } from './temporal.ts';

test.each([
  ['2026-07-01T23:30Z', {}, 'Today at 00:30'],
  ['2026-07-01T17:05Z', {}, 'Yesterday at 18:05'],
  ['2026-07-01T17:05Z', { numberDate: true }, 'Jul 1, 2026 at 18:05'],
  ['2026-07-03T09:00Z', {}, 'Jul 3, 2026 at 10:00'],
])('%s on the clock of London', (moment, options, text) => {
  const now = Temporal.ZonedDateTime.from('2026-07-02T09:00[Europe/London]');
  expect(
    formatRelativeDateTime(now, Temporal.Instant.from(moment).toZonedDateTimeISO('UTC'), options, '24h'),
  ).toBe(text);
});
