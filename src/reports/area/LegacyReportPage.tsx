/*
 * Takes the report type from the route and draws that sales list with a way back to all reports.
 * An id that isn't a known type gets the not-found message. The period wraps the report, so it is
 * set up before the report renders.
 */
import { useEffect } from 'react';
import { readEmployeeList } from '#src/core/entities/employeesApi.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { ANALYTICS_PATHS } from '#src/reports/paths.ts';
import { LegacyReport } from '#src/reports/shared/LegacyReport.tsx';
import { SALES_LIST_PERIOD } from '#src/reports/shared/salesListFilters.tsx';
import { __ } from '#src/reports/texts.ts';
import { isLegacyReportType } from '#src/reports/paths.ts';
import { LastPeriod } from '#src/shared-ui/date-range-filter/LastPeriod.tsx';
import { WayBack } from '#src/shared-ui/page/PageFrame.tsx';
import { NoSuchReport } from './NoSuchReport.tsx';

/** One of the sales area's lists, among the reports. */
export default function LegacyReportPage() {
  const { reportId } = useRouteParams();
  // Runs once per mount and isn't awaited; a failure is swallowed, so the report still appears. As
  // a hook, it has to stay above the early return.
  useEffect(() => void readEmployeeList().catch(() => {}), []);
  if (!isLegacyReportType(reportId)) return <NoSuchReport />;
  // The key remounts everything below when the id changes, so no component state passes from one
  // report to another.
  return (
    <LastPeriod key={reportId} name={reportId} params={SALES_LIST_PERIOD}>
      <LegacyReport
        reportType={reportId}
        trail={<WayBack onAction={() => navigateBack(ANALYTICS_PATHS.LIST)}>{__('All reports')}</WayBack>}
        hideReportLink
        hideContentTitle
        showTitle
        showFiltersAsButtons
      />
    </LastPeriod>
  );
}
