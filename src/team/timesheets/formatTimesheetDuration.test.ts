/*
 * Checks each duration in both forms, to the minute and to the second.
 */
import { expect, test } from 'vitest';
import { formatTimesheetDuration } from './formatTimesheetDuration.ts';

const [MINUTE, HOUR, DAY] = [60, 3600, 86_400];

// An hour and 5 seconds is "1h" in both forms, because hours alone drop the seconds, while an hour
// and a minute gains "0s".
test.each([
  [0, '0min', '0s'],
  [30, '< 1min', '30s'],
  [MINUTE, '1min', '1min'],
  [MINUTE + 5, '1min', '1m 5s'],
  [HOUR, '1h', '1h'],
  [HOUR + 5, '1h', '1h'],
  [HOUR + MINUTE, '1h 1min', '1h 1m 0s'],
  [90 * MINUTE, '1h 30min', '1h 30m 0s'],
  [DAY, '1d', '1d'],
  [DAY + HOUR, '1d 1h', '1d 1h'],
  [DAY + 5, '1d', '1d 5s'],
  [DAY + MINUTE + 5, '1d 1min', '1d 1min'],
  [DAY + HOUR + MINUTE + 5, '1d 1h 1min', '1d 1h 1m 5s'],
])('%i seconds are %s, and to the second %s', (seconds, text, exact) => {
  expect(formatTimesheetDuration(seconds * 1000)).toBe(text);
  expect(formatTimesheetDuration(seconds * 1000, true)).toBe(exact);
});
