// A client's standing in the loyalty program. Balance and tier are never stored: both follow from the ledger.
import { Refusal } from '#sandbox/http/answers.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { PointsEntry, TierDefinition } from '#sandbox/model/loyalty.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { World } from '#sandbox/world/World.ts';
import { sendAutomated } from './automatedMessages/send.ts';
import { WORDINGS } from './automatedMessages/wording.ts';
import { pointsOf } from './prices/ledgers.ts';

export const isExcludedFromLoyalty = (tables: Tables, clientId: string) =>
  tables.loyaltyExclusionsOf(clientId).length > 0;

/** Who is excluded keeps their points, but can't use them. */
export const spendablePointsOf = (tables: Tables, clientId: string) =>
  isExcludedFromLoyalty(tables, clientId) ? 0 : pointsOf(tables, clientId);

/** The one way into the ledger. No balance goes below zero. */
export function movePoints(world: World, line: Omit<PointsEntry, 'id' | 'at'>): PointsEntry {
  const { tables, clock } = world;
  const { businessId, clientId, points } = line;
  if (isExcludedFromLoyalty(tables, clientId))
    throw new Refusal(422, 'This client takes no part in the loyalty program.');
  if (pointsOf(tables, clientId) + points < 0) throw new Refusal(422, 'There are not that many points.');
  const id = tables.pointsEntries.newId(businessId);
  const congratulate = watchTier(world, tables.clients.need(clientId));
  const entry = tables.pointsEntries.add({ ...line, id, at: clock.now().toString() });
  world.publish({ table: 'pointsEntries', businessId, ids: [id] });
  congratulate();
  return entry;
}

/** Call it before a change, and what it gives afterwards: the client hears of a higher tier. */
export function watchTier(world: World, client: Client): () => void {
  const { tables } = world;
  const before = tierOf(tables, client);
  return () => {
    const tier = tierOf(tables, client);
    if (tier && tier.goal > (before?.goal ?? 0))
      sendAutomated(world, client, 'LOYALTY_TIER_REACHED', {
        text: WORDINGS.LOYALTY_TIER_REACHED.tell(tier.name),
      });
  };
}

export const tiersOf = (tables: Tables, businessId: string) =>
  tables.tierDefinitionsOf(businessId).toSorted((a, b) => a.goal - b.goal);

interface TierMove {
  id: string;
  tier: TierDefinition;
  at: string;
  /** Nobody when the points brought it about. */
  employeeId?: string;
}

/**
 * Oldest first. Points lift a client when they pass the goal of a higher tier; spending them lowers nobody, and a
 * tier given by hand holds until the next goal is passed.
 */
export function tierMovesOf(tables: Tables, { id: clientId, businessId }: Client): TierMove[] {
  const tiers = tiersOf(tables, businessId);
  const steps = [...tables.pointsEntriesOf(clientId), ...tables.tierAssignmentsOf(clientId)].sort(
    (a, b) => Date.parse(a.at) - Date.parse(b.at),
  );
  const moves: TierMove[] = [];
  let earned = 0;
  for (const step of steps) {
    if ('tierId' in step) {
      const tier = tables.tierDefinitions.get(step.tierId);
      if (tier) moves.push({ id: `assigned-${step.id}`, tier, at: step.at, employeeId: step.employeeId });
    } else if (step.points > 0) {
      const passed = Math.max(earned, moves.at(-1)?.tier.goal ?? 0);
      earned += step.points;
      const tier = tiers.findLast(({ goal }) => goal > passed && goal <= earned);
      if (tier) moves.push({ id: `reached-${step.id}`, tier, at: step.at });
    }
  }
  return moves;
}

export const tierOf = (tables: Tables, client: Client) =>
  tierMovesOf(tables, client).at(-1)?.tier ?? tiersOf(tables, client.businessId).find(({ goal }) => !goal);
