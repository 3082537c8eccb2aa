/*
 * Loads the two-factor view on demand, passing its named export as default.
 */
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';

export const LoadableTwoFactorAuth = loadableWithRetry(async () => ({
  default: (await import('./TwoFactorAuth.tsx')).TwoFactorAuth,
}));
