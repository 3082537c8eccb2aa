/*
 * Chooses the layout of the clients area from the current address. An address that matches a task
 * shows that page alone behind a permission gate; any other address goes to AreaFrame with the
 * ordinary pages.
 */
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { useRouteAccess } from '#src/accounts/access/PermissionsContext.tsx';
import { CLIENT_SEGMENTS_PATH, CLIENTS_PATHS, LOYALTY_PATHS } from '#src/clients/paths.ts';
import { __ } from '#src/clients/texts.ts';
import { deriveLocationRoutePath } from '#src/core/routing/drawerPath.ts';
import { matchRoute } from '#src/core/routing/matchRoute.ts';
import { SubRoutes } from '#src/core/routing/SubRoutes.tsx';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { AreaFrame, type AreaPage } from '#src/settings/shared/AreaFrame.tsx';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { CustomerList } from './CustomerList.tsx';

/**
 * Names are functions, so the texts are looked up when they are needed and not when the module
 * loads. The list is imported directly, while the other pages are loaded on demand.
 */
const PAGES: readonly AreaPage[] = [
  { path: CLIENTS_PATHS.LIST, name: () => __('Client list'), view: CustomerList, permissions: ['customers'] },
  {
    path: CLIENT_SEGMENTS_PATH,
    name: () => __('Client segments'),
    view: lazyPage(() => import('#src/clients/segments/SegmentsPage.tsx')),
    permissions: ['client_segments'],
  },
  {
    path: LOYALTY_PATHS.ROOT,
    name: () => __('Client loyalty'),
    view: lazyPage(() => import('#src/clients/loyalty-program/LoyaltyPage.tsx')),
    permissions: ['view_loyalty_settings', 'manage_loyalty_settings'],
  },
];

/** These pages have no navigation beside them. */
const TASKS = [
  {
    path: CLIENTS_PATHS.MERGE_ALL,
    Component: lazyPage(() => import('#src/clients/merge/SmartMergePage.tsx')),
  },
  { path: CLIENTS_PATHS.MERGE, Component: lazyPage(() => import('#src/clients/merge/ManualMergePage.tsx')) },
  {
    path: `${CLIENTS_PATHS.IMPORT}/:step?`,
    Component: lazyPage(() => import('#src/clients/import/ImportPage.tsx')),
  },
];

export default function ClientsRoot() {
  // Only the task branch uses this, but hooks must run on every render, so it stays above the
  // early return.
  const access = useRouteAccess('CLIENTS');
  // Only the choice of layout depends on this, so the match is reduced to a boolean; SubRoutes
  // finds the page itself. The import path matches with or without a step.
  const isTask = useLocationValue(({ pathname }) =>
    Boolean(matchRoute(TASKS, deriveLocationRoutePath(pathname))),
  );
  if (!isTask) return <AreaFrame title={__('Clients')} rootUrl={CLIENTS_PATHS.ROOT} pages={PAGES} />;
  return (
    <PermissionGate {...access} withPlaceholder>
      <SubRoutes routes={TASKS} />
    </PermissionGate>
  );
}
