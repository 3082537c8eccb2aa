/*
 * Checks when a client is called back after a visit, by moving a world's clock and reading which
 * reminders have arrived. Both tests start from the same preparation: a completed visit with two
 * services, of which only one has its delay enabled. The first then passes two delays in turn, and
 * the second puts a sale between the visit and the reminder. Each call of the preparation makes a
 * new world, so the tests can change its tables freely.
 */
import { expect, test } from 'vitest';
import { keepReminding } from '#sandbox/engines/reminders/everyMinute.ts';
import { settingsOf } from '#sandbox/engines/automatedMessages/settings.ts';
import { World } from '#sandbox/world/World.ts';

/** A client was there on 19 March, for a cut that calls her back after two weeks and a restyle that doesn't. */
function haveVisit() {
  const world = new World(crypto.randomUUID());
  world.clock.set(Temporal.Instant.from('2026-03-19T11:00:00Z'));
  const { tables } = world;
  // The salon's past messages are only created when they are first read; they aren't about this client.
  expect(tables.clientMessages.size).toBeGreaterThan(0);
  // Called once, while the clock stands at the day of the visit. Afterwards the tests only move
  // the clock and look at what has come.
  keepReminding(world);
  const type = 'REMINDER_TO_REBOOK';
  tables.notificationSettings.add({ ...settingsOf(tables, '5', type), status: 'ENABLED' });

  const serviceNamed = (name: string) => tables.servicesOf('5').find((one) => one.name === name)!.id;
  const [cut, restyle] = [serviceNamed('Cut and finish'), serviceNamed('Restyle')];
  const delay = { businessId: '5', delayValue: 2, delayUnit: 'Weeks' } as const;
  tables.serviceDelays.add({ ...delay, id: cut, enabled: true });
  tables.serviceDelays.add({ ...delay, id: restyle, enabled: false });

  const client = tables.clients.add({
    ...tables.clients.need('5000100'),
    id: 'new',
    email: 'new@example.com',
    notifications: { email: true, sms: false, whatsapp: false },
    marketingConsent: { email: true, sms: false, whatsapp: false },
  });
  // It must have exactly one booking, so that the visit has exactly two services once the restyle
  // is added below.
  const appointment = tables.appointments.find(
    ({ id, businessId, status }) =>
      businessId === '5' &&
      status === 'CONFIRMED' &&
      tables.bookingsOf(id).length === 1 &&
      tables.bookingsOf(id)[0]!.date === '2026-03-19',
  )!;
  const [booking] = tables.bookingsOf(appointment.id);
  const levelOf = (serviceId: string) => tables.pricingLevelsOf(serviceId)[0]!.id;
  tables.bookings.change(booking!.id, { pricingLevelId: levelOf(cut) });
  tables.bookings.add({ ...booking!, id: 'another', pricingLevelId: levelOf(restyle) });
  // Both bookings are in place before the visit passes to the new client and counts as completed.
  tables.appointments.change(appointment.id, { clientId: client.id, status: 'COMPLETED' });

  const heard = () => tables.clientMessagesOf(client.id).filter((message) => message.type === type);
  return { world, tables, client, cut, restyle, heard };
}

test('who had two services hears once, about the one that calls them back', () => {
  const { world, tables, cut, restyle, heard } = haveVisit();
  // This is thirteen days after the visit; the two weeks are only over on 2 April.
  world.clock.set(Temporal.Instant.from('2026-04-01T11:00:00Z'));
  expect(heard()).toEqual([]);
  world.clock.set(Temporal.Instant.from('2026-04-20T11:00:00Z'));
  expect(heard()).toHaveLength(1);
  expect(heard()[0]!.content).toContain('2 weeks since your last Cut and finish.');

  // Under a longer delay, the same visit doesn't call them back again.
  tables.serviceDelays.change(cut, { delayValue: 5 });
  // Five weeks from 19 March end on 23 April, so by the 30th both delays have passed. Only one
  // more message comes, and it names the restyle: the cut has already had its reminder for this
  // visit.
  tables.serviceDelays.change(restyle, { delayValue: 5, enabled: true });
  world.clock.set(Temporal.Instant.from('2026-04-30T11:00:00Z'));
  expect(heard()).toHaveLength(2);
  expect(heard()[1]!.content).toContain('5 weeks since your last Restyle.');
});

test('who had a service without an appointment since isn’t asked to come back', () => {
  const { world, tables, client, heard } = haveVisit();
  const sale = tables.sales.find(({ items }) => items.some(({ type }) => type === 'SERVICE_PRICING_LEVEL'))!;
  // Spread over the copied sale, this makes it the new client's own and cuts its ties to
  // appointments and to an earlier sale.
  const walkIn = { clientId: client.id, appointmentIds: [], originalSaleId: null, voidance: null };
  tables.sales.add({ ...sale, ...walkIn, id: 'walk-in', createdAt: '2026-04-01T11:00:00Z' });
  // By now two weeks have passed since the visit (2 April) and also since the sale (15 April), and
  // still nothing may have come.
  world.clock.set(Temporal.Instant.from('2026-04-20T11:00:00Z'));
  expect(heard()).toEqual([]);
});
