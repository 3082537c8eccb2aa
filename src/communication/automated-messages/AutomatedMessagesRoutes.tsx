import { SubRoutes } from '#src/core/routing/SubRoutes.tsx';
import { AUTOMATED_MESSAGES_PATHS as PATHS } from '#src/marketing/paths.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import AutomatedMessagesPage from './AutomatedMessagesPage.tsx';

const ROUTES = [
  { path: PATHS.MARKETING_ROOT, Component: AutomatedMessagesPage },
  { path: PATHS.OVERVIEW, Component: lazyPage(() => import('./MessageTypeOverviewPage.tsx')) },
  { path: PATHS.CONFIGURE, Component: lazyPage(() => import('./ConfigureMessagePage.tsx')) },
];

export default function AutomatedMessagesRoutes() {
  return <SubRoutes routes={ROUTES} />;
}
