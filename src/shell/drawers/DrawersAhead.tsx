import { Activity, useEffect, useState } from 'react';
import { whenIdle } from '#src/core/browser/timers.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import type { DrawerContextValue } from '#src/core/routing/DrawerContext.ts';
import { readAheadDrawers } from '#src/core/registry/openedNext.ts';
import { DRAWER_SEGMENT, hasDrawerPath } from '#src/core/routing/drawerPath.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { SeenLocationContext } from '#src/core/routing/useRouterLocation.ts';
import { DrawerAnimationContext } from '#src/design-system/drawer/DrawerAnimationContext.tsx';
import { noop } from '#src/core/values/checks.ts';
import { DrawerWaiting } from '#src/shared-ui/drawer/DrawerWaiting.tsx';
import { DrawerView } from './DrawerPlace.tsx';
import { findDrawer, type OpenDrawer } from './findDrawers.ts';

/** How often each drawer is rendered: browsers optimise a function after its first runs. */
const TIMES = 4;

/** Marks the drawer as fully open, so that its content renders at once. */
const STANDS = {
  animationType: 'none',
  setAnimationType: noop,
  isDrawerVisible: true,
  setDrawerVisible: noop,
  slidesSince: 0,
} as const;

const WAYS: Omit<DrawerContextValue, 'drawerPrefixPath' | 'drawerSuffixPath'> = {
  closeDrawer: noop,
  navigateBackToFirstDrawerInJourney: noop,
  registerDrawerBackText: noop,
};

/** Drawers whose code is loaded and whose record, if they need one, is too. */
const drawable = () => [
  ...readAheadDrawers,
  ...moduleRegistry
    .getRoutes()
    .filter(({ kind, path }) => kind === 'drawer' && !path.includes(':'))
    .filter(({ component }) => (component as OpenDrawer['View']).isLoaded?.())
    .map(({ path }) => path),
];

interface Turn {
  path: string;
  onDrawn: () => void;
}

/** Rendered last in a hidden drawer, to tell when that is done: effects don't run there. */
function Last({ onDrawn }: Pick<Turn, 'onDrawn'>) {
  onDrawn();
  return null;
}

/**
 * Renders the drawers that people open next, hidden and while the browser is idle, and removes them again: the first
 * opening is then nearly as fast as later ones. Effects don't run, so nothing is requested or changed.
 */
export default function DrawersAhead() {
  const [turn, setTurn] = useState<Turn>();
  useEffect(() => {
    let isOver = false;
    async function draw() {
      for (const path of drawable())
        for (let time = 0; time < TIMES; time++) {
          await whenIdle();
          // Once a drawer is open, it needs the processor.
          if (isOver || hasDrawerPath(currentHistory().location.pathname)) return;
          await new Promise<void>((onDrawn) => setTurn({ path: DRAWER_SEGMENT + path, onDrawn }));
          setTurn(undefined);
        }
    }
    void draw();
    return () => {
      isOver = true;
    };
  }, []);

  const drawer = turn && findDrawer(turn.path);
  if (!drawer) return null;
  const context = { drawerPrefixPath: drawer.below, drawerSuffixPath: drawer.path, ...WAYS };
  return (
    <Activity mode="hidden">
      <SeenLocationContext value={{ ...currentHistory().location, pathname: turn.path }}>
        <DrawerAnimationContext value={STANDS}>
          <DrawerView {...drawer} context={context} />
          <DrawerView {...drawer} context={context} View={DrawerWaiting} />
        </DrawerAnimationContext>
      </SeenLocationContext>
      <Last onDrawn={turn.onDrawn} />
    </Activity>
  );
}
