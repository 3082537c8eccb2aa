import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';

/** A dashboard of the reporting service with its head, for another area's view: `<DashboardReportWidget id="employee_performance" …/>`. */
export const DashboardReportWidget = loadableWithRetry(
  () => import('#src/reports/dashboards/EmbeddedDashboard.tsx'),
);
