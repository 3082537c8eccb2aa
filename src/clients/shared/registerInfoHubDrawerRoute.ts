/*
 * Puts a drawer route in the module registry, with a view that is loaded through the caller's
 * import.
 */
import type { ComponentType } from 'react';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { INFO_HUB_DRAWER } from '#src/engagement/paths.ts';

/** Registers the info hub's drawer. Calling it again does nothing. */
export function registerInfoHubDrawerRoute(importView: () => Promise<{ default: ComponentType }>) {
  // The first registration stays: a later call with another importView is ignored.
  if (!moduleRegistry.hasRoute(INFO_HUB_DRAWER))
    moduleRegistry.registerRoute(INFO_HUB_DRAWER, loadableWithRetry(importView), 'drawer', 'list');
}
