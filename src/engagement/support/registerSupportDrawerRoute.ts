import { SUPPORT_DRAWER_PATHS } from '#src/core/paths/generalPaths.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';

/** Signs the support's drawer in, once however often it is asked. */
export function registerSupportDrawerRoute() {
  if (!moduleRegistry.hasRoute(SUPPORT_DRAWER_PATHS.ANY))
    moduleRegistry.registerRoute(
      SUPPORT_DRAWER_PATHS.ANY,
      loadableWithRetry(() => import('./SupportDrawer.tsx')),
      'drawer',
      'list',
    );
}
