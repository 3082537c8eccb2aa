import type { ComponentType } from 'react';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { PageSpinner } from './PageSpinner.tsx';

/** A page behind an `import()`, with a spinner until it has loaded: for an area's `RootView`. */
export const lazyPage = <Props extends object = object>(
  importPage: () => Promise<{ default: ComponentType<Props> }>,
) => loadableWithRetry(importPage, { fallback: <PageSpinner /> });
