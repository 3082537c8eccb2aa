/*
 * Connects the award to the app when it is imported: its drawer, its address page and its entry in
 * the user menu. The views are given as loaders, so their code is fetched only when needed.
 */
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { userMenuExtras } from '#src/core/registry/userMenuExtras.ts';
import { AWARDS_DRAWER_PATH, CONFIRM_AWARD_ADDRESS_PATH } from '#src/engagement/paths.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { AwardInMenu, awardMenuStore } from './awardMenuStore.ts';

/** Signs the award's drawer in, once however often it is asked. */
export function registerAwardsDrawerRoute() {
  // Makes repeated calls harmless, so other code can call the function without knowing whether
  // this module has already run.
  if (!moduleRegistry.hasRoute(AWARDS_DRAWER_PATH))
    moduleRegistry.registerRoute(
      AWARDS_DRAWER_PATH,
      loadableWithRetry(() => import('./QuorvelAwardsDrawer.tsx')),
      'drawer',
      'list',
    );
}

registerAwardsDrawerRoute();
moduleRegistry.registerFeature({
  ROOT_URL: CONFIRM_AWARD_ADDRESS_PATH,
  RootView: lazyPage(() => import('./ConfirmAwardAddressPage.tsx')),
});
userMenuExtras.push({
  View: AwardInMenu,
  height: 48,
  // A function, so the menu reads the store's state at the moment it asks and not the false from
  // start-up.
  isOffered: () => awardMenuStore.getState().isOffered,
});
