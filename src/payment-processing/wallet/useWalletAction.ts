import { use } from 'react';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { DRAWER_SEGMENT } from '#src/core/routing/drawerPath.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { buildWalletPath } from '#src/payment-processing/wallet/paths.ts';

/** For an action that moves money: it opens over the open wallet, and closes to it. */
export function useWalletAction() {
  const { drawerPrefixPath } = use(DrawerContext);
  const { walletId = '', section } = useRouteParams();
  const addressOf = (path: string) => drawerPrefixPath + DRAWER_SEGMENT + path;
  return {
    basePath: addressOf(buildWalletPath(walletId, section)),
    close: () => navigateBack(addressOf(buildWalletPath(walletId)), { strict: true }),
  };
}
