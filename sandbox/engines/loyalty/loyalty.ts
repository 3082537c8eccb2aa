// A client's standing in the loyalty program. Balance and tier are never stored: both follow from the ledger.
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { LoyaltySettings, PointsEntry, TierAssignment, TierDefinition } from '#sandbox/model/loyalty.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { tierWindowStart } from '#src/clients/shared/tierWindow.ts';
import { hasHeard } from '#sandbox/engines/automatedMessages/heard.ts';
import { sendAutomated } from '#sandbox/engines/automatedMessages/send.ts';
import { telling } from '#sandbox/engines/automatedMessages/wording.ts';
import { giveRewardOnce } from '#sandbox/engines/rewards/giveReward.ts';
import { pointsOf } from '#sandbox/engines/prices/ledgers.ts';
import { type Writer, writerOf } from '#sandbox/world/author.ts';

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
  return writePoints(writerOf(world), line);
}

/** The one way into the ledger. It refuses nothing, so that no sale and no refund ends here. */
export function writePoints(writer: Writer, line: Line): PointsEntry {
  const { tables, now, publish } = writer;
  const { businessId, clientId } = line;
  const id = tables.pointsEntries.newId(businessId);
  const congratulate = watchTier(writer, tables.clients.need(clientId));
  const entry = tables.pointsEntries.add({ ...line, id, at: now });
  publish({ table: 'pointsEntries', businessId, ids: [id] });
  congratulate();
  return entry;
}

/**
 * Call it before a client's points or tier change, and the returned function afterwards: clients who reach a higher
 * tier get rewards and a message. Others who become one with the client have their tiers already.
 */
export function watchTier(writer: Writer, { id }: Client, others: readonly Client[] = []): () => void {
  const { tables } = writer;
  const before = [tables.clients.need(id), ...others].flatMap((one) => reachedTiers(writer, one));
  return () => {
    const client = tables.clients.need(id);
    const reached = tiersAbove(before, reachedTiers(writer, client));
    if (reached.length && !isExcludedFromLoyalty(tables, id)) congratulate(writer, client, reached);
  };
}

/** The client's current tier and those below it, lowest first, without the one for everybody. */
function reachedTiers({ tables, now }: Writer, client: Client, rules = tierRulesOf(tables, client, now)) {
  const current = tierOf(tables, client, now, rules);
  return current ? rules.tiers.filter(({ goal }) => goal > 0 && goal <= current.goal) : [];
}

/** Those that are new, if the client has risen. */
function tiersAbove(before: readonly TierDefinition[], after: readonly TierDefinition[]) {
  const isNew = ({ id }: TierDefinition) => !before.some((tier) => tier.id === id);
  return after.slice(-1).some(isNew) ? after.filter(isNew) : [];
}

const causeOfTier = (tierId: string, templateId = '') => `tier-${tierId}-${templateId}`;

function congratulate(writer: Writer, client: Client, reached: readonly TierDefinition[]) {
  const { tables, world } = writer;
  const tier = reached.at(-1)!;
  const isActive = tables.loyaltySettings.get(client.businessId)?.tiersStatus === 'ACTIVE';
  const rewards = reached.flatMap(({ id, rewardTemplateIds }) =>
    isActive ? rewardTemplateIds.map((templateId) => [templateId, causeOfTier(id, templateId)] as const) : [],
  );
  const given = rewards.filter((reward) => giveRewardOnce(writer, client.id, ...reward));
  // Whoever reaches a tier again has had its rewards, but enjoys its perks anew.
  const hasRewards = rewards.length ? given.length > 0 : tier.perks.length > 0;
  if (world)
    sendAutomated(world, client, 'LOYALTY_TIER_REACHED', {
      occasions: [tier.id],
      text: hasRewards
        ? telling('LOYALTY_TIER_REACHED', tier.name)
        : ({ say }) => say('you’ve reached our $1 tier. Thank you for coming back.', tier.name),
    });
}

/**
 * The clients whom new rules lift into a tier that they haven't reached before: for each a function that gives them what
 * comes with it. Call these once the rules have been saved.
 */
export function liftedBy(writer: Writer, businessId: string, changes: TierChanges): (() => void)[] {
  const { tables, now } = writer;
  const program = tables.loyaltySettings.get(businessId);
  if (program?.status !== 'ACTIVE' || program.tiersStatus !== 'ACTIVE') return [];
  const rules = tierRulesOf(tables, { businessId }, now, changes);
  return tables.clientsOf(businessId).flatMap((client) => {
    if (isExcludedFromLoyalty(tables, client.id)) return [];
    const reached = tiersAbove(reachedTiers(writer, client), reachedTiers(writer, client, rules));
    const tier = reached.at(-1);
    if (!tier || hasReachedBefore(tables, client.id, tier.id)) return [];
    return () => congratulate(writer, client, reached);
  });
}

const hasReachedBefore = (tables: Tables, clientId: string, tierId: string) =>
  hasHeard(
    tables,
    clientId,
    'LOYALTY_TIER_REACHED',
    0,
    ({ occasions }) => occasions?.includes(tierId) ?? false,
  ) || tables.rewardsOfClient(clientId).some(({ cause }) => cause?.startsWith(causeOfTier(tierId)));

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
function countedSince(program: LoyaltySettings | undefined, now: string): string {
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
  const since = countedSince(tables.loyaltySettings.get(businessId), now);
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

export interface TierChanges {
  tier?: TierDefinition;
  program?: LoyaltySettings;
}

/** What tiers there are, lowest first, and since when progress counts; also as they would be after a change. */
function tierRulesOf(
  tables: Tables,
  { businessId }: Pick<Client, 'businessId'>,
  now: string,
  { tier, program = tables.loyaltySettings.get(businessId) }: TierChanges = {},
) {
  const tiers = tiersOf(tables, businessId);
  return {
    since: countedSince(program, now),
    tiers: tier
      ? [...tiers.filter(({ id }) => id !== tier.id), tier].toSorted((a, b) => a.goal - b.goal)
      : tiers,
  };
}

/** The client's current tier, the last of these moves. Every sale needs it, so it reads the entries only once. */
export function tierOf(
  tables: Tables,
  client: Client,
  now: string,
  { since, tiers } = tierRulesOf(tables, client, now),
): TierDefinition | undefined {
  const { id } = client;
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
