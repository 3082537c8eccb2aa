/*
 * Describes two sources of figures for the loyalty reports: the points ledger, and the sales to
 * clients who take part. The first sorts each ledger line into earned or used by its reason and
 * sign. The second wraps the ordinary sales source, narrows its rows, and adds a grouping by tier
 * with measures of its own.
 */
import { isExcludedFromLoyalty, tierOf } from '#sandbox/engines/loyalty/loyalty.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { PointsEntry, PointsReason } from '#sandbox/model/loyalty.ts';
import { dayOnClock } from '#sandbox/world/wallClock.ts';
import { type Line, sales } from './sales.ts';
import type { Source } from './Source.ts';

const USES: readonly PointsReason[] = ['reward', 'adjustment'];
/** Whatever else is lost was taken back, because what had earned it was refunded. */
const LOSSES: readonly PointsReason[] = [...USES, 'expiry'];

/** The lines of all clients' points ledgers. Points are nobody's turnover, and belong to no location. */
export function points(visit: Visit): Source<PointsEntry> {
  const { tables, workspace } = visit;
  const dayOf = dayOnClock(workspace);
  return {
    changedBy: ['pointsEntries'],
    rows: () => tables.pointsEntriesIn(workspace.id),
    locationOf: () => null,
    dates: { moved: { title: 'Date', dayOf: ({ at }) => dayOf(at) } },
    momentOf: ({ at }) => at,
    groupings: {},
    filters: {},
    measures: {
      earned: {
        title: 'Points earned',
        type: 'INTEGER',
        // A reward of -20 or an expiry of -500 gives 0 here, and an adjustment of +50 gives 50.
        // For other reasons the sign stays, so a sale's -70 lowers the total.
        sum: ({ reason, points: moved }) => (LOSSES.includes(reason) ? Math.max(moved, 0) : moved),
      },
      used: {
        title: 'Points used',
        type: 'INTEGER',
        // Turns a loss into a positive count: a reward of -20 gives 20. An adjustment upwards
        // gives 0 here, as it counts as earned.
        sum: ({ reason, points: moved }) => (USES.includes(reason) ? Math.max(-moved, 0) : 0),
      },
      clients: {
        title: 'Clients who earned points',
        type: 'INTEGER',
        count: (entry) => (entry.points > 0 ? entry.clientId : null),
      },
    },
  };
}

/** What the program's members bought. Everybody is one who hasn't been left out. */
export function memberSales(visit: Visit): Source<Line> {
  const { tables } = visit;
  const now = visit.world.clock.now().toString();
  // Keeps each client's tier, so it is worked out once per client and not per line, all for the
  // same moment.
  const tiers = new Map<string, ReturnType<typeof tierOf>>();
  const tierOfClient = (clientId: string) => {
    // Asks `has` rather than looking at the value, so that a client without a tier is remembered
    // too.
    if (!tiers.has(clientId)) tiers.set(clientId, tierOf(tables, tables.clients.need(clientId), now));
    return tiers.get(clientId);
  };
  const source = sales(visit);
  const isReferred = ({ sale }: Line) => Boolean(tables.clients.get(sale.clientId)?.referrerId);
  return {
    ...source,
    changedBy: [...source.changedBy, 'pointsEntries', 'tierAssignments', 'clients'],
    // Sales without a known client drop out here, which is why the tier grouping can rely on
    // `clientId` being set.
    rows: (period) =>
      source.rows(period).filter(({ sale }) => {
        const client = tables.clients.get(sale.clientId);
        return client && !isExcludedFromLoyalty(tables, client.id);
      }),
    groupings: {
      ...source.groupings,
      tier: {
        title: 'Tier',
        type: 'TEXT',
        keyOf: ({ sale }) => tierOfClient(sale.clientId!)?.id ?? null,
        nameOf: ({ sale }) => tierOfClient(sale.clientId!)?.name ?? null,
        nobody: 'No tier',
      },
    },
    measures: {
      total: { title: 'Total sales', type: 'MONEY', sum: ({ gross, tip }) => gross + tip },
      clients: { title: 'Clients', type: 'INTEGER', count: ({ sale }) => sale.clientId },
      referred: {
        title: 'Sales to referred clients',
        type: 'MONEY',
        sum: (line) => (isReferred(line) ? line.gross + line.tip : 0),
      },
    },
  };
}
