/*
 * Checks how many events a calendar cell has room for, how many it reports as left out, and the
 * order in which events stand.
 */
import { expect, test } from 'vitest';
import {
  compareCalendarEvents,
  getHiddenEventCounts,
  maxDisplayedEvents,
  maxMonthCellEvents,
} from './cellEvents.ts';

test.each([
  ['all that fit are listed', 160, 5, 5],
  ['one line tells of the rest', 160, 7, 4],
  ['a cell without room lists none, not fewer', 20, 3, 0],
])('%s', (_, height, fetchedEventsCount, listed) =>
  expect(maxDisplayedEvents({ height, fetchedEventsCount })).toBe(listed),
);

// The day label takes 26 px first: 62 leaves 36, and (36 - 12 + 4) / 28 is exactly one line, so
// one pixel less lists none.
test.each([
  [100, 2],
  [62, 1],
  [61, 0],
  [0, 0],
])('a day of %i px in the month lists %i', (height, listed) =>
  expect(maxMonthCellEvents(height)).toBe(listed),
);

// A total of 0 counts as unknown, so the last case falls back on the 10 fetched events: 10 - 3 =
// 7.
test.each([
  ['with filters', true, 10, 6, [2, 4]],
  ['without', false, 10, 10, [6, 0]],
  ['the day has more than was sent', false, 64, 10, [60, 0]],
  ['the total is not known', true, 0, 3, [0, 7]],
])('what is left out: %s', (_, areAnyFiltersApplied, countOfAllEvents, matching, counts) => {
  const hidden = getHiddenEventCounts({
    areAnyFiltersApplied,
    countOfAllEvents,
    countOfFetchedEvents: 10,
    countOfEventsMatchingFilters: matching,
    maxNumberOfDisplayedEvents: 4,
  });
  expect([hidden.hiddenEventsCount, hidden.filteredEventsCount]).toEqual(counts);
});

test('events stand by start, then by end, then the newest first', () => {
  const at = (id: string, startEpoch: number, endEpoch: number) => ({ id, startEpoch, endEpoch });
  // Events 9 and 10 share both times, so the id decides. It must be compared as a number: as text,
  // "9" would rank above "10".
  const events = [at('1', 2, 3), at('9', 1, 2), at('2', 1, 5), at('10', 1, 2)];
  expect(events.toSorted(compareCalendarEvents).map(({ id }) => id)).toEqual(['10', '9', '2', '1']);
});
