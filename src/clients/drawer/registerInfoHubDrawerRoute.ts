import type { ComponentType } from 'react';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';

const PATH = '/info-hub';

/** Signs the info hub's drawer in, once however often it is asked. */
export function registerInfoHubDrawerRoute(importView: () => Promise<{ default: ComponentType }>) {
  if (!moduleRegistry.hasRoute(PATH))
    moduleRegistry.registerRoute(PATH, loadableWithRetry(importView), 'drawer', 'list');
}
