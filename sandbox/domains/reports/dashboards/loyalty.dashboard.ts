/*
 * Defines the loyalty dashboard, with tabs for an overview, points, tiers and referrals. Sales and
 * points come from the board's figures and follow the chosen period, while members and referrers
 * are counted straight from the tables and ignore it. Those direct counts have to add their table
 * names to `board.changedBy` themselves. Tabs that show the same thing share the functions that
 * build it.
 */
import { memberSales, points } from '#sandbox/domains/reports/figures/loyalty.ts';
import { isExcludedFromLoyalty, tierOf, tiersOf } from '#sandbox/engines/loyalty/loyalty.ts';
import { clientNames } from '#sandbox/engines/access/sight.ts';
import type { ChartColorName } from '#src/reports/wire.ts';
import { type Board, figure } from './Board.ts';
import type { Dashboard } from './Dashboard.ts';

const EARNED = { of: points, measure: 'earned' };
const USED = { of: points, measure: 'used' };
const SALES = { of: memberSales, measure: 'total' };
const REFERRED = { of: memberSales, measure: 'referred' };

/**
 * A tier that is gone or has no colour turns grey. The cast takes the stored colour at its word,
 * so it has to be one that charts know.
 */
const colourOf = ({ visit: { tables } }: Board, tierId: string) =>
  (tables.tierDefinitions.get(tierId)?.colour ?? 'GREY') as ChartColorName;

/** What members bought, by the tier that they are in. */
const salesByTier = (board: Board, id: string) => ({
  ...board.stat(
    { id, title: 'Sales to members', tooltip: 'Everything that clients in your loyalty program bought' },
    SALES,
  ),
  breakdown: board
    .partsOf(SALES, 'tier')
    .map(({ key, label, mainValue, share }) =>
      board.entry({ label, icon: colourOf(board, key), mainValue, value: share }),
    ),
});

/** The program's members today. Clients who have been excluded aren't counted. */
function members(board: Board) {
  const { tables, workspace, world } = board.visit;
  // Read once, so that each client's tier is judged at the same moment.
  const now = world.clock.now().toString();
  const clients = tables.clientsOf(workspace.id).filter(({ id }) => !isExcludedFromLoyalty(tables, id));
  // The tables whose changes can alter these counts. The resolver sends the names along with the
  // figures.
  board.changedBy.add('clients').add('tierAssignments').add('pointsEntries');
  // Clients without a tier are gathered under `undefined`. No tier has that key, so they appear in
  // none of the rows below.
  const byTier = Map.groupBy(clients, (client) => tierOf(tables, client, now)?.id);
  // Goes by the workspace's tiers, not by the groups, so a tier without members still gets a row
  // with 0. The rows have the shape of the board's own parts, with null for what isn't worked out
  // here, so that `pieOf` accepts them.
  return tiersOf(tables, workspace.id).map(({ id, name }) => ({
    key: id,
    label: name,
    diff: null,
    change: null,
    share: null,
    mainValue: figure(byTier.get(id)?.length ?? 0, 'NUMBER'),
  }));
}

/**
 * Here the tier's colour is the icon of its entry, as there is no chart to carry it.
 */
const membersByTier = (board: Board) =>
  board.widget(
    { id: 'members_by_tier', title: 'Members by tier' },
    {
      breakdown: members(board).map(({ key, label, mainValue }) =>
        board.entry({ label, icon: colourOf(board, key), value: mainValue }),
      ),
    },
  );

/**
 * The parts are worked out once because the pie takes its colours as a second list, matched by
 * position.
 */
function tiersAsPie(board: Board) {
  const parts = members(board);
  return board.widget(
    { id: 'tiers', title: 'Members by tier' },
    {
      chart: board.pieOf(
        parts,
        parts.map(({ key }) => colourOf(board, key)),
      ),
      breakdown: parts.map(({ label, mainValue }) => board.entry({ label, value: mainValue })),
    },
  );
}

