/*
 * Moves the clock of one world from March to May 2026 and checks the merchant's statements at each
 * stop. They are asked for anew each time, newest first, so `latest` follows the clock.
 */
import { expect, test } from 'vitest';
import { World } from '#sandbox/world/World.ts';
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import { statementsOfMerchant } from './merchantStatements.ts';

test('a self-employed person is charged what their own cards have cost in that month', () => {
  const world = new World('merchant');
  const at = (moment: string) => world.clock.set(Temporal.Instant.from(moment));
  at('2026-03-19T17:00:00Z');
  const business = world.open('main');
  const { tables } = world;
  const { merchantProviderId: id } = tables.merchantAgreementsOf(business.id)[0]!;
  const latest = () => statementsOfMerchant(world, business, id)[0]!;
  // March isn't over yet, so February is the newest.
  expect(latest()).toMatchObject({ year: 2026, month: 2 });

  at('2026-04-01T09:00:00Z');
  // Moments are compared as text: any in March is greater than the bare "2026-03".
  const fees = tables
    .entriesOfWallet(`merchant-${id}`)
    .filter((entry) => entry.at > '2026-03')
    .map(({ fee }) => fee);
  expect(latest()).toMatchObject({ month: 3, invoiceExists: true, paymentFees: sumOf(fees, 2) });
  expect(Number(latest().paymentFees)).toBeGreaterThan(0);

  at('2026-04-03T09:00:00Z');
  // Remembered before the clock moves on, to show that March keeps its id once April comes first.
  const { id: invoiceId } = latest();
  at('2026-05-04T09:00:00Z');
  expect(statementsOfMerchant(world, business, id)[1]).toMatchObject({ id: invoiceId, month: 3 });
  expect(latest()).toMatchObject({ month: 4, invoiceExists: false });
});
