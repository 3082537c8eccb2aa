/*
 * Shows this week's sales against last week's as a total with a bar chart. The read yields the id
 * of a chart, the chart itself is selected from the store, and toWidget turns it into the props of
 * RichWidgetCard. For people with access to reports, the card also links to the sales summary,
 * with the chart's own period and the same location.
 */
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { CHART_COLORS, chartColors } from '#src/reports/charts/chartColors.ts';
import { formatDateLabel } from '#src/reports/report/dateLabels.ts';
import { __ } from '#src/reports/texts.ts';
import { ErrorDashboardWidget } from '#src/reports/widgets/ErrorDashboardWidget.tsx';
import { percentChange } from '#src/reports/widgets/percentChange.ts';
import { RichWidgetCard } from '#src/reports/widgets/RichWidgetCard.tsx';
import type { Figure, ReportPeriod, RichWidget, WidgetInterlink } from '#src/reports/wire.ts';
import { type DashboardChartData, dashboardChartSelectors } from './DashboardChartData.ts';
import { readSalesChart } from './homeDashboardApi.ts';

/**
 * The keys are the colour names that the two series in toWidget refer to.
 */
const COLOURS = chartColors({ COLOR1: CHART_COLORS.THIS_PERIOD, COLOR2: CHART_COLORS.PREVIOUS_PERIOD });

const money = (value: number): Figure => ({ value, format: 'CURRENCY' });
const weekday = (day: string) => formatDate(day, { format: 'weekday-long' });

/** Only the same days can be compared, so the text says which ones. */
const comparedWith = ({ dateFrom, dateTo }: ReportPeriod) =>
  dateFrom === dateTo
    ? __('vs %{day} last week', { day: weekday(dateTo) })
    : __('vs %{from} to %{to} last week', { from: weekday(dateFrom), to: weekday(dateTo) });

/**
 * Without data the chart gives way to a sentence, while the main value stays. The total alone
 * doesn't decide that: if current is 0 but another total is 80, the chart is still drawn. The
 * comparison label names the days in the period, so Monday to Wednesday gives "vs Monday to
 * Wednesday last week", and a period of one day names just that day.
 */
function toWidget(
  { id, totals, period, change, points }: DashboardChartData,
  hasNoData: boolean,
): RichWidget {
  // These names tie the values of a column to their series, so both places use the same two
  // strings. Last week comes first in both. A day whose current figure is null keeps null instead
  // of becoming an amount of 0, which would read as a day without sales.
  const [thisWeek, lastWeek] = [__('This week'), __('Last week')];
  return {
    id,
    title: __('Total sales'),
    tooltip: __(
      'Everything sold this week, with taxes and tips, minus refunds. Today is compared with the same day last week, up to the current time.',
    ),
    description: hasNoData ? __('No sales this week or last week') : null,
    mainValue: {
      value: money(totals.current!),
      comparison: { diff: percentChange(change), label: comparedWith(period) },
    },
    chart: hasNoData
      ? null
      : {
          type: 'bar',
          series: [
            { name: lastWeek, color: 'COLOR2' },
            { name: thisWeek, color: 'COLOR1' },
          ],
          columns: points.map(({ date, current, previous }) => ({
            name: formatDate(date, { format: 'weekday-short' }),
            tooltipLabel: formatDateLabel(date, 'weekdayDay'),
            values: [
              { name: lastWeek, value: money(previous) },
              { name: thisWeek, value: current === null ? null : money(current) },
            ],
          })),
        },
  };
}

/** The same days and place, so that it ends in the same total. */
const reportOf = (period: ReportPeriod, locationId: string): WidgetInterlink => ({
  target: 'REPORT',
  id: 'sales_summary',
  params: Object.entries({ ...period, shortcut: 'custom', groupBy: 'day', location_id: locationId }).map(
    ([key, value]) => ({ key, value }),
  ),
});

/** Each day compared with the week before. The total matches the report to which it leads. */
export function SalesThisWeek({ locationId }: { locationId: string }) {
  const { accessReports } = usePermissions();
  // Until the read has answered there is no id to look up, so no chart is found and the
  // placeholder or the error is shown.
  const { data: chartId = '', error, retry } = useNewestRead(locationId, readSalesChart);
  const chart = useSelector((state: StoreState) =>
    dashboardChartSelectors.getDashboardChartData(state, chartId),
  );
  // Also true while there is no chart, since every holds for an empty list of totals. The value
  // means something only after the check for the chart below.
  const hasNoData = useSelector((state: StoreState) =>
    dashboardChartSelectors.dashboardChartHasNoData(state, chartId),
  );
  // The error appears only if there is no chart to show; with one in the store, the card stays as
  // it is. The hooks above have to run before this return, because their order must be the same on
  // every render.
  if (!chart)
    return error ? <ErrorDashboardWidget onRetry={retry} /> : <RichWidgetCard.Skeleton withValue withChart />;
  // Null leaves the card without a link for people who couldn't open the report.
  const interlink = accessReports ? reportOf(chart.period, locationId) : null;
  return (
    <RichWidgetCard
      {...toWidget(chart, hasNoData)}
      interlink={interlink}
      colorsConfig={COLOURS}
      showLegend
      inlineCompareBadge
    />
  );
}
