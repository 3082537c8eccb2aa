// What a client has used of something paid ahead. A refund gives back the rest of its price, and ends it.
import { isPositive } from '#sandbox/engines/prices/amounts.ts';
import type { Sale, SaleItem } from '#sandbox/model/sales.ts';
import type { Sold } from '#sandbox/model/soldPrepaid.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { divideAmount, multiplyAmount } from '#src/localisation/money/money.ts';
import { usesOf } from './packageState.ts';
import { redeemedValueOf } from './valuables.ts';

interface PrepaidPiece extends Pick<Sold, 'unit' | 'price'> {
  /** The part of its price that has been used. */
  usedAmount: string;
  /** Of a package or membership; a gift card or voucher is used by its value. */
  uses?: { count: number; of: number | null };
}

/** A package's benefits all count alike. Nobody can tell which part of an unlimited one has been used. */
function pieceWithUses({ unit, price }: Sold, count: number, of: number | null): PrepaidPiece {
  const usedAmount = of ? divideAmount(multiplyAmount(price, count), of) : '0';
  return { unit, price, usedAmount, uses: { count, of } };
}

/** The pieces of an item that was paid ahead; none for other items. */
export function prepaidPiecesOf(tables: Tables, { id: saleId }: Sale, { id }: SaleItem): PrepaidPiece[] {
  const isOfItem = ({ saleItemId }: Sold) => saleItemId === id;
  const sumOf = (counts: readonly number[]) => counts.reduce((sum, count) => sum + count, 0);
  return [
    ...[...tables.giftCardsOfSale(saleId), ...tables.vouchersOfSale(saleId)].filter(isOfItem).map((sold) => ({
      unit: sold.unit,
      price: sold.price,
      usedAmount: isPositive(sold.value)
        ? divideAmount(multiplyAmount(sold.price, redeemedValueOf(tables, sold)), sold.value)
        : '0',
    })),
    ...tables
      .packagesOfSale(saleId)
      .filter(isOfItem)
      .map((sold) => {
        const most = sumOf(sold.benefits.map(({ quantity }) => quantity ?? Infinity));
        const count = sumOf(sold.benefits.map((benefit) => usesOf(tables, sold, benefit)));
        return pieceWithUses(sold, count, Number.isFinite(most) ? most : null);
      }),
    ...tables
      .membershipsOfSale(saleId)
      .filter(isOfItem)
      .map((sold) => {
        const moved = tables.sessionMovementsOf(sold.id).filter(({ reason }) => reason !== 'bought');
        return pieceWithUses(sold, -sumOf(moved.map(({ quantity }) => quantity)), sold.sessions);
      }),
  ];
}
