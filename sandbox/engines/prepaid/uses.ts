// What a client has used of something paid ahead. A refund gives back the rest of its price, and ends it.
import { isPositive } from '#sandbox/engines/prices/amounts.ts';
import { keptByDrafts } from '#sandbox/engines/prices/ledgers.ts';
import type { Membership } from '#sandbox/model/memberships.ts';
import type { Sale, SaleItem } from '#sandbox/model/sales.ts';
import type { PackageInstance, Sold } from '#sandbox/model/soldPrepaid.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { divideAmount, multiplyAmount, roundAmount } from '#src/localisation/money/money.ts';
import { usesOf } from '#sandbox/engines/prices/packageState.ts';
import { withdrawalOf } from '#sandbox/engines/prices/sold.ts';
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

/** How many uses it came with; null if there is no limit. */
function usesIncludedIn(sold: PackageInstance | Membership): number | null {
  if (!('benefits' in sold)) return sold.sessions;
  const most = total(sold.benefits.map(({ quantity }) => quantity ?? Infinity));
  return Number.isFinite(most) ? most : null;
}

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

/** The sessions that these items return, by the package or membership that had paid for them. */
export function sessionsBackWith(tables: Tables, items: readonly SaleItem[]) {
  const returned = items.flatMap((item): [PackageInstance | Membership, number][] => {
    const uses = Map.groupBy(tables.benefitMovementsOfItem(item.id), ({ packageId }) => packageId);
    const covers = item.discounts.filter(({ type }) => item.quantity && type === 'PAID_PLAN_INSTANCE');
    return [
      ...[...uses].map(([id, lines]): [PackageInstance, number] => [
        tables.packageInstances.need(id),
        Math.min(Math.abs(item.quantity), 0 - total(lines.map(({ quantity }) => quantity))),
      ]),
      ...covers.map(({ id }): [Membership, number] => [tables.memberships.need(id), 1]),
    ];
  });
  return new Map(
    [...Map.groupBy(returned, ([sold]) => sold)].map(([sold, own]) => [
      sold,
      total(own.map(([, count]) => count)),
    ]),
  );
}

/** The pieces of an item that was paid ahead; none for other items. What is `returned` with them hasn't been used. */
export function prepaidPiecesOf(
  tables: Tables,
  { id: saleId }: Sale,
  { id }: SaleItem,
  returned: readonly SaleItem[] = [],
): PrepaidPiece[] {
  const isOfItem = ({ saleItemId }: Sold) => saleItemId === id;
  const back = sessionsBackWith(tables, returned);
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
      .map((sold) =>
        pieceWithUses(sold, packageUsesOf(tables, sold) - (back.get(sold) ?? 0), usesIncludedIn(sold)),
      ),
    ...tables
      .membershipsOfSale(saleId)
      .filter(isOfItem)
      .map((sold) =>
        pieceWithUses(sold, sessionsUsedOf(tables, sold) - (back.get(sold) ?? 0), usesIncludedIn(sold)),
      ),
  ];
}

interface Stranded {
  sold: PackageInstance | Membership;
  /** What the client has paid for them. */
  amount: string;
}

/**
 * The sessions that would go back with these items to packages and memberships that have been refunded since, or end
 * with them. Nobody could use them any more, so the client gets their price.
 */
export const strandedSessions = (
  tables: Tables,
  items: readonly SaleItem[],
  places: number,
  endsNow: (sold: PackageInstance | Membership) => boolean = () => false,
): Stranded[] =>
  [...sessionsBackWith(tables, items)]
    .filter(([sold]) => withdrawalOf(tables, sold)?.reason === 'refunded' || endsNow(sold))
    .map(([sold, count]) => ({
      sold,
      amount: roundAmount(pieceWithUses(sold, count, usesIncludedIn(sold)).usedAmount, places),
    }))
    .filter(({ amount }) => isPositive(amount));
