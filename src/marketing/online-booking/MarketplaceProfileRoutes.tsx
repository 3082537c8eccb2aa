/*
 * Maps the paths of the marketplace profile area to its pages. The list at the root is imported
 * with the routes, while the others come through dynamic imports and so stay out of the initial
 * load.
 */
import { SubRoutes } from '#src/core/routing/SubRoutes.tsx';
import { ONLINE_BOOKING_PATHS as PATHS } from '#src/marketing/paths.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { OnlineLocationList } from './OnlineLocationList.tsx';

/**
 * Editing and setup lead to the same editor, so a change there affects both paths.
 */
const ROUTES = [
  { path: PATHS.ROOT, Component: OnlineLocationList },
  { path: PATHS.LOCATION, Component: lazyPage(() => import('./OnlineLocationPage.tsx')) },
  { path: PATHS.ACTIVITY, Component: lazyPage(() => import('./LocationActivityPage.tsx')) },
  { path: PATHS.PORTFOLIO, Component: lazyPage(() => import('#src/marketing/portfolio/PortfolioPage.tsx')) },
  { path: PATHS.EDIT, Component: lazyPage(() => import('./ProfileEditor.tsx')) },
  { path: PATHS.SETUP, Component: lazyPage(() => import('./ProfileEditor.tsx')) },
];

export default function MarketplaceProfileRoutes() {
  return <SubRoutes routes={ROUTES} />;
}
