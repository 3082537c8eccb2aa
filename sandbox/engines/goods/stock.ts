// The stock ledger. Quantities, costs and history are never stored: they follow from its lines.
import { presentPlaceOf } from '#sandbox/engines/access/presentPlace.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Product, StockMovement } from '#sandbox/model/products.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { Change } from '#sandbox/world/World.ts';
import { addAmounts, divideAmount, multiplyAmount, roundAmount } from '#src/localisation/money/money.ts';
import { teller, type TellTeam } from '#sandbox/world/tellTeam.ts';

/** Who moves stock, and when. A checkout's counter is one. */
export interface Writer {
  tables: Tables;
  now: string;
  employeeId: string | null;
  publish: (change: Change) => void;
  tellTeam?: TellTeam;
}

export const authorOf = ({ tables, world, employee }: Visit): Writer => ({
  tables,
  now: world.clock.now().toString(),
  employeeId: employee.id,
  publish: (change) => world.publish(change),
  tellTeam: teller(world, employee.id),
});

export type Move = Omit<StockMovement, 'id' | 'businessId' | 'at' | 'employeeId'>;

/** The only way into the ledger. Unlimited stock and a quantity of 0 leave no line. */
export function moveStock(author: Writer, moves: readonly Move[]) {
  const { tables, now: at, employeeId, publish } = author;
  const lines = moves.flatMap((move) => {
    const { businessId, trackQuantity } = tables.products.need(move.productId);
    if (!trackQuantity || !move.quantity) return [];
    return tables.stockMovements.add({
      ...move,
      // A closed location has no shelves: what clients return there goes to the one that took over its stock.
      locationId: presentPlaceOf(tables, move.locationId),
      id: tables.stockMovements.newId(businessId),
      businessId,
      at,
      employeeId,
    });
  });
  if (!lines[0]) return;
  publish({ table: 'stockMovements', businessId: lines[0].businessId, ids: lines.map(({ id }) => id) });
  if (author.tellTeam) for (const line of lines) tellOfLowStock(tables, author.tellTeam, line);
}

/** Notifies once, when the stock falls to the reorder point or below. */
function tellOfLowStock(tables: Tables, tellTeam: TellTeam, line: StockMovement) {
  const { businessId, productId, locationId, quantity } = line;
  const { reorderPoints } = tables.products.need(productId);
  const { threshold = -Infinity } = reorderPoints.find(({ location }) => location === locationId) ?? {};
  const left = stockOf(tables, productId, locationId);
  if (left <= threshold && left - quantity > threshold)
    tellTeam({ type: 'stock_low', businessId, locationId, productId, employeeIds: [] });
}

/** The stock at one location, or at all of them. */
export const stockOf = (tables: Tables, productId: string, locationId?: string) =>
  tables
    .stockMovementsOf(productId)
    .reduce((sum, line) => (!locationId || line.locationId === locationId ? sum + line.quantity : sum), 0);

/** Oldest first, each line with what it left at its location. */
export function stockHistoryOf(tables: Tables, productId: string) {
  const shelves = new Map<string, number>();
  return tables.stockMovementsOf(productId).map((line) => {
    const stockAfter = (shelves.get(line.locationId) ?? 0) + line.quantity;
    shelves.set(line.locationId, stockAfter);
    return { ...line, stockAfter };
  });
}

/**
 * A moving average: what comes in at a price is mixed with what is there; what leaves changes nothing. Before the first
 * price, a cost of 0 only means that nobody has entered one.
 */
export function averageCostOf(tables: Tables, product: Product): string {
  let [held, average, isPriced] = [0, product.costPrice, false];
  for (const { quantity, costPrice } of tables.stockMovementsOf(product.id)) {
    if (quantity > 0 && costPrice !== undefined && (isPriced || Number(costPrice))) {
      const before = isPriced || Number(average) ? Math.max(held, 0) : 0;
      const worth = addAmounts(multiplyAmount(average, before), multiplyAmount(costPrice, quantity));
      average = divideAmount(worth, before + quantity);
      isPriced = true;
    }
    held += quantity;
  }
  return roundAmount(average, 4);
}

/** At its reorder point or below, at one of these locations or, without any, at one that is open. */
export const isLowInStock = (tables: Tables, product: Product, locationIds: readonly string[]) =>
  product.trackQuantity &&
  product.reorderPoints.some(
    ({ location, threshold }) =>
      (locationIds.length ? locationIds.includes(location) : !tables.locations.get(location)?.deletedAt) &&
      stockOf(tables, product.id, location) <= threshold,
  );
