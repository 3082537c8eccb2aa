/*
 * Checks the search for the earliest slot in which at least one column is at work with nothing
 * booked. Shifts and bookings are written as hours in text and turned into seconds, and the search
 * steps through the day by 900 seconds.
 */
import { expect, test } from 'vitest';
import { firstFreeStart } from './firstFreeStart.ts';

/** "9-17" */
const hours = (text: string) =>
  text
    .split(' ')
    .filter(Boolean)
    .map((range) => {
      const [start = 0, end = 0] = range.split('-').map(Number);
      return { startSeconds: start * 3600, endSeconds: end * 3600 };
    });
const day = (shifts: string, events = '') => ({ highlights: hours(shifts), events: hours(events) });

// A shift from 9.1 begins at second 32760: the slot at 32400 starts too early, so the one at
// 33300, or 9.25 hours, is the first that fits.
test.each([
  ['the start of the shift', [day('9-17')], 9],
  ['after what is booked first', [day('9-17', '9-10 10-11.5')], 11.5],
  ['the gap before a booking', [day('9-17', '9.5-17')], 9],
  ['whoever of the team is free first', [day('9-17', '9-12'), day('10-18')], 10],
  ['the next step of the grid', [day('9.1-17')], 9.25],
  ['never on a day off', [day('')], undefined],
  ['never on a full day', [day('9-12 13-17', '9-12 13-17')], undefined],
])('the first free time is %s', (_, columns, hour) =>
  expect(firstFreeStart(columns, 900)).toBe(hour === undefined ? undefined : hour * 3600),
);
