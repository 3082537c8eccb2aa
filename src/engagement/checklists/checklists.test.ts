// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { Temporal } from '#src/core/dates/temporal.ts';
import { firstAppointmentUrl, GETTING_STARTED_ACTIONS } from './gettingStarted.ts';
import { buildSetUpChecklists, checklistProgressText } from './setUpChecklists.ts';

/**
 * Builds a task as the server sends it, without text, link or order; those have to come from the
 * code under test.
 */
const item = (name: string, completed = false) => ({
  name,
  completed,
  readonly: false,
  checklistType: 'provider',
});

// The last row fixes the empty case: 0 equals 0, so a list without tasks counts as completed.
test.each([
  [2, 5, '2 of 5 tasks completed'],
  [5, 5, 'Completed'],
  [0, 0, 'Completed'],
])('%d of %d tasks are "%s"', (done, all, text) => expect(checklistProgressText(done, all)).toBe(text));

// The input is deliberately out of order. 'a_new_one' has no entry in the task table and must
// follow the known tasks instead of vanishing.
test('the tasks stand in their order, one that nobody knows last', () => {
  const { providerChecklist, providerFinishedSteps, userChecklist, providerSubheader } = buildSetUpChecklists(
    {
      providerChecklistItems: [
        item('a_new_one'),
        item('working_hours_setup'),
        item('business_address_added', true),
      ],
    },
  );
  expect(providerChecklist.map(({ name }) => name)).toEqual([
    'business_address_added',
    'working_hours_setup',
    'a_new_one',
  ]);
  // No locationId was passed, so the address task falls back to the list of locations.
  expect(providerChecklist[0]!.link).toBe('/setup/locations');
  expect([providerFinishedSteps, providerSubheader]).toEqual([1, '1 of 3 tasks completed']);
  // The user's items were left out of the call, which must give an empty list and not an error.
  expect(userChecklist).toEqual([]);
});

/**
 * 09:58 is cut to 09:55, and 9 * 3600 + 55 * 60 = 35700 is the start time expected below.
 */
const now = Temporal.ZonedDateTime.from('2026-03-19T09:58[Europe/London]');
const place = { location: { pathname: '/reports', search: '' }, getNow: () => now };

test("the first appointment begins at the last five minutes of the business's clock", () => {
  // The function returns a relative URL; the base is there because URL can't parse one alone.
  const url = new URL(firstAppointmentUrl({ ...place, locationId: '4', now }), 'https://salon.example');
  expect(url.pathname).toBe('/calendar/drawer/new-appointment');
  expect(Object.fromEntries(url.searchParams)).toMatchObject({
    location_id: '4',
    appt_startDate: '2026-03-19',
    appt_startTime: '35700',
  });
});

// The shared place has no locationId, so the appointment is dropped and three of the four actions
// remain, with the checkout first.
test('without a location there is nothing to book', () => {
  const ids = GETTING_STARTED_ACTIONS(place).map(({ id }) => id);
  expect([ids.length, ids[0]]).toEqual([3, 'checkout-appointment-btn']);
});
