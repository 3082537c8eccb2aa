// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { currentHistory } from '#src/core/routing/history.ts';
import { openOfferedDrawer } from './calendarOffers.ts';

/**
 * Ten o'clock: 36 000 seconds is 10 × 3600.
 */
const LATER = { appt_startTime: 36_000 };

// In the first row the path contains `/new-appointment`, so the whole query is kept, group 5
// included, and just the time changes.
test.each([
  [
    'in the drawer that is open it goes on',
    'new-appointment',
    'date=2026-03-19&appt_groupId=5&appt_startTime=36000',
  ],
  ['in place of another drawer it begins anew', 'appointments/42', 'date=2026-03-19&appt_startTime=36000'],
])('a slot is pressed: %s', (_, drawer, query) => {
  // Group 5 and nine o'clock (32 400) stand in the address beforehand, so the result shows what
  // was dropped.
  currentHistory().replace(`/calendar/drawer/${drawer}?date=2026-03-19&appt_groupId=5&appt_startTime=32400`);
  openOfferedDrawer('/new-appointment', LATER);
  const { pathname, search } = currentHistory().location;
  expect(pathname + search).toBe(`/calendar/drawer/new-appointment?${query}`);
});
