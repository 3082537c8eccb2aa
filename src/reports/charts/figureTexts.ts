import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { formatMoney } from '#src/localisation/money/formatMoney.ts';
import { formatFinancialUnit, formatNumber, type Numeric } from '#src/localisation/numbers/formatNumber.ts';
import { formatPercentage } from '#src/localisation/numbers/formatPercentage.ts';
import type { Figure } from '#src/reports/wire.ts';

interface FigureTextOptions {
  currencyCode?: string | null;
  /** Writes "£1.2M", for an axis. */
  isShort?: boolean;
}

const SHORT = { notation: 'compact', minimumFractionDigits: 0, maximumFractionDigits: 1 } as const;

/** "£990.10" stays whole, as "£990.1" isn't a price. */
const isShortened = (value: Numeric) => Math.abs(Number(value)) >= 1000 || Number.isInteger(Number(value));

/** With at most one decimal. */
function formatRoundPercentage(value: Numeric) {
  const percentage = Math.round(Number(value) * 10) / 10;
  return formatPercentage({ percentage, places: Number.isInteger(percentage) ? 0 : 1 });
}

/** Writes a figure in its format. Anything that isn't a number stays as it is. The caller adds a rating's star. */
export function formatReportValue(
  { value, format }: Figure,
  { currencyCode, isShort }: FigureTextOptions = {},
) {
  if (Number.isNaN(Number(value))) return String(value);
  if (format === 'CURRENCY')
    return formatMoney(value, { currencyCode, ...(isShort && isShortened(value) && SHORT) });
  if (format === 'PERCENTAGE') return formatRoundPercentage(value);
  if (format === 'RATING') return formatNumber(value, { minimumFractionDigits: 1, maximumFractionDigits: 1 });
  return isShort ? formatFinancialUnit(value) : formatNumber(value, { maximumFractionDigits: 2 });
}

/** Writes figures in the business's currency, unless another one is given. */
export function useFigureTexts(currencyCode?: string | null) {
  const usual = useSelector(providerSelectors.getCurrencyCode);
  const code = currencyCode ?? usual;
  return useMemo(
    () => ({
      textOf: (figure: Figure) => formatReportValue(figure, { currencyCode: code }),
      shortTextOf: (figure: Figure) => formatReportValue(figure, { currencyCode: code, isShort: true }),
    }),
    [code],
  );
}
