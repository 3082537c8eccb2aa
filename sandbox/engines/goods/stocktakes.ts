import type { StockMovement } from '#sandbox/model/products.ts';
import type { Stocktake, StocktakeItem } from '#sandbox/model/stocktakes.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { averageCostOf, moveStock, stockOf } from './stock.ts';
import type { StocktakeStatistics, StockReason } from '#src/catalog/wire.ts';
import { addAmounts, multiplyAmount } from '#src/localisation/money/money.ts';
import type { Writer } from '#sandbox/world/author.ts';

const sumOf = (lines: readonly StockMovement[]) => lines.reduce((sum, { quantity }) => sum + quantity, 0);

export const differenceOf = ({ count }: StocktakeItem) => (count ? count.counted - count.expected : 0);

/** Reads only what has been counted, so that a count is as quick among many products as among few. */
export function statisticsOf(tables: Tables, { id, revision }: Stocktake): StocktakeStatistics {
  const counted = tables.countedItemsOf(id);
  const unmatched = counted.filter(differenceOf);
  return {
    revision,
    total: tables.stocktakeItemList(id, { limit: 0 }).total,
    counted: counted.length,
    unmatched: unmatched.length,
    quantityDifference: unmatched.reduce((sum, item) => sum + differenceOf(item), 0),
    costDifference: addAmounts(
      ...unmatched.map((item) => multiplyAmount(item.count!.costPrice, differenceOf(item))),
    ),
  };
}

/** Compares a count with the current stock. Repeating the same count changes nothing; null removes it. */
export function countItem(
  { tables, now: at }: Writer,
  stocktake: Stocktake,
  item: StocktakeItem,
  counted: number | null,
) {
  if (counted === (item.count?.counted ?? null)) return;
  const { productId } = item;
  const ledger = {
    expected: stockOf(tables, productId, stocktake.locationId),
    costPrice: averageCostOf(tables, tables.products.need(productId)),
    ledgerLines: tables.stockMovementsOf(productId).length,
    at,
  };
  tables.stocktakeItems.change(item.id, { count: counted === null ? null : { counted, ...ledger } });
  tables.stocktakes.change(stocktake.id, { revision: stocktake.revision + 1 });
}

/** Who misses pieces may write them off, and the same pieces are missing in the count. */
const MISSING: readonly StockReason[] = ['lost', 'other'];

/** Moves each counted product by the difference found at its count, so that what was sold since stays sold. */
export function bookDifferences(author: Writer, { id: sourceId, locationId }: Stocktake) {
  const { tables } = author;
  const moves = tables.countedItemsOf(sourceId).map((item) => {
    const { ledgerLines, at } = item.count!;
    const since = tables
      .stockMovementsOf(item.productId)
      .slice(ledgerLines)
      .filter((line) => line.locationId === locationId);
    const corrections = since.filter(({ reason }) => reason === 'stocktake' || reason === 'adjustment');
    // A later count of the same shelf is more reliable.
    const seenAt = (line: StockMovement) =>
      tables.stocktakeItems.get(`${line.sourceId}-${item.productId}`)?.count?.at ?? line.at;
    const isOutdated = corrections.some((line) => Date.parse(seenAt(line)) > Date.parse(at));
    // Another stocktake may have found the same difference, and booked it first.
    const left = differenceOf(item) - sumOf(corrections);
    const writtenOff = sumOf(
      since.filter(({ reason, quantity }) => quantity < 0 && MISSING.includes(reason)),
    );
    return {
      productId: item.productId,
      locationId,
      sourceId,
      reason: 'stocktake' as const,
      quantity: isOutdated ? 0 : left < 0 ? Math.min(0, left - writtenOff) : left,
    };
  });
  moveStock(author, moves);
}
