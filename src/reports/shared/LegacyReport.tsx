/*
 * Shows a fixed report as a filterable table with paging and export. The outer component looks up
 * the definition and sets up the filters context; the inner one reads the filters, turns them into
 * a query and loads a page with it. Sorting and paging only change the filters, which leads to a
 * new query and a new page. The export takes the same query but loads its code on demand.
 */
import type { ReactNode } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { Link } from '#src/design-system/links/Link.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import type { ListFileFormat } from '#src/reports/legacy-report/exportReport.ts';
import { LEGACY_REPORTS, type ReportDefinition } from '#src/reports/legacy-report/legacyReports.tsx';
import { MoneyCell } from '#src/reports/legacy-report/reportCells.tsx';
import { ReportFilters } from '#src/reports/legacy-report/ReportFilters.tsx';
import { useLegacyReport } from '#src/reports/legacy-report/useLegacyReport.ts';
import { VoucherServicesModal } from '#src/reports/legacy-report/VoucherServicesModal.ts';
import { reportPath } from '#src/reports/paths.ts';
import { __ } from '#src/reports/texts.ts';
import type { LegacyReportType } from '#src/reports/paths.ts';
import type { ReportQuery, ReportRow } from '#src/reports/wire.ts';
import { useAppointmentStatusLabelListStore } from '#src/settings/shared/statusLabels.ts';
import { useDateRange } from '#src/shared-ui/date-range-filter/useDateRange.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';
import { ExportOptionsDropdown } from '#src/shared-ui/list-toolbar/ExportOptionsDropdown.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { LegacyReportTable, type TableColumn } from './LegacyReportTable.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ReportFrame, ReportPaging } from './ReportFrame.tsx';
import { NO_SALES_LIST_FILTERS, SalesListFiltersContext } from './salesListFilters.tsx';

/**
 * What differs between the places that show a report. Most options default to off, so a bare
 * report has no title in its frame but does have the heading above its table and, where that page
 * exists, the link to the reports area.
 */
export interface LegacyReportProps {
  reportType: LegacyReportType;
  /** The link back, above the title. */
  trail?: ReactNode;
  subtitle?: ReactNode;
  showTitle?: boolean;
  /** Hides the link to the same report in the reports area. */
  hideReportLink?: boolean;
  /** Hides the heading above the table. */
  hideContentTitle?: boolean;
  showFiltersAsButtons?: boolean;
  /** Buttons beside the export. */
  actions?: ReactNode;
  /** Whether something that the rows need is still loading. */
  isWaiting?: boolean;
  /** Rendered inside the report's filters context. */
  children?: ReactNode;
}

/**
 * The same context goes to the provider and is read by the inner component, so the two must stay a
 * pair.
 */
const { Context, useContext: useFilters } = SalesListFiltersContext;
/**
 * Filters start at the first page. Standing outside the component, it is the same object on each
 * render.
 */
const FIRST_PAGE = { offset: 0 };

/** A fixed report with its filters, search, order, totals, pages and export. All but the export stand in the address. */
export function LegacyReport(props: LegacyReportProps) {
  const may = usePermissions();
  const { appointmentStatusLabels: statusLabels } = useAppointmentStatusLabelListStore();
  // Definitions are functions, because their content depends on the user's permissions and the
  // labels of the appointment statuses. The report's own defaults override the general ones below,
  // and the key gives each report type a fresh provider, so no filter state is carried over from
  // another type.
  const report = LEGACY_REPORTS[props.reportType]({ may, statusLabels });
  return (
    <FiltersProvider
      key={props.reportType}
      ContextInstance={Context}
      prefix="report"
      defaultValues={{ ...NO_SALES_LIST_FILTERS, ...report.defaults }}
      persistentFilters={FIRST_PAGE}
      useQsImplementation
    >
      <Report {...props} report={report} />
    </FiltersProvider>
  );
}

/**
 * A component of its own because the filters can only be read beneath the provider that its parent
 * renders.
 */
