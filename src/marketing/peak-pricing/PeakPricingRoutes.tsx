/*
 * Maps the three peak pricing paths to their pages. The list is imported directly, while the
 * details page and the wizard go through dynamic imports, which keeps their code out of this
 * module's own imports.
 */
import { SubRoutes } from '#src/core/routing/SubRoutes.tsx';
import { DEAL_ROUTES, MARKETING_DEALS_PATHS } from '#src/marketing/paths.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { PeakPricingList } from './PeakPricingList.tsx';

const ROUTES = [
  { path: MARKETING_DEALS_PATHS.PEAK_PRICING, Component: PeakPricingList },
  {
    path: DEAL_ROUTES.PEAK_PRICING_DETAILS,
    Component: lazyPage(() => import('./PeakPricingDetailsPage.tsx')),
  },
  {
    path: DEAL_ROUTES.PEAK_PRICING_CONFIGURATION,
    Component: lazyPage(() => import('./PeakPricingWizard.tsx')),
  },
];

export default function PeakPricingRoutes() {
  return <SubRoutes routes={ROUTES} />;
}
