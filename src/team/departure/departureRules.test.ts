/*
 * Checks the rules on who must be replaced where and on missing access, with tables of cases over
 * a small made-up team.
 */
import { expect, test } from 'vitest';
import {
  getLocationsWithOnlyThese,
  hasLocationsWithoutAccess,
  needsAppointmentReassignment,
} from './departureRules.ts';

/**
 * `more` is spread last, so it can override the defaults.
 */
const works = (id: string, locations: string[], more = {}) => ({
  id,
  locations,
  providesServices: true,
  deletedAt: null,
  ...more,
});
/**
 * Nell takes no bookings and Rhys is deleted, so neither counts as a colleague. That leaves Callum
 * alone at Richmond and Hackney, while he shares Marylebone with Amara.
 */
const TEAM = [
  works('callum', ['marylebone', 'richmond', 'hackney']),
  works('amara', ['marylebone']),
  works('nell', ['richmond'], { providesServices: false }),
  works('rhys', ['hackney'], { deletedAt: '2026-01-01T00:00:00Z' }),
];
/**
 * Nobody works in Camden, so it must not be reported as emptied, although `every` is true for an
 * empty list.
 */
const EVERYWHERE = ['marylebone', 'richmond', 'hackney', 'camden'];

test.each([
  ['one who is alone at two', ['callum'], ['richmond', 'hackney']],
  ['one with a colleague', ['amara'], []],
  ['two who leave together', ['callum', 'amara'], ['marylebone', 'richmond', 'hackney']],
  ['one who takes no bookings', ['nell'], []],
])('%s', (_, leaving, emptied) =>
  expect(getLocationsWithOnlyThese(TEAM, EVERYWHERE, leaving)).toEqual(emptied),
);

// Both conditions are needed: appointments to hand over and a location left without anybody.
test.each([
  [0, ['richmond'], false],
  [3, [], false],
  [3, ['richmond'], true],
])('with %i appointments and %o, somebody has to take over: %s', (count, locations, isNeeded) =>
  expect(needsAppointmentReassignment(count, locations)).toBe(isNeeded),
);

// Missing assignments count as none.
test.each([
  [['marylebone', 'richmond'], ['marylebone'], true],
  [['marylebone'], ['marylebone', 'richmond'], false],
  [undefined, [], false],
])('assigned to %o, of which one sees %o', (assigned, accessible, isClosed) =>
  expect(hasLocationsWithoutAccess(assigned, accessible)).toBe(isClosed),
);
