import { CLIENT_MODE_PATH } from '#src/accounts/paths.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';

// Shown without the application's frame, because a client holds the device.
moduleRegistry.registerFeature({
  ROOT_URL: CLIENT_MODE_PATH,
  RootView: lazyPage(() => import('./form-filling/ClientModePage.tsx')),
  isPublic: true,
});
