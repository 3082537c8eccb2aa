/*
 * Checks where the arrow keys lead from a booking in a small grid whose middle column has no
 * bookings.
 */
import { expect, test } from 'vitest';
import type { CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';
import { findNextBooking, type GridDirection, type PlacedBooking } from './findNextBooking.ts';

const event = (id: string, hour: number, type = 'booking') =>
  ({ id, type, startSeconds: hour * 3600 }) as CalendarEvent;

const columns = [
  { events: [event('early', 9), event('lunch', 12, 'blocked-time'), event('late', 14)] },
  { events: [event('away', 9, 'time-off')] },
  { events: [event('morning', 10), event('afternoon', 15)] },
];

// Down from "early" passes over the blocked lunch. Sideways, the column with only time off is
// skipped and the nearest start wins: from 14:00, the booking at 15:00 is one hour away and the
// one at 10:00 four. At the edge there is no wrapping round.
test.each<[from: string, direction: GridDirection, to: string | undefined]>([
  ['early', 'down', 'late'],
  ['early', 'up', undefined],
  ['late', 'on', 'afternoon'],
  ['early', 'on', 'morning'],
  ['afternoon', 'back', 'late'],
  ['morning', 'on', undefined],
])('from %s %s leads to %s', (from, direction, to) => {
  const column = columns.findIndex(({ events }) => events.some(({ id }) => id === from));
  // The event must be the very object from the column, since up and down find its position with
  // `indexOf`.
  const place = { column, event: columns[column]!.events.find(({ id }) => id === from) } as PlacedBooking;
  expect(findNextBooking(columns, place, direction)?.event.id).toBe(to);
});
