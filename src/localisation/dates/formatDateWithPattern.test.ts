/*
 * Checks the texts that patterns produce in several languages, and the pattern that a name stands
 * for in each language and clock.
 */
import { afterEach, expect, test } from 'vitest';
import { setCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { getDatePattern } from './datePatterns.ts';
import { formatDateWithPattern } from './formatDateWithPattern.ts';

// The language is a module variable and would otherwise carry over into the next test.
afterEach(() => setCurrentLanguage('en-US'));

// The moment below is 23:05 UTC on 2 May, which is 00:05 on 3 May in London. So the rows also
// prove the conversion to the zone: the day is 3, and hour 0 reads as 12 with "h".
test.each([
  ['en-US', 'D MMM YYYY', '3 May 2026'],
  ['en-US', 'ddd D MMMM YY, h:mm A', 'Sun 3 May 26, 12:05 AM'],
  ['en-US', 'Do MMMM', '3rd May'],
  ['en-US', '[Day] DD/MM', 'Day 03/05'],
  ['de-DE', 'Do MMMM', '3. Mai'],
  ['cs-CZ', 'MMMM YYYY', 'květen 2026'],
  ['cs-CZ', 'D. MMMM', '3. května'],
  ['cs-CZ', 'D MMM', '3. kvě'],
  ['ar-SA', 'yyyy-MM-dd', '2026-05-03'],
])('%s: %s', (language, pattern, text) => {
  setCurrentLanguage(language);
  expect(formatDateWithPattern('2026-05-02T23:05:00Z', pattern, 'Europe/London')).toBe(text);
});

test.each([
  ['en-US', 'date', 'MMM D, YYYY'],
  ['en-GB', 'date', 'D MMM YYYY'],
  ['es-ES', 'month_title', 'MMMM [de] YYYY'],
  ['en-GB', 'time_no_meridiem.12h', 'h:mm'],
  ['en-GB', 'time_no_meridiem.24h', 'HH:mm'],
])('the pattern of %s for %s', (language, name, pattern) => {
  setCurrentLanguage(language);
  expect(getDatePattern(`moment.${name}`)).toBe(pattern);
});

test('a name has either the bare form or one for each clock', () => {
  for (const key of [
    'moment.date.12h',
    'moment.day_of_year_with_time',
    'moment.nothing',
    'moment.constructor',
  ]) {
    // `toThrow` with a string looks for it in the message, so the error must name the key. Plain
    // objects inherit `constructor`, so that key checks that inherited properties don't pass as
    // patterns.
    expect(() => getDatePattern(key)).toThrow(key);
  }
});
