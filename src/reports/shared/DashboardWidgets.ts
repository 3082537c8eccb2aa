import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';

/** The widgets of a dashboard alone, for a view that brings the filters: see `DashboardDateRangeFilter`. */
export const DashboardWidgets = loadableWithRetry(
  () => import('#src/reports/dashboards/EmbeddedWidgets.tsx'),
);
