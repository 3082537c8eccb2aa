/*
 * Checks where a swiped track comes to rest and how many timelines it passes, on a 300-pixel page
 * of 100-pixel timelines.
 */
import { expect, test } from 'vitest';
import { getNextTranslateValue } from './swipe.ts';

/**
 * A quarter of the page is 75 pixels, so 40 at rest speed counts as no swipe.
 */
const track = { speed: 0, parentWidth: 300, timelineWidth: 100, snapToTimelines: false };

test.each([
  ['a short slow movement goes back', { ...track, delta: -40 }, 0, 0],
  ['a quick one turns the page', { ...track, delta: -40, speed: -0.6 }, -300, 3],
  ['a long one does, too', { ...track, delta: 160 }, 300, 3],
  ['three days go on one by one', { ...track, delta: -160, snapToTimelines: true }, -200, 2],
  ['and at least by one', { ...track, delta: 30, speed: 0.6, snapToTimelines: true }, 100, 1],
])('%s', (_, movement, nextTranslate, timelinesOffset) =>
  expect(getNextTranslateValue(movement)).toEqual({ nextTranslate, timelinesOffset }),
);
