/*
 * Splits a formatted amount at its decimal separator, so that the decimals can be styled apart
 * from the rest; the hook keeps the result between renders.
 */
import { useMemo } from 'react';
import type { Numeric } from '#src/localisation/numbers/formatNumber.ts';
import { formatMoneyToParts } from './formatMoney.ts';

interface Money {
  amount: Numeric;
  currencyCode?: string | null;
  locale?: string;
}

/** [before the decimal separator, from it on, the whole text]: ["£1,234", ".50", "£1,234.50"]. */
export function getCurrencyParts({ amount, currencyCode, locale }: Money): [string, string, string] {
  if (!currencyCode) return ['', '', ''];
  const parts = formatMoneyToParts(amount, { currencyCode }, locale);
  // -1 for a currency without decimals, such as JPY. It needs its own case below: as the end of a
  // slice, -1 would cut off the last part.
  const separator = parts.findIndex(({ type }) => type === 'decimal');
  const join = (from: number, to?: number) =>
    parts
      .slice(from, to)
      .map(({ value }) => value)
      .join('');
  return separator < 0 ? [join(0), '', join(0)] : [join(0, separator), join(separator), join(0)];
}

export function useCurrencyParts({ amount, currencyCode, locale }: Money) {
  // The dependencies are the single values, so a new object with the same values on the next
  // render doesn't format again.
  return useMemo(() => getCurrencyParts({ amount, currencyCode, locale }), [amount, currencyCode, locale]);
}
