import { useEffect, useMemo, useState } from 'react';
import { fetchOpenedNext } from '#src/core/registry/openedNext.ts';
import type { DrawerContextValue } from '#src/core/routing/DrawerContext.ts';
import { ALERTS_SEGMENT, hasDrawerPath } from '#src/core/routing/drawerPath.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { usePathWithoutModals } from '#src/core/routing/modalPlaces.ts';
import { returnTo } from '#src/core/routing/navigation.ts';
import { DrawerPlace } from './DrawerPlace.tsx';
import type { PlacedDrawer } from './PlacedDrawer.ts';
import { findAlerts, findDrawer, type OpenDrawer } from './findDrawers.ts';
import { closeDrawer, keepJourney, notePressInDrawer, readJourney } from './journey.ts';

type WaysBack = Omit<DrawerContextValue, 'drawerPrefixPath' | 'drawerSuffixPath'>;

const place = (drawer: OpenDrawer, waysBack: WaysBack): PlacedDrawer => ({
  ...drawer,
  context: { drawerPrefixPath: drawer.below, drawerSuffixPath: drawer.path, ...waysBack },
});

function closeAlerts() {
  const { pathname, search } = currentHistory().location;
  returnTo(pathname.split(ALERTS_SEGMENT)[0] + search);
}

const fromAlerts: WaysBack = {
  closeDrawer: closeAlerts,
  navigateBackToFirstDrawerInJourney: closeAlerts,
  registerDrawerBackText: () => {},
};

/** Draws the drawer that the address names over the page, and the notifications. */
export function DrawerHost() {
  useState(keepJourney);
  useEffect(() => void fetchOpenedNext(), []);
  const path = usePathWithoutModals();
  const drawer = useMemo(() => {
    const found = findDrawer(path);
    return found && place(found, readJourney());
  }, [path]);
  const alerts = useMemo(() => {
    const found = findAlerts(path);
    return found && place(found, fromAlerts);
  }, [path]);

  // An address that nobody knows leaves the page as it is.
  const isUnknown = hasDrawerPath(path) && !drawer;
  useEffect(() => {
    if (isUnknown) closeDrawer();
  }, [isUnknown]);

  // Drawn from below, so that a reload stacks them as they were.
  const places = [<DrawerPlace key="drawer" drawer={drawer} />, <DrawerPlace key="alerts" drawer={alerts} />];
  const isDrawerBelow = (drawer?.below.length ?? 0) <= (alerts?.below.length ?? 0);
  return (
    <div
      role="presentation"
      style={{ display: 'contents' }}
      onPointerDownCapture={notePressInDrawer}
      onKeyDownCapture={notePressInDrawer}
      onClickCapture={notePressInDrawer}
    >
      {isDrawerBelow ? places : places.toReversed()}
    </div>
  );
}
