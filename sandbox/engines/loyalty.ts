// A client's standing in the loyalty program. Balance and tier are never stored: both follow from the ledger.
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { PointsEntry, TierAssignment, TierDefinition } from '#sandbox/model/loyalty.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { tierWindowStart } from '#src/clients/shared/tierWindow.ts';
import { sendAutomated } from './automatedMessages/send.ts';
import { telling } from './automatedMessages/wording.ts';
import { giveRewardOnce } from './giveReward.ts';
import { type Ledger, ledgerOf } from './ledger.ts';
import { pointsOf } from './prices/ledgers.ts';

export const isExcludedFromLoyalty = (tables: Tables, clientId: string) =>
  tables.loyaltyExclusionsOf(clientId).length > 0;

/**
 * Clients who are excluded keep their points, but can't use them; nor can anybody while the salon has switched them
 * off.
 */
export function spendablePointsOf(tables: Tables, clientId: string) {
  const program = tables.loyaltySettings.get(tables.clients.need(clientId).businessId);
  const isRunning = program?.status === 'ACTIVE' && program.pointsStatus === 'ACTIVE';
  return isRunning && !isExcludedFromLoyalty(tables, clientId) ? pointsOf(tables, clientId) : 0;
}

type Line = Omit<PointsEntry, 'id' | 'at'>;

/** For changes that a person asks for: refuses excluded clients, and a negative balance. */
export function movePoints(world: World, line: Line): PointsEntry {
  const { tables } = world;
  if (isExcludedFromLoyalty(tables, line.clientId))
    throw new Refusal(422, 'This client isn’t in the loyalty program.');
  if (pointsOf(tables, line.clientId) + line.points < 0)
    throw new Refusal(422, 'The client doesn’t have enough points.');
  return writePoints(ledgerOf(world), line);
}

/** The one way into the ledger. It refuses nothing, so that no sale and no refund ends here. */
export function writePoints(ledger: Ledger, line: Line): PointsEntry {
  const { tables, now, publish } = ledger;
  const { businessId, clientId } = line;
  const id = tables.pointsEntries.newId(businessId);
  const congratulate = watchTier(ledger, tables.clients.need(clientId));
  const entry = tables.pointsEntries.add({ ...line, id, at: now });
  publish({ table: 'pointsEntries', businessId, ids: [id] });
  congratulate();
  return entry;
}

/**
 * Call it before a change, and the returned function afterwards: clients who reach a higher tier get rewards and a
 * message.
 */
export function watchTier(ledger: Ledger, client: Client): () => void {
  const { tables, now, world } = ledger;
  const before = tierOf(tables, client, now)?.goal ?? 0;
  return () => {
    const tier = tierOf(tables, client, now);
    if (!tier || tier.goal <= before) return;
    const reached = tiersOf(tables, client.businessId).filter(
      ({ goal }) => goal > before && goal <= tier.goal,
    );
    if (tables.loyaltySettings.get(client.businessId)?.tiersStatus === 'ACTIVE')
      for (const { id, rewardTemplateIds } of reached)
        for (const templateId of rewardTemplateIds)
          giveRewardOnce(ledger, client.id, templateId, `tier-${id}-${templateId}`);
    const hasRewards = tier.perks.length > 0 || reached.some((one) => one.rewardTemplateIds.length > 0);
    if (world)
      sendAutomated(world, client, 'LOYALTY_TIER_REACHED', {
        text: hasRewards
          ? telling('LOYALTY_TIER_REACHED', tier.name)
          : ({ say }) => say('you’ve reached our $1 tier. Thank you for coming back.', tier.name),
      });
  };
}

const everyTierOf = (tables: Tables, businessId: string) =>
  tables.tierDefinitionsOf(businessId).toSorted((a, b) => a.goal - b.goal);
const isStandingAt =
  (at: string) =>
  ({ deletedAt }: TierDefinition) =>
    !deletedAt || deletedAt > at;

