// What a client has used of something paid ahead. A refund gives back the rest of its price, and ends it.
import { isPositive } from '#sandbox/engines/prices/amounts.ts';
import { keptByDrafts } from '#sandbox/engines/prices/ledgers.ts';
import type { Membership } from '#sandbox/model/memberships.ts';
import type { Sale, SaleItem } from '#sandbox/model/sales.ts';
import type { PackageInstance, Sold } from '#sandbox/model/soldPrepaid.ts';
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

const total = (counts: readonly number[]) => counts.reduce((sum, count) => sum + count, 0);

/** With the uses that a part-paid draft counts on: it gets them, whatever happens to the package. */
export const packageUsesOf = (tables: Tables, sold: PackageInstance) =>
  total(
    sold.benefits.map(
      (benefit) =>
        usesOf(tables, sold, benefit) +
        keptByDrafts(tables, { clientId: sold.clientId }, 'PACKAGE_BENEFIT', benefit.id),
    ),
  );

/** With the sessions that a part-paid draft counts on, as above. */
export function sessionsUsedOf(tables: Tables, { id, clientId }: Membership) {
  const moved = tables.sessionMovementsOf(id).filter(({ reason }) => reason !== 'bought');
  return (
    keptByDrafts(tables, { clientId }, 'PAID_PLAN_INSTANCE', id) -
    total(moved.map(({ quantity }) => quantity))
  );
}

/** The pieces of an item that was paid ahead; none for other items. */
export function prepaidPiecesOf(tables: Tables, { id: saleId }: Sale, { id }: SaleItem): PrepaidPiece[] {
  const isOfItem = ({ saleItemId }: Sold) => saleItemId === id;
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
        const most = total(sold.benefits.map(({ quantity }) => quantity ?? Infinity));
        return pieceWithUses(sold, packageUsesOf(tables, sold), Number.isFinite(most) ? most : null);
      }),
    ...tables
      .membershipsOfSale(saleId)
      .filter(isOfItem)
      .map((sold) => pieceWithUses(sold, sessionsUsedOf(tables, sold), sold.sessions)),
  ];
}
