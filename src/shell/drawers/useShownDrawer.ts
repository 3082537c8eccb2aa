import type { Location } from 'history';
import { useEffect, useState } from 'react';
import { previousLocation } from '#src/core/routing/history.ts';
import type { PlacedDrawer } from './PlacedDrawer.ts';

/** How long a drawer stays while the next one's code loads, before that one's placeholder replaces it. */
const PATIENCE = 60;

interface Shown {
  drawer?: PlacedDrawer;
  /** "kept" is a drawer that the address has left, but that stays until the next one's code has loaded. */
  state: 'open' | 'kept' | 'closed';
  /** The location that a drawer still sees after the address has left it. */
  seen?: Location;
  /** How often a drawer has slid in. */
  openings: number;
}

const isOnItsWay = ({ drawer, state }: Shown, next: PlacedDrawer) =>
  state !== 'closed' && next.base !== drawer?.base && next.View.isLoaded?.() === false;

function follow(shown: Shown, next: PlacedDrawer | undefined, canWait: boolean): Shown {
  if (next && !(canWait && isOnItsWay(shown, next))) {
    if (shown.state === 'open' && shown.drawer === next) return shown;
    return { drawer: next, state: 'open', openings: shown.openings + (shown.state === 'closed' ? 1 : 0) };
  }
  const state = next ? 'kept' : 'closed';
  if (state === shown.state) return shown;
  return { ...shown, state, seen: shown.state === 'open' ? previousLocation() : shown.seen };
}

/** Returns the drawer to render, without a gap between one and the next. */
export function useShownDrawer(next: PlacedDrawer | undefined): Shown {
  const [shown, setShown] = useState<Shown>({ state: 'closed', openings: 0 });
  const [lateDrawer, setLateDrawer] = useState<string>();

  const now = follow(shown, next, next?.base !== lateDrawer);
  if (now !== shown) setShown(now);

  const awaited = now.state === 'kept' ? next : undefined;
  useEffect(() => {
    if (!awaited) return undefined;
    const stopWaiting = () => setLateDrawer(awaited.base);
    const timer = setTimeout(stopWaiting, PATIENCE);
    void awaited.View.preload?.().then(stopWaiting);
    return () => clearTimeout(timer);
  }, [awaited]);

  return now;
}
