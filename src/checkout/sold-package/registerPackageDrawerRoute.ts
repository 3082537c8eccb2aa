/*
 * Registers the package drawer route with a component that is imported only on demand.
 */
import { PACKAGE_PATHS } from '#src/catalog/paths.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';

/**
 * The loader expects a default export, so the named PackageDrawer export is wrapped as one.
 */
export const loadPackageDrawer = loadableWithRetry(async () => ({
  default: (await import('./PackageDrawer.tsx')).PackageDrawer,
}));

export function registerPackageDrawerRoute() {
  // The check lets several callers register the route without adding it twice.
  if (!moduleRegistry.hasRoute(PACKAGE_PATHS.DRAWER))
    moduleRegistry.registerRoute(PACKAGE_PATHS.DRAWER, loadPackageDrawer, 'drawer', 'package');
}
