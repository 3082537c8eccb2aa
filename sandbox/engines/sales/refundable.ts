// What has been paid for a sale and not given back: always the sale and its refunds added up, never a stored figure.
import { prepaidPiecesOf } from '#sandbox/engines/prepaid/uses.ts';
import { isPositive, smallerOf, sumOf, addUp, negated } from '#sandbox/engines/prices/amounts.ts';
import { groupTaxes } from '#sandbox/engines/prices/priceCart.ts';
import { isPrepaidBenefit } from '#sandbox/engines/prices/setAside.ts';
import type { Payment } from '#sandbox/model/orders.ts';
import type { Sale, SaleItem, Taxed } from '#sandbox/model/sales.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { divideAmount, multiplyAmount, roundAmount, subtractAmounts } from '#src/localisation/money/money.ts';
import { shareOut } from '#src/localisation/money/shareOut.ts';

/** The sale that was paid, then its refunds. */
export function familyOf(
  tables: Tables,
  { id, originalSaleId }: Pick<Sale, 'id' | 'originalSaleId'>,
): Sale[] {
  const original = tables.sales.need(originalSaleId ?? id);
  return [original, ...tables.refundsOf(original.id)];
}

const together = (parts: readonly Taxed[], places: number): Taxed => ({
  net: sumOf(
    parts.map(({ net }) => net),
    places,
  ),
  gross: sumOf(
    parts.map(({ gross }) => gross),
    places,
  ),
  takenTaxes: groupTaxes(parts, places),
});

/** A part of what is left, with its share of taxes. Taking everything leaves no tax behind. */
export function portionOf(left: Taxed, gross: string, places: number): Taxed {
  const takenTaxes = left.takenTaxes.map((tax) => ({
    ...tax,
    amount: roundAmount(
      isPositive(left.gross) ? divideAmount(multiplyAmount(tax.amount, gross), left.gross) : 0,
      places,
    ),
  }));
  return { gross, net: roundAmount(subtractAmounts(gross, addUp(takenTaxes, places)), places), takenTaxes };
}

/** A session or a reward has paid for it. These come back only with the item itself. */
export const isFromHoldings = ({ discounts }: SaleItem) =>
  discounts.some((discount) => isPrepaidBenefit(discount) || discount.type === 'REWARD');

export type Refundable = ReturnType<typeof refundableOf>;

/**
 * What can still go back. If items are `returned` together with the package or membership that has paid for them, their
 * sessions count as unused.
 */
export function refundableOf(tables: Tables, sale: Sale, returned: readonly SaleItem[] = []) {
  const { places } = sale;
  const isOpen = !sale.voidance && !sale.originalSaleId;
  const family = isOpen ? familyOf(tables, sale).filter(({ voidance }) => !voidance) : [];
  const alike = <Part extends { id: string }>(partsOf: (one: Sale) => Part[]) => [
    ...Map.groupBy(family.flatMap(partsOf), ({ id }) => id).values(),
  ];

  const parts = alike((one) => one.items).map((lines) => {
    const sold = lines[0]!;
    const gone = new Set(lines.flatMap(({ units = [] }) => units));
    const numbers = [...Array(sold.quantity).keys()].filter((number) => !gone.has(number));
    const paid = together(lines, places);
    const pieces = prepaidPiecesOf(tables, sale, sold, returned);
    const spent = smallerOf(
      sumOf(
        pieces.map(({ usedAmount }) => usedAmount),
        places,
      ),
      paid.gross,
    );
    const left = isPositive(spent)
      ? portionOf(paid, roundAmount(subtractAmounts(paid.gross, spent), places), places)
      : paid;
    const units = numbers.map((number) => ({ number, piece: pieces.find(({ unit }) => unit === number) }));
    const unused = units.map(({ piece }) => (piece ? subtractAmounts(piece.price, piece.usedAmount) : '1'));
    const shares = shareOut(left.gross, unused, places);
    return {
      sold,
      left,
      spent,
      units: units.map((unit, index) => ({ ...unit, amount: shares[index]! })),
    };
  });
  const items = parts.filter(
    ({ left, spent, units }) => isPositive(left.gross) || (units.length && !isPositive(spent)),
  );
  const serviceCharges = alike((one) => one.serviceCharges)
    .map((lines) => ({ sold: lines[0]!, left: together(lines, places) }))
    .filter(({ left }) => isPositive(left.gross));
  const tips = alike((one) => one.tips)
    .map((lines) => ({ ...lines[0]!, amount: addUp(lines, places) }))
    .filter(({ amount }) => isPositive(amount));

  // A refund that the bank has refused is still owed, so its money can't be promised again.
  const moved = family
    .flatMap(({ id }) => tables.paymentsOfSale(id))
    .filter(({ status, saleId }) => status === 'COMPLETED' || saleId !== sale.id);
  const spent = parts.map((part) => ({ amount: negated(part.spent, places) }));
  const amount = addUp([...moved, ...spent], places);
  const payments = moved
    .filter((payment) => isPositive(payment.amount))
    .map((payment): Payment => {
      const rest = addUp([payment, ...moved.filter(({ refundOfId }) => refundOfId === payment.id)], places);
      return { ...payment, amount: smallerOf(rest, amount) };
    });
  return { amount, items, serviceCharges, tips, payments };
}
