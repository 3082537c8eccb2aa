/*
 * Registers the wallet drawer's route and its service addresses at most once, while the drawer
 * itself is imported only on demand.
 */
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { settings } from '#src/core/startup/settings.ts';
import { WALLET_DRAWER_PATH } from '#src/payment-processing/paths.ts';

/**
 * Belongs to the module, so repeated calls share it and return before registering anything twice.
 */
let isRegistered = false;

export function registerWalletDrawer() {
  if (isRegistered) return;
  isRegistered = true;
  const { ADYEN_WALLETS_API_URL, WALLET_TRANSFERS_API_URL, WALLET_TOP_UPS_API_URL } = settings;
  moduleRegistry.registerEnvs({ ADYEN_WALLETS_API_URL, WALLET_TRANSFERS_API_URL, WALLET_TOP_UPS_API_URL });
  moduleRegistry.registerRoute(
    WALLET_DRAWER_PATH,
    loadableWithRetry(() => import('./WalletDrawer.tsx')),
    'drawer',
    'menu',
  );
}
