import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';

/** The range of `DashboardWidgets`, for a view that keeps it. */
export const DashboardDateRangeFilter = loadableWithRetry(
  () => import('#src/reports/dashboards/EmbeddedDateRangeFilter.tsx'),
);
