/*
 * Runs getClockInDefaults at set times around one shift and checks the returned clock-in and
 * clock-out pair.
 */
import { expect, test } from 'vitest';
import { getClockInDefaults } from './clockInDefaults.ts';

/**
 * The planned times carry seconds, as the function hands them back unchanged.
 */
const shift = {
  scheduledShiftDate: '2026-03-19',
  scheduledShiftStartTime: '09:00:00',
  scheduledShiftEndTime: '17:00:00',
};

test.each([
  ['without a shift', '11:38:45', undefined, ['11:38:00', '']],
  ['before the shift', '08:59:59', shift, ['08:59:00', '']],
  ['from its start on', '09:00:00', shift, ['09:00:00', '']],
  ['after its end', '17:00:01', shift, ['09:00:00', '17:00:00']],
])('a timesheet that is added %s', (_, time, planned, expected) => {
  // Passing the current time in keeps the result independent of the real clock.
  const now = Temporal.ZonedDateTime.from(`2026-03-19T${time}[Europe/London]`);
  expect(getClockInDefaults('Europe/London', planned, now)).toEqual(expected);
});
