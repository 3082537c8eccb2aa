import { type ComponentType, type ReactNode, Suspense, use, useState } from 'react';
import { isOffline } from '#src/core/rest/offline.ts';
import { importWithRetry, type RetryOptions } from './importWithRetry.ts';
import { isReplaced, orLoadAnew } from './loadAnew.ts';
import { openedNext } from './openedNext.ts';
import { type DrawMissingPart, MissingPartContext, ViewPlaceContext } from './viewPlaces.ts';

interface LoadableOptions {
  /** Shown while the code is loading; by default nothing. A caller's own `fallback` takes precedence. */
  fallback?: ReactNode;
  /** Replaces the view when its code fails to load; by default with a message and "Retry". */
  drawMissing?: DrawMissingPart;
  /** For views that people open all day: loads the code once the first page is ready and the connection is idle. */
  isOpenedNext?: boolean;
}

export interface LoadableView<Props> {
  (props: Props & { fallback?: ReactNode }): ReactNode;
  /** Starts the import before the first visit. */
  preload: () => Promise<unknown>;
  isLoaded: () => boolean;
}

const PATIENT: RetryOptions = { shouldRetry: async () => !(await isReplaced()) };
/** A page waits for the connection to return. Somebody who opens a menu would rather know at once that it is down. */
const IMPATIENT: RetryOptions = { shouldRetry: async () => !isOffline() && !(await isReplaced()) };

type Arrival<Props> = { Arrived: ComponentType<Props> } | { error: unknown };

interface StandingProps<Props> {
  View: ComponentType<Props>;
  props: Props;
}

const Standing = <Props extends object>({ View, props }: StandingProps<Props>) => (
  <ViewPlaceContext value="inside">
    <View {...props} />
  </ViewPlaceContext>
);

interface ArrivingProps<Props> {
  arrival: Promise<Arrival<Props>>;
  drawMissing?: DrawMissingPart;
  props: Props;
  onRetry: () => void;
}

function Arriving<Props extends object>({ arrival, drawMissing, props, onRetry }: ArrivingProps<Props>) {
  const drawMissingPart = use(MissingPartContext);
  const isInside = use(ViewPlaceContext) === 'inside';
  const outcome = use(arrival);
  if ('Arrived' in outcome) return <Standing View={outcome.Arrived} props={props} />;
  if (!drawMissingPart || !isInside) throw outcome.error;
  return (drawMissing ?? drawMissingPart)(outcome.error, onRetry);
}

/**
 * A view behind an `import()`: `loadableWithRetry(() => import('./ClientDrawer.tsx'))`. It loads and fails on its own:
 * if its code doesn't load, "Retry" appears in its place, and everything around it stays, typed text included. A page,
 * drawer or routed modal shows that inside its frame. After a release, which removes the old files, the page reloads as
 * soon as no typed text would be lost. Wrap a popover, menu or dialog in an `AsideBoundary`, and anything else without
 * a place on the screen.
 */
export function loadableWithRetry<Props extends object = object>(
  importView: () => Promise<{ default: ComponentType<Props> }>,
  { fallback: ownFallback = null, drawMissing, isOpenedNext }: LoadableOptions = {},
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

  // A browser may remember the failure: after a second failed attempt, the page has to be reloaded.
  let hasFailed = false;
  function canAskAgain() {
    const isFirst = !hasFailed;
    hasFailed = true;
    return isFirst;
  }

  /** Never rejects: the caller decides what to do with the error. */
  const askFor = (options: RetryOptions): Promise<Arrival<Props>> =>
    orLoadAnew(start(options), canAskAgain).then(
      (Arrived) => ({ Arrived }),
      (error: unknown) => ({ error }),
    );

  function Loadable({ fallback = ownFallback, ...rest }: Props & { fallback?: ReactNode }) {
    const props = rest as unknown as Props;
    const options = use(ViewPlaceContext) === 'bounded' ? PATIENT : IMPATIENT;
    // Kept for as long as the view is mounted, or until somebody tries again.
    const [arrival, setArrival] = useState(() => (View ? undefined : askFor(options)));
    if (!arrival) return View && <Standing View={View} props={props} />;
    return (
      <Suspense fallback={fallback}>
        <Arriving
          arrival={arrival}
          drawMissing={drawMissing}
          props={props}
          onRetry={() => setArrival(askFor(options))}
        />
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
