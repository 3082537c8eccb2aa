/*
 * Sends notices to one team and checks who finds them at the top of their list. All tests share
 * one named world, so notices pile up, and each check looks only for the latest.
 */
import { expect, test } from 'vitest';
import { browserOf } from '#sandbox/http/cookies.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import type { StaffNotificationType } from '#src/engagement/wire.ts';
import { notificationsFor } from './seenNotifications.ts';
import { teller } from '#sandbox/world/tellTeam.ts';

const visit = new Visit('/api?sandbox-world=notifications', {});

const { world, tables } = visit;

const employeeIdOf = (key: string) => tables.employeesOfAccount(world.person(key)!.id)[0]!.id;

/**
 * Stores a session under the person's key and makes a visit with the matching cookie. The check of
 * `own.person` makes sure that the visit really is theirs. With an empty list the comparison is
 * false.
 */
function hears(key: string) {
  world.sessions.set(browserOf(key), { accountId: world.person(key)!.id, businessId: null });
  const own = new Visit('/api?sandbox-world=notifications', { cookie: `sandbox-session=${key}` });
  expect(own.person.key).toBe(key);
  return notificationsFor(own)[0]?.id === lastId();
}

const lastId = () => tables.staffNotifications.all().at(-1)!.id;

// The manager and the front desk see all calendars, and only the manager is told about tips.
test.each<[StaffNotificationType, by: string | null, string[]]>([
  ['appointment_booked', null, ['owner', 'manager', 'stylist', 'receptionist']],
  ['appointment_booked', 'manager', ['owner', 'stylist', 'receptionist']],
  ['appointment_canceled', 'stylist', ['owner', 'manager', 'receptionist']],
  ['tip_received', 'receptionist', ['owner', 'manager']],
])('%s for the stylist by %s is heard by %j', (type, by, expected) => {
  const locationId = tables.locationsOf('5')[0]!.id;
  const notice = { type, businessId: '5', locationId, employeeIds: [employeeIdOf('stylist')] };
  // A null `by` is passed on as it is, so no team member is left out as the one who did it.
  teller(world, by && employeeIdOf(by))(notice);
  const people = ['owner', 'manager', 'stylist', 'receptionist', 'trainee', 'self-employed'];
  // `filter` keeps the order of `people`, so the expected lists have to follow it too.
  expect(people.filter(hears)).toEqual(expected);
});

test('whoever has chosen locations hears about no others, until none of these is left', () => {
  const [marylebone, shoreditch] = tables.locationsOf('5').map(({ id }) => id);
  const employeeId = employeeIdOf('manager');
  const hearsFrom = (locationId = '') => {
    // The notice names no employee, so the manager can only hear it by seeing all calendars and
    // reaching the location.
    teller(world, null)({ type: 'review_received', businessId: '5', locationId, employeeIds: [] });
    return hears('manager');
  };
  tables.notificationLocations.add({ id: employeeId, locationIds: [shoreditch!] });
  expect([marylebone, shoreditch].map(hearsFrom)).toEqual([false, true]);
  tables.locations.change(shoreditch!, { deletedAt: '2026-03-19' });
  // With Shoreditch deleted, none of the chosen locations is left, so Marylebone is heard again.
  expect(hearsFrom(marylebone)).toBe(true);
});
