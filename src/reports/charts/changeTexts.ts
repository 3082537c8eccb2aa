import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';
import type { FigureChange } from '#src/reports/wire.ts';
import { CHART_COLORS } from './chartColors.ts';
import { formatReportValue } from './figureTexts.ts';

type TrendDirection = 'UP' | 'DOWN' | 'UP_DOWN';

export const VARIANCE_COLOURS: Partial<Record<FigureChange['sentiment'], string>> = {
  POSITIVE: CHART_COLORS.VARIANCE_POSITIVE,
  NEGATIVE: CHART_COLORS.VARIANCE_NEGATIVE,
};

export const trendDirection = (value: number): TrendDirection =>
  value > 0 ? 'UP' : value < 0 ? 'DOWN' : 'UP_DOWN';

const written = (value: number) => formatNumber(value, { maximumFractionDigits: 1 });

/** A change that is displayed as 0 has no direction. */
export const displayedTrendDirection = (value: number) =>
  written(Math.abs(value)) === written(0) ? 'UP_DOWN' : trendDirection(value);

/** The size of a change. Its direction is shown beside it, and money is written without a currency. */
export function formatChange({ value: { value, format } }: FigureChange) {
  const size = Math.abs(Number(value));
  return format === 'PERCENTAGE' ? formatReportValue({ value: size, format }) : written(size);
}
