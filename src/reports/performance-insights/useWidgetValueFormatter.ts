import { useFigureTexts } from '#src/reports/charts/figureTexts.ts';
import type { FigureFormat, InsightsValue } from '#src/reports/wire.ts';

const FORMATS: Partial<Record<string, FigureFormat>> = { CURRENCY: 'CURRENCY', PERCENTAGE: 'PERCENTAGE' };

/** Formats the drawer's values. Anything that isn't a number stays as it is. */
export function useWidgetValueFormatter() {
  const { textOf, shortTextOf } = useFigureTexts();
  return ({ value, type }: InsightsValue, { roundToFinancialUnit = false } = {}) => {
    if (value === null) return '0';
    const figure = { value, format: FORMATS[type] ?? 'NUMBER' };
    return roundToFinancialUnit ? shortTextOf(figure) : textOf(figure);
  };
}
