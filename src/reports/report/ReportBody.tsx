/*
 * Draws the loaded report, or an error or placeholder in its stead. Data, configuration and the
 * chosen columns come from the report context, and the filter contexts supply the hint for empty
 * results. A report of type "sections" becomes a list of titled tables; any other shows its first
 * table, with charts above it, and lets people sort and reorder columns. Sorting goes to the
 * address, reordering through customiseReport.
 */
import type { RefObject } from 'react';
import { css } from '#src/design-system/foundations/css.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useAdvancedInsightsFiltersContext } from '#src/reports/advanced-filters/AdvancedInsightsFiltersContext.tsx';
import { ReportGroupedTable } from '#src/reports/table/ReportGroupedTable.tsx';
import { __ } from '#src/reports/texts.ts';
import { REPORT_CUSTOMISATION_SECTION as SECTION } from '#src/reports/wire.ts';
import { writeReportParams } from './reportAddress.ts';
import { useReportFilters } from './reportFilters.tsx';
import { useReportContext } from './ReportContext.tsx';
import { ReportCharts } from './ReportCharts.tsx';
import { ReportDataError } from './ReportDataError.tsx';

/**
 * One shared array, so a missing section doesn't hand the children a new list on every render.
 */
const NO_COLUMNS: readonly never[] = [];
/**
 * The zero minimum lets the column become narrower than its content, so a wide table can't stretch
 * the section.
 */
const section = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '150' });
const waiting = css({ display: 'grid', gap: '300', paddingBlock: '200' });

/** One table with its charts, or a table for each section. */
export function ReportBody({ scrollableParentRef }: { scrollableParentRef?: RefObject<HTMLElement | null> }) {
  const { report, config, params, customisation, isLoading, error, customiseReport } = useReportContext();
  const { canFilterColumn, openAdvancedFilters, hasAdvancedFiltersApplied } =
    useAdvancedInsightsFiltersContext();
  const { filterValues } = useReportFilters();
  // While loading, an earlier error gives way to the data still held or to the placeholder.
  if (error && !isLoading) return <ReportDataError error={error} />;
  const data = report?.data;
  if (!data || !config)
    return (
      <div className={waiting} aria-busy>
        {Array.from({ length: 8 }, (_, index) => (
          <Skeleton key={index} height={20} />
        ))}
      </div>
    );

  const { tables } = data;
  const { shownItems: columns = NO_COLUMNS, hiddenItems = NO_COLUMNS } = customisation[SECTION.COLUMNS] ?? {};
  // One filter with a value is enough. The advice to change filters then takes precedence over the
  // one about dates.
  const isFiltered = hasAdvancedFiltersApplied || Object.values(filterValues).some(Boolean);
  const shared = {
    period: data.period,
    columns,
    advice: isFiltered
      ? __('Try using different filters')
      : config.dateFilterConfig
        ? __('Choose other dates to see more.')
        : undefined,
    isLoading,
    scrollableParentRef,
    canFilterColumn,
    onFilter: openAdvancedFilters,
  };
  if (config.config.type === 'sections')
    return tables.map((table) => (
      <section key={table.id} className={section}>
        <Text as="h2" font="header-xs-semibold">
          {table.title}
        </Text>
        <ReportGroupedTable data={table} {...shared} />
      </section>
    ));

  // Ids that aren't among the shown columns are dropped: "x", "b", "a" with only a and b shown is
  // stored as b, a. The hidden ids go along unchanged, since a choice lists both halves of its
  // section.
  const order = (ids: readonly string[]) =>
    // The failure has been shown, and the columns are back in their places.
    customiseReport([
      {
        section: SECTION.COLUMNS,
        shownItems: ids.filter((id) => columns.some((column) => column.id === id)),
        hiddenItems: hiddenItems.map(({ id }) => id),
      },
    ]).catch(() => {});
  const { shownItems: charts = NO_COLUMNS } = customisation[SECTION.CHART] ?? {};
  // Charts need at least one chosen chart and one row. The table is keyed by the grouping, so a
  // new grouping mounts a fresh table instead of keeping the old one's state.
  return (
    <>
      {charts.length > 0 && tables[0]!.rows.length > 0 && <ReportCharts data={data} chosen={charts} />}
      <ReportGroupedTable
        key={config.groupBy}
        data={tables[0]!}
        {...shared}
        sorting={params.sortBy ? { id: params.sortBy, desc: params.sortOrder === 'desc' } : undefined}
        onSort={(sortBy, sortOrder) => writeReportParams({ sortBy, sortOrder })}
        onOrder={order}
      />
    </>
  );
}
