import { addAmounts } from '#src/localisation/money/money.ts';

type Typed = number | string;

/**
 * Only tips are calculated in binary floating point and in this order, so that every device offers the same: 15% of
 * 2.30 is 0.34.
 */
export const percentOf = (baseAmount: number | null | undefined, percentage: number, places: number) =>
  Math.round(10 ** places * (baseAmount ?? 0) * (percentage / 100)) / 10 ** places;

const toDecimalText = (number: number) => (Number.isFinite(number) ? addAmounts(number) : '');

export const percentAmountText = (baseAmount: number | null | undefined, percentage: Typed, places: number) =>
  toDecimalText(percentOf(baseAmount, Number.parseFloat(String(percentage)), places));

export const amountPercentText = (baseAmount: number | null | undefined, amount: Typed) =>
  baseAmount ? toDecimalText((Number.parseFloat(String(amount || 0)) / baseAmount) * 100) : '';

/** What a tip is for: the services or, without services, whatever else somebody has sold. */
export function tippedItemsOf<Item extends { type: string; employeeId?: string | null }>(
  items: readonly Item[],
) {
  const byPeople = items.filter(({ employeeId }) => employeeId);
  const work = byPeople.filter(({ type }) => type.startsWith('SERVICE'));
  return work.length ? work : byPeople;
}
