// What the clock ends in the loyalty program: rewards at their moment, points with the business's day.
import type { Business } from '#sandbox/model/business.ts';
import type { LoyaltySettings, PointsEntry } from '#sandbox/model/loyalty.ts';
import type { World } from '#sandbox/world/World.ts';
import { DEFAULT_POINTS_EXPIRY_PERIOD, type PointsExpiryPeriod } from '#src/clients/wire.ts';
import { daysOf, type Span } from '#sandbox/world/everyMinute.ts';
import { writePoints } from './loyalty.ts';
import { writerOf } from '#sandbox/world/author.ts';

/**
 * Infinity makes NEVER the longest period, so Math.max in endOfPoints picks it without a special
 * case.
 */
const MONTHS: Record<PointsExpiryPeriod, number> = {
  SIX_MONTHS: 6,
  TWELVE_MONTHS: 12,
  TWENTY_FOUR_MONTHS: 24,
  NEVER: Infinity,
};

const expiryOf = ({ pointsExpiry }: LoyaltySettings) => pointsExpiry ?? DEFAULT_POINTS_EXPIRY_PERIOD;

/**
 * Returns only the changed fields, for the caller to save. The outgoing period is kept with the
 * moment it stopped applying, because endOfPoints needs it for points earned before then.
 */
export const changeExpiry = (program: LoyaltySettings, pointsExpiry: PointsExpiryPeriod, now: string) => ({
  pointsExpiry,
  pastExpiries: [...(program.pastExpiries ?? []), { period: expiryOf(program), until: now }],
});

/** Points keep the end that they were earned with, unless a later setting has given them more time. */
export const endOfPoints =
  (program: LoyaltySettings, timeZone: string) =>
  ({ at }: Pick<PointsEntry, 'at'>): number => {
    // A setting matters to an entry only if it was still in force when the points were earned or
    // came later, hence until after at.
    const past = (program.pastExpiries ?? []).filter(({ until }) => until > at).map(({ period }) => period);
    // The longest period wins. Points earned under TWELVE_MONTHS keep 12 after a change to
    // SIX_MONTHS, as max(6, 12) is 12. Infinity is returned as it is below, since Temporal can't
    // add it.
    const months = Math.max(...[expiryOf(program), ...past].map((period) => MONTHS[period]));
    return months === Infinity
      ? months
      : Temporal.Instant.from(at).toZonedDateTimeISO(timeZone).add({ months }).epochMilliseconds;
  };

/** What is left of the points that end before a moment. Those that end first are spent first. */
export function expiredPoints(
  entries: readonly PointsEntry[],
  endOf: (entry: PointsEntry) => number,
  before: number,
): number {
  const earned: { end: number; left: number }[] = [];
  for (const entry of entries.toSorted((a, b) => Date.parse(a.at) - Date.parse(b.at))) {
    if (entry.points > 0) {
      earned.push({ end: endOf(entry), left: entry.points });
      // A later entry can end sooner after the period was shortened, so the order is renewed on
      // each earning. With 100 ending in June and 50 ending in March, spending 60 takes all 50 and
      // then 10, which leaves 90.
      earned.sort((a, b) => a.end - b.end);
    }
    let spent = Math.max(0, -entry.points);
    for (const one of earned) {
      const part = Math.min(spent, one.left);
      one.left -= part;
      spent -= part;
    }
  }
  // The end must lie strictly before the moment, so points without an end never count. An expiry
  // entry is itself negative and uses up these same points, so a second run finds nothing left.
  return earned.filter(({ end }) => end < before).reduce((sum, { left }) => sum + left, 0);
}

function endRewards(world: World, until: number) {
  const { tables } = world;
  const over = tables.rewardsThatEnd('soon').filter(({ expiresAt }) => Date.parse(expiresAt!) <= until);
  for (const { id, businessId, expiresAt } of over) {
    // The reward's own end is recorded, not the time of the run, so a late run gives the same
    // result.
    tables.rewards.change(id, { endedAt: expiresAt! });
    world.publish({ table: 'rewards', businessId, ids: [id] });
  }
}

function endPoints(world: World, { id: businessId, timeZone }: Business, until: number) {
  const { tables } = world;
  const program = tables.loyaltySettings.get(businessId);
  if (program?.pointsStatus !== 'ACTIVE') return;
  // The day starts in the business's time zone. Points that end in the course of today last until
  // the next day's run.
  const midnight = Temporal.Instant.fromEpochMilliseconds(until).toZonedDateTimeISO(timeZone).startOfDay();
  const endOf = endOfPoints(program, timeZone);
  for (const { id: clientId } of tables.clientsOf(businessId)) {
    const points = -expiredPoints(tables.pointsEntriesOf(clientId), endOf, midnight.epochMilliseconds);
    if (points)
      writePoints(writerOf(world), { businessId, clientId, points, reason: 'expiry', sourceId: null });
  }
}

export function endWhatExpires(world: World, span: Span) {
  world.alone(() => endRewards(world, span.until));
  for (const business of world.tables.businesses.all())
    if (daysOf(business, span).length > 1) world.alone(() => endPoints(world, business, span.until));
}
