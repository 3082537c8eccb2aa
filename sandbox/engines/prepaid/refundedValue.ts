// A refund of an amount, without the piece itself, leaves a gift card or voucher valid, and worth less.
import { isPositive, smallerOf, sumOf } from '#sandbox/engines/prices/amounts.ts';
import type { Item } from '#sandbox/model/orders.ts';
import type { Sale, SaleItem } from '#sandbox/model/sales.ts';
import type { Valuable } from '#sandbox/model/soldPrepaid.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { divideAmount, multiplyAmount, roundAmount, subtractAmounts } from '#src/localisation/money/money.ts';

export const isValuable = ({ type }: Pick<Item, 'type'>) => type === 'GIFT_CARD' || type === 'VOUCHER';

/** Packages and memberships are used without a payment, so nobody can tell how much of their price is left. */
const isOrdinary = (item: Item) => !isValuable(item) && item.type !== 'PACKAGE' && item.type !== 'MEMBERSHIP';

/**
 * How much these refunds have taken off a gift card or voucher. They take from the ordinary items of its sale first, so
 * that money back for a bad cut doesn't shrink a present, however an earlier refund was shared out.
 */
export function refundedValueOf(
  tables: Tables,
  { saleId, saleItemId, value }: Valuable,
  refunds: readonly Sale[] = tables.refundsOf(saleId),
): string {
  const sale = tables.sales.need(saleId);
  const { places } = sale;
  const made = refunds.filter(({ voidance }) => !voidance);
  const grossOf = (parts: readonly Pick<SaleItem, 'gross'>[]) =>
    sumOf(
      parts.map(({ gross }) => gross),
      places,
    );
  const moneyBack = made.flatMap(({ items }) =>
    items.filter((item) => isValuable(item) && !item.units?.length),
  );
  const all = subtractAmounts(0, grossOf(moneyBack));
  if (!isPositive(all)) return roundAmount(0, places);
  const othersLeft = grossOf(
    [sale, ...made].flatMap(({ items, serviceCharges }) => [...items.filter(isOrdinary), ...serviceCharges]),
  );
  const fromValuables = subtractAmounts(all, smallerOf(all, othersLeft));
  const own = subtractAmounts(0, grossOf(moneyBack.filter(({ id }) => id === saleItemId)));
  const paid = sale.items.find(({ id }) => id === saleItemId)!.gross;
  // Divided last, so that a third doesn't lose its last cent.
  const share = multiplyAmount(multiplyAmount(value, own), fromValuables);
  return roundAmount(isPositive(own) ? divideAmount(share, multiplyAmount(all, paid)) : 0, places);
}
