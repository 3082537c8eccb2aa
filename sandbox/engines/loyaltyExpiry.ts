// What the clock ends in the loyalty program: rewards at their moment, points with the business's day.
import type { Business } from '#sandbox/model/business.ts';
import type { PointsEntry } from '#sandbox/model/loyalty.ts';
import type { World } from '#sandbox/world/World.ts';
import type { PointsExpiryPeriod } from '#src/clients/wire.ts';
import { daysOf, everyMinute, type Span } from './everyMinute.ts';
import { ledgerOf } from './ledger.ts';
import { writePoints } from './loyalty.ts';

const MONTHS: Record<PointsExpiryPeriod, number | undefined> = {
  SIX_MONTHS: 6,
  TWELVE_MONTHS: 12,
  TWENTY_FOUR_MONTHS: 24,
  NEVER: undefined,
};

/** The oldest points are spent first, so only those expire that nothing has been taken of. */
export function expiredPoints(entries: readonly PointsEntry[], earnedBefore: string): number {
  // Everything spent counts, whenever that was, but only earnings from before the limit do. With
  // 100 earned before it, 50 after it and 30 spent, 70 expire.
  const left = entries
    .filter(({ points, at }) => points < 0 || at < earnedBefore)
    .reduce((sum, { points }) => sum + points, 0);
  // Spending can exceed the old earnings: 100 earned and 130 spent gives -30. The other 30 came
  // out of newer points, so nothing expires.
  return Math.max(0, left);
}

function endRewards(world: World, until: number) {
  const { tables } = world;
  // A reward whose end is exactly this moment is already over.
  const over = tables.rewardsThatEnd('soon').filter(({ expiresAt }) => Date.parse(expiresAt!) <= until);
  for (const { id, businessId, expiresAt } of over) {
    tables.rewards.change(id, { endedAt: expiresAt! });
    world.publish({ table: 'rewards', businessId, ids: [id] });
  }
}

function endPoints(world: World, { id: businessId, timeZone }: Business, until: number) {
  const { tables } = world;
  const program = tables.loyaltySettings.get(businessId);
  const months = MONTHS[program?.pointsExpiry ?? 'TWELVE_MONTHS'];
  // A period of NEVER has no months and stops here, as does a business without a program.
  if (program?.pointsStatus !== 'ACTIVE' || !months) return;
  // The months are taken off the local midnight in the business's time zone, so a run on 15 July
  // with six months gives the start of 15 January there.
  const earnedBefore = Temporal.Instant.fromEpochMilliseconds(until)
    .toZonedDateTimeISO(timeZone)
    .startOfDay()
    .subtract({ months })
    .toInstant()
    .toString();
  for (const { id: clientId } of tables.clientsOf(businessId)) {
    const points = -expiredPoints(tables.pointsEntriesOf(clientId), earnedBefore);
    // The negative entry counts as spending in the next run, so the same points don't expire
    // twice: 70 left, then 70 - 70.
    if (points)
      writePoints(ledgerOf(world), { businessId, clientId, points, reason: 'expiry', sourceId: null });
  }
}

/**
 * Rewards are checked on every run, points only when the span covers more than one of the
 * business's days.
 */
export const keepExpiring = everyMinute((world: World, span: Span) => {
  endRewards(world, span.until);
  for (const business of world.tables.businesses.all())
    if (daysOf(business, span).length > 1) endPoints(world, business, span.until);
});
