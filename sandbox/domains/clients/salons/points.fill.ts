/*
 * Writes the points entries that past sales would have left behind. Each sale that earned
 * something gets a positive entry, and a negative one follows if a refund or a void took points
 * back. Once all sales are in, an adjustment brings the first client to `LEFT`. `openRates` wraps
 * the calculation so that sales of the same kind share one result.
 */
import { isPastSale } from '#sandbox/salons/pastSales.ts';
import { earnedWith, pointsFor } from '#sandbox/engines/loyalty/earning.ts';
import { pointsOf } from '#sandbox/engines/prices/ledgers.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import type { PointsEntry } from '#sandbox/model/loyalty.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';

/** What the first client has left: enough for some rewards, and not for all. */
const LEFT = 250;

/** What members have earned before the world began, by the program's rule. What they have spent is there already. */
export default {
  tables: ['pointsHistories'],
  salons: ['main'],
  isLarge: true,
  fill({ tables, business: { id: businessId }, day }) {
    tables.pointsHistories.add({ id: businessId });
    const program = tables.loyaltySettings.need(businessId);
    tables.salesHistories.all();
    const sales = tables.sales.where((sale) => sale.businessId === businessId && isPastSale(sale));
    // Refunds are sales that point to an original. They are grouped by it here, and the loop below
    // skips them as sales of their own.
    const refundsOf = Map.groupBy(
      sales.filter(({ originalSaleId }) => originalSaleId),
      ({ originalSaleId }) => originalSaleId,
    );
    const excluded = new Set(tables.loyaltyExclusions.all().map(({ clientId }) => clientId));
    const add = (entry: Omit<PointsEntry, 'businessId'>) =>
      tables.pointsEntries.add({ businessId, ...entry });
    tables.pointsEntries.expectMany();
    const earnedBy = openRates((sale) => earnedWith(tables, program, sale));

    for (const sale of sales) {
      const { id, clientId, createdAt, originalSaleId, voidance } = sale;
      if (!clientId || originalSaleId || excluded.has(clientId)) continue;
      const { earning, earned } = earnedBy(sale) ?? {};
      if (!earning || !earned) continue;
      const common = { clientId, reason: 'sale', sourceId: id } as const;
      // A void that somebody has entered since then takes the points back by itself.
      const isVoid = voidance?.at === createdAt;
      const refunds = refundsOf.get(id) ?? [];
      // What the sale earned, less what it still earns with its refunds counted in. If 40 points
      // were earned and 30 remain, the entries are +40 and -10; a void loses all 40.
      const lost = earned - (isVoid ? 0 : pointsFor(earning, [sale, ...refunds]));
      add({ ...common, id, points: earned, earning, at: createdAt, ...(lost && { lostProgress: lost }) });
      if (!lost) continue;
      const at = refunds.at(-1)?.createdAt ?? createdAt;
      // The added "0" keeps this id apart from that of the entry for the sale itself.
      const back = { ...common, id: `${id}0`, points: -lost, progress: 0, at };
      add(isVoid ? { ...back, isFromVoid: true } : back);
    }

    // Must come after the loop, as it depends on the balance so far. With 180 points the client
    // gets 70 more, with 320 the adjustment is -70, and with exactly 250 there is none.
    const [regular] = tables.clientsOf(businessId);
    const missing = regular && LEFT - pointsOf(tables, regular.id);
    if (missing)
      add({
        id: `${businessId}300000`,
        clientId: regular.id,
        points: missing,
        reason: 'adjustment',
        sourceId: null,
        employeeId: tables.employeesOf(businessId)[0]!.id,
        at: `${day(-1)}T18:00:00Z`,
      });
  },
} satisfies Filling;

/** Hundreds of sales are alike. Each kind is worked out once. */
function openRates(earnedBy: (sale: Sale) => ReturnType<typeof earnedWith>) {
  const known = new Map<string, ReturnType<typeof earnedWith>>();
  return (sale: Sale) => {
    const [item] = sale.items;
    // Only a sale of one plain item can share a result. With several items, a service charge or a
    // bundle, type, article and price don't settle what is earned.
    if (!item || sale.items.length > 1 || sale.serviceCharges.length || item.bundleItemId)
      return earnedBy(sale);
    const kind = `${item.type} ${item.catalogId} ${item.gross}`;
    // Asks `has` and not `get`, so that a kind which earns nothing is remembered too.
    if (!known.has(kind)) known.set(kind, earnedBy(sale));
    const alike = known.get(kind);
    // The remembered result names the item of the first such sale, so each sale gets its own item
    // id in a copy.
    return alike && { ...alike, earning: { ...alike.earning, itemIds: [item.id] } };
  };
}
