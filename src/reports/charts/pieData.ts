/*
 * Turns the first column of a chart into slices, pairing series, figures and breakdown entries by
 * index. Zero and negative values stay in, so a caller that computes shares must filter them
 * first.
 */
import type { BreakdownEntry, ChartColorName, FigureFormat, WidgetChart } from '#src/reports/wire.ts';

export interface PieSlice {
  name: string;
  value: number;
  color: ChartColorName;
  format?: FigureFormat;
  breakdownValue?: number | string;
  breakdownFormat?: FigureFormat;
}

/** One slice for each series. A pie shows one moment, so only the first column counts. */
export function toPieData(
  { columns, series }: WidgetChart,
  breakdown: readonly (BreakdownEntry | null)[] = [],
): PieSlice[] {
  const [column] = columns;
  if (!column) return [];
  return series.map(({ name, color }, index) => {
    const figure = column.values[index]?.value;
    // A null or missing entry leaves the slice with the name of its series.
    const entry = breakdown[index];
    return {
      name: entry?.label ?? name,
      value: Number(figure?.value ?? 0),
      color,
      format: figure?.format,
      breakdownValue: entry?.value?.value,
      breakdownFormat: entry?.value?.format,
    };
  });
}
