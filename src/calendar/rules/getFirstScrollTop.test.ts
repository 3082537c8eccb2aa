/*
 * Checks how far down a calendar opens, with times given in hours and results in pixels.
 */
import { expect, test } from 'vitest';
import { getFirstScrollTop } from './getFirstScrollTop.ts';

const hours = (start: number, end: number) => ({ startSeconds: start * 3600, endSeconds: end * 3600 });
const today = '2026-03-19';
// 100 pixels an hour.
const scale = 100 / 3600;

// At 11.5 the now-line is at 1150 pixels. Less 192 for the room above it, that is 958, rounded
// down to hour 9 at 900, and 16 less for the label makes 884.
test.each([
  ['at work, what just was stays in view', today, [hours(9, 17)], 11.5, 884],
  ['before work, the day opens where it begins', today, [hours(9, 17), hours(7, 12)], 5, 684],
  ['after work, its end stays in view', today, [hours(9, 17), hours(12, 20)], 22, 1784],
  ['another day opens there, too', '2026-03-20', [hours(9, 17)], 11.5, 884],
  ['hours that are not known yet say nothing', '2026-03-20', [hours(0, 24)], 11.5, 784],
])('%s', (_, date, highlights, now, expected) => {
  const clock = { today, nowSeconds: now * 3600 };
  expect(getFirstScrollTop([{ date, highlights }], clock, scale)).toBeCloseTo(expected);
});
