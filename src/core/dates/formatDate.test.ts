/*
 * Checks the texts for days, times, moments and ranges, then the refusal of unreadable input and
 * the formatter cache. Much of the table is about which values move to the display zone: moments
 * do, clock readings don't, and a zoned value moves only in `formatDateTime`.
 */
import { expect, test, vi } from 'vitest';
import { getCachedDateTimeFormat } from './dateTimeFormat.ts';
import { formatDate, formatDateTime, formatTime } from './formatDate.ts';
import { setCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { formatDateRange, formatTimeRange } from './formatRange.ts';
import { Temporal } from './temporal.ts';

/**
 * The same moment is 15:30 in London, which is on summer time.
 */
const inTokyo = Temporal.ZonedDateTime.from('2026-05-03T23:30[Asia/Tokyo]');
const moment = '2026-05-03T22:30:00Z';
const london = { displayTimeZone: 'Europe/London' };

// The texts are made while the table is built, before a test runs, so one that throws stops the
// whole file and not just its own case.
test.each([
  [
    'a day stays that day in each zone',
    formatDate('2026-05-03', { displayTimeZone: 'America/New_York' }),
    'May 3, 2026',
  ],
  ['a moment falls on the zone’s day', formatDate('2026-05-03T23:30:00Z', london), 'May 4, 2026'],
  ['a zoned date keeps its own day', formatDate(inTokyo, london), 'May 3, 2026'],
  ['text without an offset is a clock reading', formatTime('2026-05-03T09:05:00', london), '9:05 AM'],
  ['a moment’s time is the zone’s', formatTime(moment, london), '11:30 PM'],
  ['a zoned time keeps its own clock', formatTime(inTokyo, london), '11:30 PM'],
  [
    'a plain time is never moved',
    formatTime(Temporal.PlainTime.from('09:05'), { displayTimeZone: 'Asia/Tokyo' }),
    '9:05 AM',
  ],
  ['a year can be left out', formatDate('2026-05-03', { showYear: false }), 'May 3'],
  [
    'a format without a year stays',
    formatDate('2026-05-03', { showYear: false, format: 'day-numeric-month-long' }),
    'May 3',
  ],
  [
    'a zoned moment shows in its own zone',
    formatDateTime(inTokyo, { timeFormat: '24h' }),
    'May 3, 2026, 23:30',
  ],
  ['or in another', formatDateTime(inTokyo, { ...london, timeFormat: '24h' }), 'May 3, 2026, 15:30'],
  ['equal days are written once', formatDateRange('2026-05-03', '2026-05-03'), 'May 3, 2026'],
  ['equal times are written once', formatTimeRange('09:00', '09:00', { timeFormat: '12h' }), '9:00 AM'],
  [
    'a range over midnight names both ends',
    formatTimeRange('22:00', '02:00', { timeFormat: '12h' }),
    '10:00 PM – 2:00 AM',
  ],
])('%s', (_, text, expected) => expect(text).toBe(expected));

test('the current year is left out by "auto"', () => {
  // Half an hour before the year ends in UTC, the zone that counts when none is given.
  vi.useFakeTimers({ now: new Date('2026-12-31T23:30:00Z') });
  expect(formatDate('2026-05-03', { showYear: 'auto' })).toBe('May 3');
  expect(formatDate('2025-05-03', { showYear: 'auto' })).toBe('May 3, 2025');
  // In Tokyo it is 2027 already.
  expect(formatDate('2026-05-03', { showYear: 'auto', displayTimeZone: 'Asia/Tokyo' })).toBe('May 3, 2026');
  // The clock is shared, so later tests need the real one back.
  vi.useRealTimers();
});

test('a short date is short in Portuguese, too', () => {
  // The language is shared too. Both texts are made first and English is restored before the
  // comparison, so a mismatch can't leave Portuguese behind.
  setCurrentLanguage('pt-BR');
  const texts = [formatDate('2026-05-03'), formatDateRange('2026-05-03', '2026-06-01', { showYear: false })];
  setCurrentLanguage('en-US');
  expect(texts).toEqual(['3 mai. 2026', expect.stringMatching(/^3 mai\..*1 jun\.$/)]);
});

test('what can’t be read is refused by name', () => {
  // An instant has no zone of its own to fall back on.
  expect(() => formatDateTime(Temporal.Instant.from(moment))).toThrow('needs displayTimeZone');
  expect(() => formatDate('tomorrow')).toThrow('formatDate can\'t read "tomorrow"');
  expect(() => formatDate('2026-05-03', { format: 'noSuchFormat' as 'longDateFormat' })).toThrow(
    'noSuchFormat',
  );
});

test('the formatter that was unused for longest makes room', () => {
  // Each offset makes a key of its own, an easy way to get many different formatters.
  const get = (minutes: number) =>
    getCachedDateTimeFormat('en', {
      format: 'timeOfDay',
      timeZone: `+00:${String(minutes).padStart(2, '0')}`,
    });
  // The keys 0 to 49 fill all 50 places and push out whatever earlier tests left. Asking for 0
  // again makes 1 the oldest, so 50 takes the place of 1.
  const [first, second] = [get(0), get(1)];
  for (let minutes = 2; minutes < 50; minutes += 1) get(minutes);
  get(0);
  get(50);
  expect(get(0)).toBe(first);
  expect(get(1)).not.toBe(second);
});
