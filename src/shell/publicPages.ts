/*
 * Importing this module registers two public features as a side effect: the maintenance page,
 * bundled here, and the experiments page, imported separately.
 */
import { GENERAL_PATHS } from '#src/core/paths/generalPaths.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { MaintenancePage } from './pages/MaintenancePage.tsx';

moduleRegistry.registerFeature({
  ROOT_URL: GENERAL_PATHS.MAINTENANCE,
  RootView: MaintenancePage,
  isPublic: true,
});
// The question mark makes the parameter optional, so "/experiments" alone matches too.
moduleRegistry.registerFeature({
  ROOT_URL: '/experiments/:experiment?',
  RootView: loadableWithRetry(() => import('./pages/ExperimentPage.tsx')),
  isPublic: true,
});
