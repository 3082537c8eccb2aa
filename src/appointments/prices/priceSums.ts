/*
 * Works out discounted prices and totals with the decimal helpers, and converts to a number only
 * at the end, so that binary fractions don't creep in between.
 */
import {
  addAmounts,
  type Amount,
  multiplyAmount,
  roundAmount,
  subtractAmounts,
} from '#src/localisation/money/money.ts';

export const applyPercentageDiscount = (percent: Amount, amount: Amount) =>
  Number(roundAmount(multiplyAmount(subtractAmounts(1, multiplyAmount(percent, '0.01')), amount), 2));

const totalBy =
  <Field extends string>(field: Field) =>
  (
    base: Amount,
    items?: readonly (Partial<Record<Field, Amount | null>> & { quantity: number })[] | null,
  ) => {
    const pieces = [
      [base, 1] as const,
      ...(items ?? []).map((item) => [item[field] ?? 0, item.quantity] as const),
    ];
    // A missing or null price counts as 0, but one figure that is not finite, quantities included,
    // makes the whole total 0.
    if (pieces.flat().some((figure) => !Number.isFinite(Number(figure)))) return 0;
    return Number(addAmounts(...pieces.map(([price, quantity]) => multiplyAmount(price || 0, quantity))));
  };

export const addItemsPriceTotal = totalBy('price');
export const addItemsNonDiscountedTotal = totalBy('nonDiscountedPrice');
export const addItemsStrikeThroughTotal = totalBy('strikeThroughPrice');
