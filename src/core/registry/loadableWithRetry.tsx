import { type ComponentType, type ReactNode, Suspense, use, useState } from 'react';
import { isOffline } from '#src/core/rest/offline.ts';
import { IsAsideContext } from './AsideBoundary.tsx';
import { importWithRetry, type RetryOptions } from './importWithRetry.ts';
import { isReplaced, orLoadAnew } from './loadAnew.ts';
import { openedNext } from './openedNext.ts';

interface LoadableOptions {
  /** Shown while the code is on its way; by default nothing. A caller's own `fallback` goes before it. */
  fallback?: ReactNode;
  /** People open it all day: its code comes once the first page stands and the line is idle. */
  isOpenedNext?: boolean;
}

export interface LoadableView<Props> {
  (props: Props & { fallback?: ReactNode }): ReactNode;
  /** Starts the import ahead of the first visit. */
  preload: () => Promise<unknown>;
  isLoaded: () => boolean;
}

const PATIENT: RetryOptions = { shouldRetry: async () => !(await isReplaced()) };
/** A page waits for the line to come back. Who pressed for a menu would rather hear at once that it is down. */
const IMPATIENT: RetryOptions = { shouldRetry: async () => !isOffline() && !(await isReplaced()) };

/**
 * A view behind an `import()`: `loadableWithRetry(() => import('./ClientDrawer.tsx'))`. It waits for itself, so what
 * stands around it stays. Code that never arrives is an error for the boundary above; mounted anew, it asks again. After
 * a release, which takes the old files away, the page is loaded anew.
 * A popover, menu or dialog stands in an `AsideBoundary`.
 */
export function loadableWithRetry<Props extends object = object>(
  importView: () => Promise<{ default: ComponentType<Props> }>,
  { fallback: ownFallback = null, isOpenedNext }: LoadableOptions = {},
  retryOptions?: RetryOptions,
): LoadableView<Props> {
  let View: ComponentType<Props> | undefined;
  let loading: Promise<ComponentType<Props>> | undefined;

  async function load(options: RetryOptions) {
    try {
      View = (await importWithRetry(importView, { ...options, ...retryOptions })).default;
      return View;
    } catch (error) {
      loading = undefined;
      throw error;
    }
  }
  const start = (options: RetryOptions) => (loading ??= load(options));

  function LoadedView({ view, ...props }: Props & { view: Promise<ComponentType<Props>> }) {
    const Arrived = use(view);
    return <Arrived {...(props as unknown as Props)} />;
  }

  function Loadable({ fallback = ownFallback, ...rest }: Props & { fallback?: ReactNode }) {
    const props = rest as unknown as Props;
    const isAside = use(IsAsideContext);
    // Kept for as long as the view is mounted: asking again is up to whoever mounts it anew.
    const [view] = useState(() => (View ? undefined : orLoadAnew(start(isAside ? IMPATIENT : PATIENT))));
    if (!view) return View && <View {...props} />;
    return (
      <Suspense fallback={fallback}>
        <LoadedView {...props} view={view} />
      </Suspense>
    );
  }

  const preload = () => start(IMPATIENT).catch(() => undefined);
  if (isOpenedNext) openedNext.add(preload);
  return Object.assign(Loadable, {
    preload,
    isLoaded: () => View !== undefined,
  });
}