export const tiersOf = (tables: Tables, businessId: string) =>
  everyTierOf(tables, businessId).filter(({ deletedAt }) => !deletedAt);

/** For a tier that somebody names: it may have been deleted since. */
export function liveTier({ tables, own }: Visit, id: string) {
  const tier = own(tables.tierDefinitions, id);
  if (tier.deletedAt) throw new Refusal(404, 'This tier has been deleted.');
  return tier;
}

interface TierMove {
  id: string;
  tier: TierDefinition;
  at: string;
  /** Missing if the client reached the tier through points. */
  employeeId?: string;
}

/** How much an entry counts towards tiers, with and without refunds. */
export const progressOf = (entry: PointsEntry) => fullProgressOf(entry) - (entry.lostProgress ?? 0);
export const fullProgressOf = ({ points, progress }: PointsEntry) => progress ?? Math.max(0, points);

/** The first day that counts. */
function countedSince(tables: Tables, businessId: string, now: string): string {
  const program = tables.loyaltySettings.get(businessId);
  if (!program) return '';
  return tierWindowStart({
    startDate: Temporal.PlainDate.from(program.tiersSince),
    now: Temporal.PlainDate.from(now.slice(0, 10)),
    validityPeriod: program.tierValidity,
  }).toString();
}

/**
 * Oldest first. Points lift a client when they pass the goal of a higher tier. Spending them lowers nobody, and a
 * tier given by hand applies until the next goal is passed. Points that a refund takes back never count. A tier that
 * has been deleted since still counts as reached.
 */
export function tierMovesOf(tables: Tables, { id: clientId, businessId }: Client, now: string): TierMove[] {
  const tiers = everyTierOf(tables, businessId);
  const since = countedSince(tables, businessId, now);
  const steps = [...tables.pointsEntriesOf(clientId), ...tables.tierAssignmentsOf(clientId)]
    .filter(({ at }) => at >= since)
    .sort((a, b) => (a.at < b.at ? -1 : Number(a.at > b.at)));
  const moves: TierMove[] = [];
  let earned = 0;
  for (const step of steps) {
    if ('tierId' in step) {
      const tier = tables.tierDefinitions.get(step.tierId);
      if (tier) moves.push({ id: `assigned-${step.id}`, tier, at: step.at, employeeId: step.employeeId });
      continue;
    }
    const isStanding = isStandingAt(step.at);
    const last = moves.at(-1)?.tier;
    const passed = Math.max(earned, last && isStanding(last) ? last.goal : 0);
    earned += progressOf(step);
    const tier = tiers.findLast((one) => one.goal > passed && one.goal <= earned && isStanding(one));
    if (tier) moves.push({ id: `reached-${step.id}`, tier, at: step.at });
  }
  return moves;
}

/** The client's current tier, the last of these moves. Every sale needs it, so it reads the entries only once. */
export function tierOf(tables: Tables, { id, businessId }: Client, now: string): TierDefinition | undefined {
  const since = countedSince(tables, businessId, now);
  const tiers = tiersOf(tables, businessId);
  const tierById = (tierId: string | undefined) => tiers.find((one) => one.id === tierId);
  const given = tables
    .tierAssignmentsOf(id)
    .filter(({ tierId, at }) => at >= since && tierById(tierId))
    .reduce<TierAssignment | undefined>((last, one) => (last && last.at > one.at ? last : one), undefined);
  let [earned, earnedBefore] = [0, 0];
  for (const entry of tables.pointsEntriesOf(id)) {
    if (entry.at < since) continue;
    earned += progressOf(entry);
    if (given && entry.at <= given.at) earnedBefore += progressOf(entry);
  }
  const tier = tierById(given?.tierId);
  const passed = tier ? Math.max(tier.goal, earnedBefore) : -1;
  return tiers.findLast(({ goal }) => goal > passed && goal <= earned) ?? tier;
}
