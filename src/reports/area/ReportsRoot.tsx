/*
 * Joins the pages of the reports area under one urql client. The provider is outermost, so both
 * the pages and the sharing dialog query through that client by default. A path that fits no route
 * is redirected to the list, and the dialog's route is rendered beside the pages, not as one of
 * them.
 */
import { Provider } from 'urql';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { SubRoutes } from '#src/core/routing/SubRoutes.tsx';
import { ANALYTICS_PATHS } from '#src/reports/paths.ts';
import { reportingClient } from '#src/reports/shared/reportingClient.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { TEAM_PATHS } from '#src/team/paths.ts';
import { createModalRoute } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { ReportAccessDeniedPage } from './ReportAccessDeniedPage.tsx';

/**
 * The path is cut at each parameter, so 'a/:b/:c' would give 'a', 'b' and 'c' as three arguments.
 * The cast only promises three parts; a path with more or fewer parameters would still compile.
 */
const SharingModal = createModalRoute(
  loadableWithRetry(() => import('#src/reports/sharing/SharingDialog.tsx')),
  ...(ANALYTICS_PATHS.SHARING_MODAL.split('/:') as [string, string, string]),
);

/**
 * Built once, outside any component: lazy pages created during a render would be new components
 * each time, and React would remount them.
 */
const ROUTES = [
  {
    path: ANALYTICS_PATHS.LIST,
    Component: lazyPage(() => import('#src/reports/home/ReportsHomePage.tsx')),
  },
  {
    path: ANALYTICS_PATHS.FOLDER,
    Component: lazyPage(() => import('#src/reports/home/ReportsFolderPage.tsx')),
  },
  {
    path: ANALYTICS_PATHS.REPORT_PAGE,
    Component: lazyPage(() => import('#src/reports/report/ReportRoute.tsx')),
  },
  // Pay runs list every commission.
  { path: ANALYTICS_PATHS.COMMISSION_DETAILED, Component: () => <Redirect to={TEAM_PATHS.PAY_RUNS} /> },
  { path: ANALYTICS_PATHS.REPORT, Component: lazyPage(() => import('./LegacyReportPage.tsx')) },
  {
    path: ANALYTICS_PATHS.DATA_CONNECTOR_VIEW,
    Component: lazyPage(() => import('#src/reports/data-connector/DataConnectorPage.tsx')),
  },
  { path: ANALYTICS_PATHS.NO_PERMISSION, Component: ReportAccessDeniedPage },
];

/** The pages of the area. What they ask goes to the reporting service, unless a call names another address. */
export const ReportsRoot = () => (
  <Provider value={reportingClient}>
    <SubRoutes routes={ROUTES} fallback={<Redirect to={ANALYTICS_PATHS.LIST} />} />
    <SharingModal.Route />
  </Provider>
);
