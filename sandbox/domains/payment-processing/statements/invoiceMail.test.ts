/*
 * Moves a world's clock past the day and hour at which invoices are sent and checks that exactly
 * one mail goes out, whether or not the invoice had been issued before.
 */
import { expect, test } from 'vitest';
import { issueInvoices } from '#sandbox/engines/platform/platformBilling.ts';
import { World } from '#sandbox/world/World.ts';
import { keepInvoicing } from './everyMinute.ts';

test.each([
  ['', () => {}],
  [
    ', also to an owner who has looked at it before',
    (world: World) => issueInvoices(world, world.tables.businesses.need('5')),
  ],
])('a new salon’s invoice comes by email once, and says how it is paid%s', (_, look) => {
  const world = new World('invoice mail');
  const at = (moment: string) => world.clock.set(Temporal.Instant.from(moment));
  at('2026-04-02T08:00:00Z');
  world.open('main');
  const { tables } = world;
  // Without a sign-up date, keepInvoicing would pass over this business.
  tables.businesses.change('5', { signedUpOn: '2026-02-10' });
  keepInvoicing(world);
  // This is 08:30 in British summer time: the third day has come, but not yet nine o'clock.
  at('2026-04-03T07:30:00Z');
  look(world);
  // The second moment, a day later, would bring a second mail to light.
  for (const moment of ['2026-04-03T08:30:00Z', '2026-04-04T08:30:00Z']) at(moment);
  const mails = world.outbox.filter(({ subject }) => subject?.startsWith('Your invoice'));
  expect(mails).toEqual([
    expect.objectContaining({
      at: expect.stringContaining('2026-04-03T08'),
      subject: expect.stringMatching(/^Your invoice for March 2026: £\d/),
      text: expect.stringMatching(/^Issued on 3 April 2026\. .*invoices-and-fees$/),
    }),
  ]);
});
