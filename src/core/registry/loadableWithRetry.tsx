import { type ComponentType, type ReactNode, Suspense, use, useState } from 'react';
import { isOffline } from '#src/core/rest/offline.ts';
import { importWithRetry, type RetryOptions } from './importWithRetry.ts';
import { isReplaced, orLoadAnew } from './loadAnew.ts';
import { openedNext } from './openedNext.ts';
import { type DrawMissingPart, MissingPartContext, ViewPlaceContext } from './viewPlaces.ts';

interface LoadableOptions {
  /** Shown while the code is on its way; by default nothing. A caller's own `fallback` goes before it. */
  fallback?: ReactNode;
  /** Stands in its place when its code doesn't come; by default a message with "Retry". */
  drawMissing?: DrawMissingPart;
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
 * A view behind an `import()`: `loadableWithRetry(() => import('./ClientDrawer.tsx'))`. It waits and fails for itself:
 * where its code doesn't come, "Retry" stands in its place, and what stands around it stays, typed text included. A
 * page, drawer or routed modal has that in its frame. After a release, which takes the old files away, the page is
 * loaded anew as soon as nothing typed is lost.
 * A popover, menu or dialog stands in an `AsideBoundary`, as does what has no place on the screen.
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

  // A browser may remember the failure: who asks in vain a second time needs a new page.
  let hasFailed = false;
  function canAskAgain() {
    const isFirst = !hasFailed;
    hasFailed = true;
    return isFirst;
  }

  /** Never fails by itself: who waits for it decides what becomes of the error. */
  const askFor = (options: RetryOptions): Promise<Arrival<Props>> =>
    orLoadAnew(start(options), canAskAgain).then(
      (Arrived) => ({ Arrived }),
      (error: unknown) => ({ error }),
    );

  function Loadable({ fallback = ownFallback, ...rest }: Props & { fallback?: ReactNode }) {
    const props = rest as unknown as Props;
    const options = use(ViewPlaceContext) === 'bounded' ? PATIENT : IMPATIENT;
    // Kept for as long as the view is mounted, or until somebody asks again.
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
