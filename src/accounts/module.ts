import { loadableWithRetry } from '#src/core/loading/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { orm } from '#src/core/store/orm.ts';
import { UserAccountAvatar } from './access/UserAccountAvatar.ts';

orm.register(UserAccountAvatar);

moduleRegistry.registerFeature({
  ROOT_URL: '/users/sign-in',
  RootView: loadableWithRetry(() => import('./users/SignInPage.tsx')),
  isPublic: true,
});

moduleRegistry.registerFeature({
  ROOT_URL: '/user-account/workspaces',
  RootView: loadableWithRetry(() => import('./user-account/WorkspacesPage.tsx')),
});