function Report({ report, reportType, ...options }: LegacyReportProps & { report: ReportDefinition }) {
  const { canExportReports } = usePermissions();
  const { filterValues, setFilters, resetFilters, hasEffectiveFilters } = useFilters();
  // The offset is passed separately, so the query names no page and can serve the export too. The
  // shortcut is taken out because the dates it resolves to are sent instead.
  const { offset, dateShortcut: _, ...chosen } = filterValues;
  const { dateFrom, dateTo } = useDateRange(filterValues);
  const query: ReportQuery = { ...chosen, dateFrom, dateTo };
  const { page, error, isLoading, reload, retry } = useLegacyReport(
    reportType,
    query,
    offset || 0,
    report.changedBy,
  );

  // Columns meant for the file are left off the screen, but the export still gets the whole
  // definition. The location column disappears only once a page says that there is a single
  // location; until then it is shown.
  const shown = report.columns.filter(
    ({ key, isForFile }) => !isForFile && (key !== 'location' || page?.multipleLocations !== false),
  );
  const columns = shown.map(({ draw, ...column }): TableColumn<ReportRow> => {
    // Totals come with the page, so there are none before the first one has loaded.
    const total = page?.totals[column.key];
    return {
      ...column,
      // The table passes whole rows, while a definition draws one cell. A row without that cell is
      // drawn with a null value instead of failing.
      draw: ({ cells }) => draw(cells[column.key] ?? { value: null }),
      total: total && <MoneyCell value={total} />,
    };
  });

  // Failing to load the export code and failing to export end in the same catch, so either way the
  // user sees the message.
  const save = (format: ListFileFormat) =>
    import('#src/reports/legacy-report/exportReport.ts')
      .then(({ exportReport }) => exportReport(reportType, report, query, format))
      .catch((failure) =>
        reportAndToastError(failure, __('We couldn’t generate this report at the moment. Try again later.')),
      );

  function content() {
    // An error takes over the content only if there is no page to show. With an earlier page the
    // table stays, and a notice above it offers to reload.
    if (error && !page) return <LoadFailure error={error} onRetry={retry} />;
    // Waits until loading has ended, so an empty earlier result isn't shown as the answer to new
    // filters.
    if (page && !page.totalCount && !isLoading) {
      // Clearing is offered only when filters are in effect. The count of entries is passed along
      // as well, apart from the count that was found to be zero.
      const onClear = hasEffectiveFilters() ? () => resetFilters() : undefined;
      return <report.Empty rowsCount={page.totalEntries} onClear={onClear} />;
    }
    // While the caller still waits for something, the page is held back and the table shows its
    // loading state. Paging is hidden with it, as it needs the page's counts. During a later load
    // it shows the requested offset, so the control moves at once.
    const ready = page?.totalCount && !options.isWaiting ? page : undefined;
    return (
      <div>
        <LegacyReportTable
          pinColumns
          label={report.title}
          columns={columns}
          rows={ready?.rows}
          keyOf={({ cells }) => String(cells.id?.value)}
          isLoading={isLoading || !ready}
          sorting={{ sortBy: chosen.sortBy, sortOrder: chosen.sortOrder === 'asc' ? 'asc' : 'desc' }}
          onSort={setFilters}
          actions={report.actions}
        />
        {ready && (
          <ReportPaging
            {...ready}
            offset={isLoading ? offset : ready.offset}
            onChange={(next) => setFilters({ offset: next })}
          />
        )}
      </div>
    );
  }

  // The link is shown only if a page is registered under this path, as the reports area may not be
  // there.
  const address = reportPath(reportType);
  return (
    <ReportFrame
      top={options.trail}
      title={options.showTitle && report.title}
      subtitle={options.subtitle}
      actions={
        <>
          {!options.hideReportLink && moduleRegistry.hasPage(address) && (
            <Link text={__('Open in reports')} linkTo={address} />
          )}
          {canExportReports && (
            <ExportOptionsDropdown
              exportFormats={['xlsx', 'csv']}
              enqueue={(format) => save(format === 'xlsx' ? format : 'csv')}
            />
          )}
          {options.actions}
        </>
      }
    >
      <ReportFilters report={report} asButtons={Boolean(options.showFiltersAsButtons)} />
      {!options.hideContentTitle && (
        <Text as="h2" font="header-xs-semibold">
          {report.title}
        </Text>
      )}
      {Boolean(page && error) && <ReloadFailure onRetry={reload} />}
      {content()}
      {options.children}
      <VoucherServicesModal.Route />
      <CutUnknownWords />
    </ReportFrame>
  );
}
