/*
 * Checks that hiding work at other locations removes just those indicators and keeps object
 * identity wherever nothing changes, which is what spares a column from being drawn again.
 */
import { expect, test } from 'vitest';
import type { Timeline } from '#src/calendar/state/Timeline.ts';
import { filterCrossLocationIndicators } from './filterCrossLocationIndicators.ts';

const booking = { type: 'booking', key: 'booking-1' };
const elsewhere = { type: 'unavailability-indicator', indicatorKind: 'cross-location', key: 'elsewhere' };
const other = { type: 'unavailability-indicator', indicatorKind: 'other', key: 'other' };
const timeline = (...events: object[]) => ({ events }) as unknown as Timeline;

test('work at another location is hidden, and whatever stays the same is not drawn again', () => {
  const pages = [[], [timeline(booking), timeline(booking, elsewhere, other)], []];
  // `toBe` compares identity: when everything is shown, the very same array must come back.
  expect(filterCrossLocationIndicators(pages, true)).toBe(pages);

  const [, shown] = filterCrossLocationIndicators(pages, false);
  expect(shown![0]).toBe(pages[1]![0]);
  expect(shown![1]!.events).toEqual([booking, other]);
  // The page array is new here but the timeline is the same object, so the copy made by the call
  // above must be returned, not an equal one.
  expect(filterCrossLocationIndicators([pages[1]!], false)[0]![1]).toBe(shown![1]);
});
