/*
 * Checks that a booking without a client name counts as a walk-in only if it has no customer id
 * either.
 */
import { expect, test } from 'vitest';
import type { BookingEvent } from '#src/calendar/state/CalendarEvent.ts';
import { clientName } from './bookingName.ts';

test.each([
  ['Hannah Weiss', '5000001', 'Hannah Weiss'],
  ['', '5000299', 'Unnamed client'],
  [null, null, 'Walk-In'],
])('%j of client %j is called %s', (client, customerId, name) => {
  const record = { details: { customerId } } as BookingEvent['record'];
  expect(clientName({ client, record })).toBe(name);
});
