/*
 * Maps the addresses for deals to their pages. The list answers to two addresses and is imported
 * directly, while the deal's page and the wizard are loaded on demand.
 */
import { SubRoutes } from '#src/core/routing/SubRoutes.tsx';
import { DEAL_ROUTES, MARKETING_DEALS_PATHS } from '#src/marketing/paths.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { DealsManager } from './DealsManager.tsx';

const ROUTES = [
  { path: MARKETING_DEALS_PATHS.ROOT, Component: DealsManager },
  { path: DEAL_ROUTES.LIST, Component: DealsManager },
  { path: DEAL_ROUTES.DEAL, Component: lazyPage(() => import('./DealView.tsx')) },
  { path: DEAL_ROUTES.CONFIGURATION, Component: lazyPage(() => import('./DealWizard.tsx')) },
];

export default function DealsRoutes() {
  return <SubRoutes routes={ROUTES} />;
}
