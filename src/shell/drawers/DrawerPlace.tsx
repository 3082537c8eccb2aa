/*
 * Keeps one drawer on screen while the address moves between drawers or leaves them.
 * `useShownDrawer` decides which drawer to render, and `useTransitionStatus` keeps it mounted
 * while it slides out. `SlideOut` passes the closing on to the animation provider around it, and
 * `DrawerView` sets up the contexts, the route match and the retry boundary for the content.
 */
import { use, useLayoutEffect } from 'react';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { MatchedRoute } from '#src/core/routing/MatchedRoute.tsx';
import { SeenLocationContext } from '#src/core/routing/useRouterLocation.ts';
import {
  DrawerAnimationContext,
  DrawerAnimationProvider,
} from '#src/design-system/drawer/DrawerAnimationContext.tsx';
import { DrawerOutlineContext } from '#src/design-system/drawer/DrawerOutlineContext.ts';
import { useTransitionStatus } from '#src/design-system/motion/useTransitionStatus.ts';
import { DRAWER_OUTLINES } from '#src/shared-ui/drawer/drawerOutlines.tsx';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { RetryBoundary } from '#src/shared-ui/page/RetryBoundary.tsx';
import type { PlacedDrawer } from './PlacedDrawer.ts';
import { useShownDrawer } from './useShownDrawer.ts';

const EXIT_TIME = 300;

/** The place where one drawer can replace another. */
export function DrawerPlace({ drawer: next }: { drawer: PlacedDrawer | undefined }) {
  // After closing, `drawer` still holds the last one, so there is content to slide out.
  const { drawer, state, seen, openings } = useShownDrawer(next);
  const isClosed = state === 'closed';
  // A "kept" drawer counts as open here, so waiting for the next one's code starts no exit.
  const status = useTransitionStatus({ isOpen: !isClosed, exitTimeout: EXIT_TIME });
  if (!drawer || status === 'exited') return null;
  // `openings` grows when a drawer opens from the closed state, not when one replaces another.
  // Opening A gives 1, replacing it by B leaves 1, and closing B and opening C gives 2, which
  // mounts a fresh provider that is visible again.
  return (
    <DrawerAnimationProvider key={openings}>
      <SlideOut isLeaving={isClosed} />
      <SeenLocationContext value={seen}>
        <DrawerView {...drawer} />
      </SeenLocationContext>
    </DrawerAnimationProvider>
  );
}

function SlideOut({ isLeaving }: { isLeaving: boolean }) {
  const { setDrawerVisible } = use(DrawerAnimationContext);
  useLayoutEffect(() => {
    if (isLeaving) setDrawerVisible(false);
  }, [isLeaving, setDrawerVisible]);
  return null;
}

/**
 * The boundary's key is the match's `base`, so a failure shown for one record is dropped when
 * another record opens.
 */
export function DrawerView({ context, View, outline = 'record', ...match }: PlacedDrawer) {
  return (
    <DrawerContext value={context}>
      <DrawerOutlineContext value={DRAWER_OUTLINES[outline]}>
        <MatchedRoute match={match} isDrawer>
          <RetryBoundary
            key={match.base}
            renderFailure={(retry, error) => <DrawerWaiting error={error} onRetry={retry} />}
          >
            <View {...match.params} fallback={<DrawerWaiting />} />
          </RetryBoundary>
        </MatchedRoute>
      </DrawerOutlineContext>
    </DrawerContext>
  );
}
