/*
 * Adds ledger lines that take points away for three different reasons and checks which of the two
 * totals, earned or used, each one changes.
 */
import { expect, test } from 'vitest';
import { Visit } from '#sandbox/http/Visit.ts';
import { worldNamed } from '#sandbox/world/World.ts';
import { points } from './loyalty.ts';
import { statsOf } from './stats.ts';

test('points that expire haven’t been used, and those that a refund takes back haven’t been earned', () => {
  const world = worldNamed('used points');
  world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
  const visit = new Visit('/?sandbox-world=used%20points', {});
  const { tables, workspace } = visit;
  const count = () => {
    const { earned, used } = statsOf(visit, points(visit), { period: null, groupBy: 'month' }).total;
    return [earned!.value!, used!.value!] as const;
  };
  // The world already has a ledger, so the totals are taken beforehand and only the differences
  // are checked.
  const [earned, used] = count();
  const clientId = tables.clientsOf(workspace.id)[0]!.id;
  for (const [reason, lost] of [
    ['expiry', 500],
    ['sale', 70],
    ['reward', 20],
  ] as const)
    tables.pointsEntries.add({
      id: tables.pointsEntries.newId(workspace.id),
      businessId: workspace.id,
      clientId,
      points: -lost,
      reason,
      sourceId: null,
      at: world.clock.now().toString(),
    });
  // The 500 expired points change neither total, the 70 lost through a sale lower what was earned,
  // and the 20 for a reward count as used.
  expect(count()).toEqual([earned - 70, used + 20]);
});
