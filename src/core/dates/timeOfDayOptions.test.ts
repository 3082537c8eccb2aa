/*
 * Checks the length, both ends and the value kinds of the list of times.
 */
import { expect, test } from 'vitest';
import { buildTimeOfDayOptions } from './timeOfDayOptions.ts';

test('every five minutes of a day', () => {
  const options = buildTimeOfDayOptions(false);
  expect(options).toHaveLength(288);
  expect([options[0], options.at(-1)]).toEqual([
    { value: 0, text: '12:00 AM' },
    { value: 86_100, text: '11:55 PM' },
  ]);
});

test.each([
  ['24hformat', '13:05'],
  ['timeString', '13:05:00'],
  ['secondsAsString', '47100'],
] as const)('%s gives %s', (kind, value) => {
  // Index 157 stands for 157 × 300 = 47,100 seconds, which is 13 hours and 5 minutes.
  expect(buildTimeOfDayOptions(true, kind)[157]).toEqual({ value, text: '13:05' });
});
