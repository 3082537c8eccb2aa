/*
 * Checks how a pointer position in pixels becomes a column, a position across it and a time, and
 * which boxes then make room for the pointer.
 */
import { expect, test } from 'vitest';
import type { CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';
import { findNearbyEvents, getGridPlace } from './gridPlace.ts';

/**
 * At this scale a day is 1728 pixels high, so 720 pixels are 36000 seconds and 9000 lie beyond
 * midnight.
 */
const grid = { columnWidth: 100, columnCount: 3, scale: 0.02 };

test.each([
  ['inside', 250, 720, { column: 2, across: 0.5, seconds: 36_000 }],
  ['beyond the last column and the end of the day', 400, 9000, { column: 2, across: 1, seconds: 86_399 }],
  ['before the first column and the morning', -20, -5, { column: 0, across: 0, seconds: 0 }],
])('a pointer %s has a place', (_, x, y, place) => expect(getGridPlace(x, y, grid)).toEqual(place));

test('only the last of several boxes makes room, and only while the pointer is on it', () => {
  const event = (key: string, start: number, end: number) =>
    ({ key, type: 'booking', startSeconds: start, endSeconds: end }) as CalendarEvent;
  // The third box begins at the second the others end, so it doesn't share the width with them:
  // 0.2 across is enough for it, but not for the right one.
  const events = [event('left', 0, 100), event('right', 0, 100), event('later', 100, 200)];
  const near = (seconds: number, across: number) => findNearbyEvents(events, { column: 0, seconds, across });
  expect(near(50, 0.2)).toEqual([]);
  expect(near(50, 0.7)).toEqual(['right']);
  expect(near(150, 0.2)).toEqual(['later']);
});
