import type { BreakdownEntry, WidgetChart } from '#src/reports/wire.ts';
import type { ChartColorsConfig } from './chartColors.ts';
import type { useFigureTexts } from './figureTexts.ts';

/** What each kind of chart is drawn from. */
export interface ChartDrawingProps {
  chart: WidgetChart;
  /** Names a pie's slices. */
  breakdown?: readonly (BreakdownEntry | null)[];
  label: string;
  colorsConfig: ChartColorsConfig;
  texts: ReturnType<typeof useFigureTexts>;
  width: number;
  height: number;
  isRtl: boolean;
}
