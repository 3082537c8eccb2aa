/*
 * Registers the reports area, the home dashboard, a personal payments page, a chart and the
 * insights drawer with the app. It exports nothing: evaluating the module fills the registries.
 * Views are handed over as import functions wrapped in `lazyPage` or `loadableWithRetry`, so their
 * code is not part of this module's own load.
 */
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import { registerAccountPage } from '#src/accounts/user-account/accountPages.ts';
import { matchPage } from '#src/core/routing/matchRoute.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { GENERAL_PATHS } from '#src/core/paths/generalPaths.ts';
import { ChartBarsIcon } from '#src/design-icons/ChartBarsIcon.tsx';
import { HomeIcon } from '#src/design-icons/HomeIcon.tsx';
import { registerAddOnList } from '#src/settings/shared/addOnLists.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { ANALYTICS_PATHS, isLegacyReportType, PERFORMANCE_INSIGHTS_PARAMS } from './paths.ts';
import { __ } from './texts.ts';

const OLDER_VIEW = [{ path: ANALYTICS_PATHS.REPORT }];

moduleRegistry.registerComponent(
  'PaymentsProcessedChart',
  loadableWithRetry(() => import('./widgets/PaymentsProcessedChart.tsx')),
);

registerAccountPage({
  path: ACCOUNT_ROUTES.PAYMENTS_REPORT,
  view: lazyPage(() => import('./personal/PersonalPaymentsReportPage.tsx')),
});

moduleRegistry.registerFeature({
  ROOT_URL: GENERAL_PATHS.DASHBOARD,
  RootView: lazyPage(() => import('./home-dashboard/HomeDashboardPage.tsx')),
  searchPages: [
    {
      label: () => __('Home dashboard'),
      route: GENERAL_PATHS.DASHBOARD,
      icon: HomeIcon,
      access: { keys: 'home' },
    },
  ],
});

const PerformanceInsights = loadableWithRetry(
  () => import('./performance-insights/PerformanceInsightsDrawer.tsx'),
);
// Two addresses, `/performance-insights` and `/performance-drawer`, share one component, so both
// open the same drawer.
for (const path of [ANALYTICS_PATHS.PERFORMANCE_INSIGHTS_DRAWER, PERFORMANCE_INSIGHTS_PARAMS.path])
  moduleRegistry.registerRoute(path, PerformanceInsights, 'drawer', 'list');

moduleRegistry.registerFeature({
  name: () => __('Reports'),
  ROOT_URL: ANALYTICS_PATHS.ROOT,
  RootView: lazyPage(() => import('./area/ReportsV2Route.tsx')),
  navigationIcon: ChartBarsIcon,
  // Turns down addresses of the older view whose type is unknown. `/analytics/report/sales_list`
  // is accepted because its type is in `LEGACY_REPORT_TYPES`, while `/analytics/report/abc` is
  // not. A path that does not match the older pattern passes here without a further check.
  hasPage(path) {
    const older = matchPage(OLDER_VIEW, path);
    return !older || isLegacyReportType(older.params.reportId);
  },
});

// The add-on modules are imported when the callback runs. Importing the mall one is enough, since
// it registers itself.
registerAddOnList(() =>
  Promise.all([import('./data-connector/signInDataConnector.ts'), import('./mall-gto/signInMallGto.ts')]),
);
