/*
 * Tests how a freed time reaches the clients on the waitlist, and how an entry's availability and
 * status follow from settings, opening hours, staff and the clock. openSalon builds a fresh world
 * for each case, with a fixed time and two entries that want the same employee on the same day.
 * The tests then change tables directly, move the clock by hand and look at the entries, the
 * outbox or a newly opened waitlist.
 */
import { expect, test } from 'vitest';
import { openWaitlist } from '#sandbox/engines/waitlist/openWaitlist.ts';
import { beginOffering } from '#sandbox/engines/waitlist/offerFreedSlots.ts';
import { keepOffering } from '#sandbox/engines/waitlist/everyMinute.ts';
import { currentItemsOf } from '#sandbox/engines/waitlist/wantedItems.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { WaitlistSettings } from '#sandbox/model/waitlist.ts';
import { dayKey } from '#sandbox/world/keys.ts';
import { World } from '#sandbox/world/World.ts';

const DATE = '2026-03-20';

/** Two clients wait for the time of one of Tomasz's bookings; the second has come later, and wants more. */
function openSalon() {
  const world = new World('test');
  world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
  world.open('main', { waitlistEntries: 0 });
  const { tables } = world;
  const levelOf = (name: string) =>
    tables.pricingLevelsOf(tables.servicesOf('5').find((service) => service.name === name)!.id)[0]!.id;
  const { id: employeeId } = tables.employeesOf('5').find(({ firstName }) => firstName === 'Tomasz')!;
  const booking = tables
    .bookingsBy(dayKey(employeeId, DATE))
    .find(({ pricingLevelId }) => pricingLevelId === levelOf('Cut and finish'))!;
  // Only clients who can be reached by email are taken, because the first test counts the messages
  // in the outbox.
  const clients = tables.clientsOf('5').filter((one) => one.email && one.notifications.email && !one.blocked);
  // The index supplies both id and age: "0" wants the blow-dry and was created on 1 March, "1"
  // wants the cut and was created on 2 March.
  const entries = ['Blow-dry', 'Cut and finish'].map((name, index) =>
    tables.waitlistEntries.add({
      id: String(index),
      businessId: '5',
      locationId: booking.locationId,
      clientId: clients[index]!.id,
      items: [{ bundleId: null, services: [{ pricingLevelId: levelOf(name), employeeId, addOns: [] }] }],
      preferredTimes: [{ date: DATE, fromTime: null, toTime: null }],
      note: '',
      createdAt: `2026-03-0${index + 1}T00:00:00Z`,
    }),
  );
  return { world, tables, booking, entries };
}

// The last column is what is expected right after the cancellation, in the order of the entries:
// [true, false] means that only the earlier, smaller wish has been told.
test.each<[WaitlistSettings['waitlistType'], WaitlistSettings['waitlistPriority'], boolean[]]>([
  ['AUTOMATIC', 'FIRST_IN_LINE', [true, false]],
  ['AUTOMATIC', 'HIGHEST_VALUE', [false, true]],
  ['AUTOMATIC', 'OFFER_TO_ALL', [true, true]],
  ['MANUAL', 'OFFER_TO_ALL', [false, false]],
])(
  '%s, %s: a freed time is told once, to %j, and an hour later to the next one',
  (waitlistType, waitlistPriority, told) => {
    const { world, tables, booking, entries } = openSalon();
    tables.waitlistSettings.add({ ...tables.waitlistSettingsOf('5'), waitlistType, waitlistPriority });
    // Offering has to begin before the booking is cancelled, so that the published changes find it
    // running.
    beginOffering(world, '5');
    tables.appointments.change(booking.appointmentId, { status: 'CANCELLED' });
    // The table was changed directly, so the test publishes the change itself. It does so for two
    // tables, and the outbox must still hold just one message for each entry told.
    for (const table of ['bookings', 'appointments'] as const)
      world.publish({ table, businessId: '5', ids: [] });
    const isTold = () => entries.map(({ id }) => Boolean(tables.waitlistEntries.need(id).notifiedAt));
    expect(isTold()).toEqual(told);
    expect(world.outbox).toHaveLength(told.filter(Boolean).length);

    keepOffering(world);
    world.clock.advance(Temporal.Duration.from({ minutes: 58 }));
    expect(isTold()).toEqual(told);
    // Together with the 58 minutes above, these steps lead to 61, 121 and 181 minutes. The first
    // step passes the hour after which the next entry gets its turn; the others show that nobody
    // is told twice.
    for (const minutes of [3, 60, 60]) world.clock.advance(Temporal.Duration.from({ minutes }));
    const isAutomatic = waitlistType === 'AUTOMATIC';
    expect(isTold()).toEqual([isAutomatic, isAutomatic]);
    expect(world.outbox).toHaveLength(isAutomatic ? 2 : 0);
  },
  30_000,
);

test('hours that the location is closed are offered only when allowed, and an entry expires with its last wish', () => {
  const { world, tables, booking, entries } = openSalon();
  // A function, so that each expectation opens the waitlist anew and sees the latest tables and
  // clock.
  const now = () => openWaitlist(world, booking.locationId);
  tables.appointments.change(booking.appointmentId, { status: 'CANCELLED' });
  // 20 March 2026 is a Friday, weekday 5. The salon now closes at 08:00 that day, which puts the
  // freed time outside its hours.
  tables.locations.change(booking.locationId, {
    openingHours: [{ weekday: 5, start: '07:00', end: '08:00' }],
  });
  expect(now().isAvailable(entries[1]!)).toBe(false);
  tables.waitlistSettings.add({
    ...tables.waitlistSettingsOf('5'),
    waitlistsOutsideOpeningHoursAllowed: true,
  });
  expect(now().isAvailable(entries[1]!)).toBe(true);

  // The wish has no end time, so it lasts for the whole of 20 March: one minute before midnight it
  // still stands, one second after midnight it has expired.
  world.clock.set(Temporal.Instant.from(`${DATE}T23:59:00Z`));
  expect(now().statusOf(entries[1]!)).toBe('REQUESTED');
  world.clock.set(Temporal.Instant.from('2026-03-21T00:00:01Z'));
  expect(now().statusOf(entries[1]!)).toBe('EXPIRED');
});

// Both cases concern a wish for 29 April: the employee is either deleted already or works until
// the day before.
test.each<Partial<Employee>>([{ deletedAt: '2026-03-19T11:38:00Z' }, { worksUntil: '2026-04-28' }])(
  'who waits for somebody who has left by then is offered the times of the others: %j',
  (leaving) => {
    const { world, tables, booking, entries } = openSalon();
    const preferredTimes = [{ date: '2026-04-29', fromTime: null, toTime: null }];
    const entry = tables.waitlistEntries.change(entries[0]!.id, { preferredTimes });
    tables.employees.change(booking.employeeId!, leaving);
    expect(openWaitlist(world, booking.locationId).isAvailable(entry)).toBe(true);
    // Null means that the line no longer asks for anybody in particular, though the stored entry
    // still names the employee who left.
    const [item] = currentItemsOf(tables, entry);
    expect(item!.lines[0]!.employeeId).toBe(null);
  },
);
