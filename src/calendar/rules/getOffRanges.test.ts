/*
 * Checks that shifts, in whatever order, leave the right times off between hour 0 and hour 24.
 */
import { expect, test } from 'vitest';
import { getOffRanges } from './getOffRanges.ts';

const read = (text: string) =>
  text
    .split(' ')
    .filter(Boolean)
    .map((range) => {
      const [start = 0, end = 0] = range.split('-').map((hour) => Number(hour) * 3600);
      return { startSeconds: start, endSeconds: end };
    });

// In "9-14 10-12" the second shift ends inside the first, so the time off begins at 14, not at 12.
test.each([
  ['', '0-24'],
  ['9-17', '0-9 17-24'],
  ['13-17 9-12', '0-9 12-13 17-24'],
  ['9-14 10-12', '0-9 14-24'],
  ['0-24', ''],
])('who works %s is off %s', (shifts, off) => expect(getOffRanges(read(shifts))).toEqual(read(off)));
