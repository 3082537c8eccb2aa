// What the product says of its goods at one moment.
import { averageCostOf, stockOf } from '#sandbox/engines/goods/stock.ts';
import { newClientFeesIn } from '#sandbox/engines/platform/marketplaceFees.ts';
import { add, sumOf, total } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';

interface Shelf {
  /** What one piece has cost on average. */
  cost: number;
  /** How many there are in all, and at each place. */
  pieces: number;
  at: Map<string, number>;
}

export type Look = ReturnType<typeof lookAtGoods>;

export function lookAtGoods({ tables, today }: Salon, firstDay: string) {
  const business = tables.businesses.need(SALON);
  const places = tables.locationsOf(SALON).map(({ id }) => id);
  const shelves = new Map<string, Shelf>();
  for (const one of tables.products.where(
    ({ businessId, deletedAt, trackQuantity }) => businessId === SALON && !deletedAt && trackQuantity,
  ))
    shelves.set(one.id, {
      cost: Number(averageCostOf(tables, one)),
      pieces: stockOf(tables, one.id),
      at: new Map(places.map((place) => [place, stockOf(tables, one.id, place)])),
    });

  /** What clients have taken with them, as their receipts say: "place product". */
  const onReceipts = new Map<string, number>();
  for (const { locationId, items, voidance, createdAt } of tables.salesOf(SALON))
    if (!voidance && createdAt > firstDay)
      for (const { type, catalogId, quantity } of items)
        if (type === 'PRODUCT') add(onReceipts, `${locationId} ${catalogId}`, quantity);

  /** Of each order: the pieces that have come or are awaited. */
  const orders = new Map(
    tables
      .stockOrdersOf(SALON)
      .map(({ id, lines }) => [
        id,
        total(lines, (line) => (line.processed ? line.receivedQuantity : line.orderedQuantity)),
      ]),
  );
  // Self-employed people owe the fee for what is theirs.
  const owners = [null, ...tables.merchantAgreementsOf(SALON).map((one) => one.merchantProviderId)];
  const clientFees = [...new Set(owners)].flatMap((ownerId) =>
    newClientFeesIn(tables, business, today().slice(0, 7), ownerId),
  );
  return {
    shelves,
    onReceipts,
    orders,
    /** The fees for new clients in this month, in pence, whoever owes them. */
    fees: sumOf(clientFees, 'amount'),
    notices: tables.staffNotifications.all().length,
  };
}
