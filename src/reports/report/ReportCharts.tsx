/*
 * Draws a grid of cards from the report's first table, one for a chosen column that `chartOf` can
 * turn into a widget with at least two chart columns, and draws nothing if none qualifies.
 */
import { css } from '#src/design-system/foundations/css.ts';
import { CHART_COLORS, chartColors } from '#src/reports/charts/chartColors.ts';
import { useReportFormats } from '#src/reports/table/useReportFormats.ts';
import { RichWidgetCard } from '#src/reports/widgets/RichWidgetCard.tsx';
import type { ReportData } from '#src/reports/wire.ts';
import { chartOf } from './reportCharts.ts';

const COLORS = chartColors({ COLOR1: CHART_COLORS.THIS_PERIOD, COLOR2: CHART_COLORS.PREVIOUS_PERIOD });
/**
 * `min(400px, 100%)` lets a card shrink with a container narrower than 400px instead of
 * overflowing it.
 */
const row = css({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fit, minmax(min(400px, 100%), 1fr))',
  gap: '200',
});

/** A chart for each column that was chosen for one. */
export function ReportCharts({ data, chosen }: { data: ReportData; chosen: readonly { id: string }[] }) {
  const format = useReportFormats(data.period);
  // `data.tables` must not be empty: without a first table, the lookup of columns below would
  // throw.
  const table = data.tables[0]!;
  const widgets = chosen.flatMap(({ id }) => {
    const column = table.columns.find((one) => one.id === id);
    // An id that this table lacks gives undefined, which ends as an empty array, so `flatMap`
    // skips it.
    const widget = column && chartOf(table, data, { column, format });
    // A chart with a single bar compares nothing.
    return widget && widget.chart.columns.length > 1 ? [widget] : [];
  });
  if (!widgets.length) return null;
  return (
    <div className={row}>
      {widgets.map((widget) => (
        <RichWidgetCard
          key={widget.id}
          {...widget}
          colorsConfig={COLORS}
          showLegend={widget.chart.series.length > 1}
          inlineCompareBadge
          isTableBeside
        />
      ))}
    </div>
  );
}
