/*
 * Calculates and formats fees that are either a percentage of a price or a fixed amount.
 */
import type { FeeValue } from '#src/appointments/wire.ts';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { type Amount, divideAmount, multiplyAmount, roundAmount } from '#src/localisation/money/money.ts';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';

/**
 * Null, undefined and texts that are not numbers all become 0, so the calculations below never
 * meet NaN from them.
 */
export const toNumberOrZero = (value: Amount | null | undefined) => Number(value) || 0;

/**
 * A fee of "10" percent on 45 is 45 × 10 / 100 = 4.5, rounded to the given places. A fixed fee is
 * returned as it is, without rounding.
 */
export const getFeeAmount = (feeValue: string, feeType: string, totalPrice: Amount, places = 2) =>
  feeType === 'PERCENTAGE'
    ? roundAmount(divideAmount(multiplyAmount(totalPrice, toNumberOrZero(feeValue)), 100), places)
    : feeValue;

/**
 * 5 of 20 gives 25 percent, and 30 of 20 is held at 100. If either is zero or unreadable the text
 * is empty, which also avoids dividing by zero.
 */
export function getFeePercentageOfTotal(amount: Amount, total: Amount): string {
  const [part, whole] = [toNumberOrZero(amount), toNumberOrZero(total)];
  if (!part || !whole) return '';
  return part > whole ? '100' : roundAmount(multiplyAmount(divideAmount(part, whole), 100), 2);
}

export type FormatAmount = (amount: Amount) => string;

export function useFormatAmount(): FormatAmount {
  const { formatPrice } = usePriceFormatter();
  return (price) => formatPrice({ price });
}

export function useFeeValueFormatter() {
  const formatAmount = useFormatAmount();
  return (fee: FeeValue | null | undefined) => {
    if (!fee) return '';
    return fee.type === 'PERCENTAGE'
      ? formatPercentage({ percentage: toNumberOrZero(fee.value) })
      : formatAmount(Number(fee.value));
  };
}
