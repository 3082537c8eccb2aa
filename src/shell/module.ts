import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { SUPPORT_DRAWER_PATHS } from '#src/core/paths/engagementPaths.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { ALERTS_SEGMENT } from '#src/core/routing/drawerPath.ts';
import { HomePage } from './pages/HomePage.tsx';
import { MaintenancePage } from './pages/MaintenancePage.tsx';

moduleRegistry.registerFeature({ ROOT_URL: '/', RootView: HomePage });
moduleRegistry.registerFeature({ ROOT_URL: '/maintenance', RootView: MaintenancePage, isPublic: true });
moduleRegistry.registerFeature({
  ROOT_URL: '/experiments/:experiment?',
  RootView: loadableWithRetry(() => import('./pages/ExperimentPage.tsx')),
  isPublic: true,
});

moduleRegistry.registerRoute(
  ALERTS_SEGMENT,
  loadableWithRetry(() => import('./notifications/NotificationsSidebar.tsx')),
  'drawer',
);
moduleRegistry.registerRoute(
  SUPPORT_DRAWER_PATHS.ROOT,
  loadableWithRetry(() => import('./support/SupportDrawer.tsx')),
  'drawer',
);
