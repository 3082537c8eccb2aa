import { addAmounts } from '#src/localisation/money/money.ts';

type Typed = number | string;

/** Tips alone are worked out in binary numbers, in this order, so that every device offers the same: 15% of 2.30 is 0.34. */
export const percentOf = (baseAmount: number | null | undefined, percentage: number) =>
  Math.round(100 * (baseAmount ?? 0) * (percentage / 100)) / 100;

const toDecimalText = (number: number) => (Number.isFinite(number) ? addAmounts(number) : '');

export const percentAmountText = (baseAmount: number | null | undefined, percentage: Typed) =>
  toDecimalText(percentOf(baseAmount, Number.parseFloat(String(percentage))));

export const amountPercentText = (baseAmount: number | null | undefined, amount: Typed) =>
  baseAmount ? toDecimalText((Number.parseFloat(String(amount || 0)) / baseAmount) * 100) : '';
