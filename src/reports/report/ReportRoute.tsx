/*
 * Decides what a report's address shows. A redirect comes first, then the two kinds of dashboards,
 * and any other id is taken for a report, whose view reads its state from `ReportProvider`.
 */
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { useLocationValue, useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { isRichDashboard } from '#src/reports/dashboards/richDashboards.ts';
import type { ReportUrlParam } from '#src/reports/paths.ts';
import { DASHBOARD_ID } from '#src/reports/wire.ts';
import { LastPeriod } from '#src/shared-ui/date-range-filter/LastPeriod.tsx';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { currentAddress } from './reportAddress.ts';
import { ReportProvider } from './ReportContext.tsx';
import { ReportView } from './ReportView.tsx';

/**
 * The dashboards' code is loaded on demand, so opening a plain report doesn't wait for it.
 */
const DashboardPage = lazyPage(() => import('#src/reports/dashboards/DashboardPage.tsx'));

const StatDashboardPage = lazyPage(() => import('#src/reports/stat-dashboards/ReportDashboardSwitch.tsx'));

/** Dashboards whose widgets are defined in the application itself. */
const STAT_DASHBOARDS: readonly string[] = [DASHBOARD_ID.PERFORMANCE, DASHBOARD_ID.ONLINE];

/**
 * The parameters that `LastPeriod` is given to handle; comparison, grouping and filters are not
 * among them.
 */
const PERIOD: readonly ReportUrlParam[] = ['shortcut', 'dateFrom', 'dateTo'];

/** A report, or one of the dashboards that stand among them. */
export default function ReportRoute() {
  const { reportId = '' } = useRouteParams();
  const ownAddress = useLocationValue(currentAddress);
  if (ownAddress) return <Redirect to={ownAddress} />;
  if (isRichDashboard(reportId)) return <DashboardPage dashboardId={reportId} />;
  if (STAT_DASHBOARDS.includes(reportId)) return <StatDashboardPage key={reportId} reportId={reportId} />;
  // The key remounts everything below when the id changes. Without it, `ReportProvider` would
  // carry the last known report and the unsaved choices of one report over to the next.
  return (
    <LastPeriod key={reportId} name={reportId} params={PERIOD}>
      <ReportProvider reportId={reportId}>
        <ReportView />
      </ReportProvider>
    </LastPeriod>
  );
}
