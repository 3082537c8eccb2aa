import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';

// Without the frame: a client holds the device.
moduleRegistry.registerFeature({
  ROOT_URL: '/clients/client-mode/:id',
  RootView: lazyPage(() => import('./form-filling/ClientModePage.tsx')),
  isPublic: true,
});
