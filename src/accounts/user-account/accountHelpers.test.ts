import { expect, test } from 'vitest';
import { formatRelativeDayDateTime } from './formatRelativeDayDateTime.ts';
import { maskEmail, maskPhoneNumber } from './masks.ts';

test.each([
  ['+44 7700900101', '+44 *******101'],
  ['+44 7700 9001011', '+44 ********1011'],
  ['447700900101', ''],
  [null, ''],
])('the number %s is masked as %j', (number, masked) => expect(maskPhoneNumber(number)).toBe(masked));

test('a blank in the last fifth of a number gives no stars', () =>
  expect(maskPhoneNumber('+4477009001 1')).not.toContain('*'));

test.each([
  ['priya@a.example', 'p**a@a.example'],
  ['nell@a.example', 'n*l@a.example'],
  ['jun@a.example', 'jn@a.example'],
  ['jo@a.example', 'jo@a.example'],
  ['j@a.example', 'j@a.example'],
])('%s is masked as %s', (email, masked) => expect(maskEmail(email)).toBe(masked));

test.each([
  ['2026-03-30T00:05', true, 'Today at 00:05'],
  // That day has only 23 hours.
  ['2026-03-29T23:50', false, 'Yesterday at 11:50 PM'],
  ['2026-03-28T23:50', false, 'Saturday, March 28, 2026 at 11:50 PM'],
  ['2026-03-31T09:00', false, 'Tuesday, March 31, 2026 at 9:00 AM'],
])('%s, seen from 30 March', (moment, use24Hour, text) => {
  const at = (time: string) => Temporal.ZonedDateTime.from(`${time}[Europe/London]`);
  expect(formatRelativeDayDateTime(at('2026-03-30T00:10'), at(moment), use24Hour)).toBe(text);
});
