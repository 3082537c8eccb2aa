import type { BookingEvent } from '#src/calendar/state/CalendarEvent.ts';
import type { Timeline } from '#src/calendar/state/Timeline.ts';

/** A booking and the index of its column. */
export interface PlacedBooking {
  column: number;
  event: BookingEvent;
}

export type GridDirection = 'up' | 'down' | 'back' | 'on';

type Column = Pick<Timeline, 'events'>;

const bookingsOf = ({ events }: Column) =>
  events.filter((event): event is BookingEvent => event.type === 'booking');

/** Finds a booking by its id; nothing if it isn't in these columns. */
export function findBooking(columns: readonly Column[], id: string): PlacedBooking | undefined {
  for (const [column, content] of columns.entries()) {
    const event = bookingsOf(content).find((booking) => booking.id === id);
    if (event) return { column, event };
  }
  return undefined;
}

/** The booking that begins nearest to a time, in this column or in the next one that has any. */
export function findBookingNear(
  columns: readonly Column[],
  start: number,
  seconds: number,
  step: 1 | -1 = 1,
): PlacedBooking | undefined {
  for (let column = start; column >= 0 && column < columns.length; column += step) {
    const [event] = bookingsOf(columns[column]!).toSorted(
      (a, b) => Math.abs(a.startSeconds - seconds) - Math.abs(b.startSeconds - seconds),
    );
    if (event) return { column, event };
  }
  return undefined;
}

/** Where an arrow key leads: along the column, or to the next one that has bookings. */
export function findNextBooking(
  columns: readonly Column[],
  { column, event }: PlacedBooking,
  direction: GridDirection,
): PlacedBooking | undefined {
  if (direction === 'on') return findBookingNear(columns, column + 1, event.startSeconds);
  if (direction === 'back') return findBookingNear(columns, column - 1, event.startSeconds, -1);
  const bookings = bookingsOf(columns[column]!);
  const next = bookings[bookings.indexOf(event) + (direction === 'down' ? 1 : -1)];
  return next && { column, event: next };
}
