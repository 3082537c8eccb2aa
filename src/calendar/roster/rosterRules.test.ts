/*
 * Checks the roster's rules on small tables of cases: the minutes left after blocked times, the
 * width of a time-off tile and the order of team members. Inputs are plain strings and objects,
 * with no rendering and no server.
 */
import { expect, test } from 'vitest';
import { scheduledMinutesOfDay } from '#src/calendar/shifts/shiftRules.ts';
import { timeOffDaySpan } from './rosterRules.ts';
import { sortTeamMemberIds } from './rosterSorting.ts';

// The whole day is 480 minutes. Overlapping blocks count once, so 12:00-13:00 with 12:30-13:30
// takes away 90 and leaves 390. A block outside the shift takes away nothing.
test.each([
  [['12:00-13:00'], 420],
  [['18:00-19:00'], 480],
  [['08:00-09:30'], 450],
  [['12:00-13:00', '12:30-13:30'], 390],
  [['12:00-15:00', '13:00-14:00'], 300],
])('nine to five without %j counts %i minutes', (blocked, minutes) => {
  const times = blocked.map((range) => ({ startTime: range.slice(0, 5), endTime: range.slice(6) }));
  expect(scheduledMinutesOfDay([['09:00:00', '17:00:00']], times)).toBe(minutes);
});

// The week runs from the 23rd to the 29th. The first tile is cut to the 23rd and 24th, the second
// to the 26th through the 29th.
test.each([
  ['from the week before', '2026-03-21', '2026-03-24', 0, 2],
  ['over a change of the clocks into the next week', '2026-03-26', '2026-04-02', 3, 4],
])('the tile of time off %s', (_, startDate, endDate, dateIdx, span) => {
  const place = { currentDate: `2026-03-${23 + dateIdx}`, dateIdx, dateOfLastDayInWeek: '2026-03-29' };
  expect(timeOffDaySpan({ timeOff: { startDate, endDate }, ...place })).toBe(span);
});

test.each([
  ['surname_asc', 'acbx'],
  ['surname_desc', 'cabx'],
  ['name_desc', 'cbax'],
  ['default', 'xbca'],
])('sorted by %s, who has no last name or no record stands last', (order, expected) => {
  // There is deliberately no record for x, so it ranks behind b, whose last name is empty.
  const team = {
    a: { firstName: 'Ana', lastName: 'Ávila' },
    b: { firstName: 'Bo', lastName: '' },
    c: { firstName: 'Cy', lastName: 'Zane' },
  };
  expect(sortTeamMemberIds(['x', 'b', 'c', 'a'], team, order).join('')).toBe(expected);
});