/** Clients who have referred others, at any time. */
function referrers(board: Board) {
  const { tables, workspace } = board.visit;
  const nameOf = clientNames(board.visit);
  board.changedBy.add('clients');
  const found = tables
    .clientsOf(workspace.id)
    .map((client) => ({ client, count: tables.clientsReferredBy(client.id).length }))
    .filter(({ count }) => count)
    .toSorted((a, b) => b.count - a.count);
  // Adds up the whole list, before it is cut to five. With referrers of 4, 2, 2, 1, 1 and 1
  // clients the count is 11, though the five shown add up to 10.
  const count = found.reduce((sum, one) => sum + one.count, 0);
  // The caller takes these two apart by position: the count first, then the list.
  return [
    board.widget(
      { id: 'referred', title: 'Clients referred' },
      { mainValue: { value: figure(count, 'NUMBER'), comparison: null } },
    ),
    board.widget(
      { id: 'referrers', title: 'Top referrers' },
      {
        breakdown: found
          .slice(0, 5)
          .map((one) => board.entry({ label: nameOf(one.client), value: figure(one.count, 'NUMBER') })),
      },
    ),
  ];
}

/**
 * Functions and not finished widgets, since each needs the board of the question being answered.
 * Several of them serve two tabs.
 */
const stats = {
  earned: (board: Board) => board.stat({ id: 'earned', title: 'Points earned' }, EARNED),
  used: (board: Board) => board.stat({ id: 'used', title: 'Points used' }, USED),
  earners: (board: Board) =>
    board.stat({ id: 'earners', title: 'Clients who earned points' }, { of: points, measure: 'clients' }),
  referredSales: (board: Board) =>
    board.stat({ id: 'referred_sales', title: 'Sales to referred clients' }, REFERRED),
};

/** What the loyalty program earns. */
export default {
  id: 'loyalty_dashboard',
  title: 'Loyalty',
  description: 'What members buy and earn, and who they refer',
  rights: ['CAN_SEE_ALL_EMPLOYEES_DATA'],
  // Without loyalty settings the dashboard is neither listed nor opened: `isOpenTo` asks this in
  // both cases.
  isOffered: ({ tables, workspace }) => Boolean(tables.loyaltySettings.get(workspace.id)),
  isBeingSetUp: ({ tables, workspace }) => tables.loyaltySettings.get(workspace.id)?.status === 'ACTIVATING',
  filters: [],
  sections: [
    {
      id: 'all',
      title: 'All',
      desktop: ['0,0,0', '1,2,3', '4,4,4'],
      tablet: ['0,0', '1,2', '3,3', '4,4'],
      // Five widgets for the places 0 to 4 in the templates above. The sales by tier and the
      // members by tier each fill a whole row on a desktop.
      widgets: (board) => [
        salesByTier(board, 'sales'),
        stats.earned(board),
        stats.used(board),
        stats.referredSales(board),
        membersByTier(board),
      ],
    },
    {
      id: 'points',
      title: 'Points',
      desktop: ['0,1,2', '3,3,3'],
      tablet: ['0,1', '2,2', '3,3'],
      widgets: (board) => [
        stats.earned(board),
        stats.used(board),
        stats.earners(board),
        board.widget({ id: 'earned_over_time', title: 'Points earned' }, { chart: board.overTime(EARNED) }),
      ],
    },
    {
      id: 'tiers',
      title: 'Tiers',
      desktop: ['0,1'],
      tablet: ['0,0', '1,1'],
      // The same sales as in the first tab, under an id of their own.
      widgets: (board) => [tiersAsPie(board), salesByTier(board, 'sales_by_tier')],
    },
    {
      id: 'referrals',
      title: 'Referrals',
      desktop: ['0,1', '2,2'],
      tablet: ['0,1', '2,2'],
      // The clients are gone through once for both widgets, and the sales are put between them so
      // that the list comes third and gets the full row "2,2". The `!` is for the type checker:
      // `referrers` returns two widgets each time.
      widgets: (board) => {
        const [count, list] = referrers(board);
        return [count!, stats.referredSales(board), list!];
      },
    },
  ],
} satisfies Dashboard;
