/*
 * These tests pin down how a calendar address is taken apart: the query into page parameters and
 * back, and the path into a selection. They also fix what is ignored, such as unknown names, views
 * and actions.
 */
import { expect, test } from 'vitest';
import {
  isAppointmentDrawerPath,
  readPageParams,
  readSelection,
  toCalendarParams,
} from './calendarAddress.ts';

test('the address says it all, and back', () => {
  // `x=1` is there to be dropped: only the four known names are picked from the query.
  const params = readPageParams(
    '?view=week&date=2026-03-19&location_id=4&calendar_selected_resources=e-working,r-3&x=1',
  );
  expect(params).toEqual({
    calendarDate: '2026-03-19',
    calendarView: 'week',
    calendarLocationId: '4',
    calendarBookableAssets: [
      { type: 'employee', id: 'working' },
      { type: 'resource', id: '3' },
    ],
  });
  expect(toCalendarParams(params)).toEqual({
    view: 'week',
    date: '2026-03-19',
    location_id: '4',
    calendar_selected_resources: 'e-working,r-3',
  });
  expect(readPageParams('?view=decade').calendarView).toBeUndefined();
});

// With the unknown action "dance", its object id 42 is dropped too. "edit" and "new" stand where
// an id could be, and must not be taken for one.
test.each([
  ['/calendar', {}],
  ['/calendar/rebook/42', { calendarAction: 'rebook', calendarActionObjectId: '42' }],
  ['/calendar/dance/42', {}],
  ['/calendar/drawer/appointments/42', { selectedBookingId: '42' }],
  ['/calendar/drawer/appointments/42/9', { selectedBookingId: '42', selectedAppointmentId: '9' }],
  ['/calendar/drawer/appointments/42/edit', { selectedBookingId: '42' }],
  ['/calendar/drawer/blocked-time/8/2026-03-19', { selectedBlockedTimeId: '8' }],
  ['/calendar/drawer/blocked-time/new', {}],
  ['/calendar/drawer/group-appointments/3', { selectedAppointmentGroupId: '3' }],
])('%s selects %o', (pathname, expected) => {
  // Unselected fields come back as null or undefined, so they are removed to let each case name
  // only what it selects.
  const found = Object.entries(readSelection(pathname)).filter(([, value]) => value);
  expect(Object.fromEntries(found)).toEqual(expected);
});

// A pattern matches whole segments from the start: "/edit" may follow, but "new-appointments"
// isn't "new-appointment".
test.each([
  ['/calendar/drawer/new-appointment', true],
  ['/calendar/drawer/appointments/42/edit', true],
  ['/calendar/drawer/new-appointments', false],
  ['/calendar/drawer/clients/42', false],
  ['/calendar', false],
])('an appointment is open at %s: %s', (pathname, expected) =>
  expect(isAppointmentDrawerPath({ pathname })).toBe(expected),
);
