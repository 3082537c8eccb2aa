import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import { registerAccountPage } from '#src/accounts/user-account/accountPages.ts';
import { matchPage } from '#src/core/routing/matchRoute.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { ChartBarsIcon } from '#src/design-icons/ChartBarsIcon.tsx';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { ANALYTICS_PATHS } from './paths.ts';
import { __ } from './texts.ts';
import { isLegacyReportType } from './wire.ts';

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
  name: () => __('Reports'),
  ROOT_URL: ANALYTICS_PATHS.ROOT,
  RootView: lazyPage(() => import('./area/ReportsV2Route.tsx')),
  navigationIcon: ChartBarsIcon,
  hasPage(path) {
    const older = matchPage(OLDER_VIEW, path);
    return !older || isLegacyReportType(older.params.reportId);
  },
});
