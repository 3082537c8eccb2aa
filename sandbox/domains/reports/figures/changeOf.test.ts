/*
 * Checks the percentages of `changeOf`, and when it gives none.
 */
import { expect, test } from 'vitest';
import { changeOf } from './changeOf.ts';

// The numbers are now, before, the records before, and the result. From 100 to 350 is 250 per
// cent, which needs enough records; 1900 per cent is never shown.
test.each([
  ['more', 150, 100, 40, 50],
  ['less', 60, 100, 40, -40],
  ['nothing any more', 0, 100, 3, -100],
  ['more refunds', -300, -100, 40, 200],
  ['fewer refunds', -50, -100, 40, -50],
  ['a loss after a gain', -50, 100, 40, null],
  ['a gain after a loss', 50, -100, 40, null],
  ['nothing before', 50, 0, 0, null],
  ['nothing to measure', null, 100, 40, null],
  ['twice as much as a few records', 200, 100, 3, 100],
  ['a jump from a few records', 350, 100, 3, null],
  ['a jump from many', 350, 100, 40, 250],
  ['a jump from next to nothing', 2000, 100, 40, null],
])('%s', (_, now, before, records, change) => expect(changeOf(now, before, records)).toBe(change));
