import { GENERAL_PATHS, SUPPORT_DRAWER_PATHS } from '#src/core/paths/generalPaths.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { ALERTS_SEGMENT } from '#src/core/routing/drawerPath.ts';
import { COOKIE_SETTINGS_WORD } from './consent/cookieConsent.ts';
import { HomePage } from './pages/HomePage.tsx';
import { MaintenancePage } from './pages/MaintenancePage.tsx';
import { SearchModuleEntry } from './search/SearchModuleEntry.tsx';

moduleRegistry.registerFeature({ ROOT_URL: '/', RootView: HomePage });
moduleRegistry.registerFeature({ ROOT_URL: GENERAL_PATHS.DASHBOARD, RootView: HomePage });
moduleRegistry.registerFeature({ ROOT_URL: '/maintenance', RootView: MaintenancePage, isPublic: true });
moduleRegistry.registerFeature({
  ROOT_URL: '/experiments/:experiment?',
  RootView: loadableWithRetry(() => import('./pages/ExperimentPage.tsx')),
  isPublic: true,
});
moduleRegistry.registerFeature({ ROOT_URL: GENERAL_PATHS.SEARCH, RootView: SearchModuleEntry });
moduleRegistry.registerFeature({
  modalWords: [COOKIE_SETTINGS_WORD],
  Modals: loadableWithRetry(async () => {
    const { CookieSettingsModal } = await import('./consent/CookieSettings.tsx');
    return { default: CookieSettingsModal.Route };
  }),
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
