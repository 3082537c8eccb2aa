/*
 * Works out from the address which drawers are open and renders them stacked. The path is matched
 * separately for the main drawer, the help drawer and the notifications, and each match is joined
 * with the functions that lead back from it. The main drawer takes these from the journey, while
 * the other two simply cut their own part off the address. Once mounted, the host also fetches
 * code that is likely to be needed next.
 */
import { useEffect, useMemo, useState } from 'react';
import { pathBelowSupport } from '#src/core/paths/generalPaths.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { fetchOpenedNext, openedNext } from '#src/core/registry/openedNext.ts';
import type { DrawerContextValue } from '#src/core/routing/DrawerContext.ts';
import { ALERTS_SEGMENT, hasDrawerPath } from '#src/core/routing/drawerPath.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { usePathWithoutModals } from '#src/core/routing/modalPlaces.ts';
import { returnTo } from '#src/core/routing/navigation.ts';
import { DrawerPlace } from './DrawerPlace.tsx';
import type { PlacedDrawer } from './PlacedDrawer.ts';
import { findAlerts, findDrawer, findSupport, type OpenDrawer } from './findDrawers.ts';
import { closeDrawer, keepJourney, notePressInDrawer, readJourney } from './journey.ts';

type WaysBack = Omit<DrawerContextValue, 'drawerPrefixPath' | 'drawerSuffixPath'>;

/**
 * Joins a match with its ways back. The part of the address below the drawer becomes the prefix
 * and its own path the suffix.
 */
const place = (drawer: OpenDrawer, ways: WaysBack): PlacedDrawer => ({
  ...drawer,
  context: { drawerPrefixPath: drawer.below, drawerSuffixPath: drawer.path, ...ways },
});

/**
 * Reads the address when called, because fromAlerts is created once at module load and would
 * otherwise hold an old one. It keeps what stands before the first ALERTS_SEGMENT, together with
 * the query string.
 */
function closeAlerts() {
  const { pathname, search } = currentHistory().location;
  returnTo(pathname.split(ALERTS_SEGMENT)[0] + search);
}

function closeSupport() {
  const { pathname, search } = currentHistory().location;
  returnTo(pathBelowSupport(pathname) + search);
}

/** For a drawer that isn't part of a journey. */
const waysBack = (close: () => void): WaysBack => ({
  closeDrawer: close,
  navigateBackToFirstDrawerInJourney: close,
  // There is no earlier drawer to name, so the text is ignored.
  registerDrawerBackText: () => {},
});
const fromAlerts = waysBack(closeAlerts);
const fromSupport = waysBack(closeSupport);

// Queued at module load, so that these are in place before the effect in DrawerHost calls
// fetchOpenedNext.
openedNext.add(() => import('#src/design-system/overlay/ScrollLock.tsx'));
openedNext.add(() => import('#src/design-system/empty-state/subjectIcons.ts'));
const DrawersAhead = loadableWithRetry(() => import('./DrawersAhead.tsx'));

/** Renders the drawer named in the address, with the help drawer and the notifications above it. */
export function DrawerHost() {
  // Passed as an initialiser so that it runs during the first render, before the memo below calls
  // readJourney. An effect would come too late.
  useState(keepJourney);
  const [hasFetchedNext, setFetchedNext] = useState(false);
  // Void keeps the promise from being returned, since React takes an effect's return value for a
  // cleanup function.
  useEffect(() => void fetchOpenedNext().then(setFetchedNext), []);
  const path = usePathWithoutModals();
  // The journey is read again only when the path changes, so the drawer keeps the same context
  // object through other renders.
  const drawer = useMemo(() => {
    const found = findDrawer(path);
    return found && place(found, readJourney());
  }, [path]);
  const alerts = useMemo(() => {
    const found = findAlerts(path);
    return found && place(found, fromAlerts);
  }, [path]);

  const support = useMemo(() => {
    const found = findSupport(path);
    return found && place(found, fromSupport);
  }, [path]);

  // An unknown address leaves the page as it is.
  const isUnknown = hasDrawerPath(path) && !drawer && !support;
  // Closing changes the address, so it waits for an effect instead of happening during render.
  useEffect(() => {
    if (isUnknown) closeDrawer();
  }, [isUnknown]);

  // Rendered from the lowest upwards, so that a reload stacks them as before.
  const places = Object.entries({ drawer, support, alerts }).toSorted(
    ([, a], [, b]) => (a?.below.length ?? 0) - (b?.below.length ?? 0),
  );
  // Closed drawers count as length 0 and come first, while of two open ones the shorter prefix is
  // lower. Keys by name let each DrawerPlace keep its state when the order changes. The wrapper
  // listens in the capture phase, so a press is noted before the drawer's own handlers run, and
  // display: contents keeps it out of the layout.
  return (
    <div
      role="presentation"
      style={{ display: 'contents' }}
      onPointerDownCapture={notePressInDrawer}
      onKeyDownCapture={notePressInDrawer}
      onClickCapture={notePressInDrawer}
    >
      {places.map(([name, opened]) => (
        <DrawerPlace key={name} drawer={opened} />
      ))}
      {hasFetchedNext && (
        <AsideBoundary>
          <DrawersAhead />
        </AsideBoundary>
      )}
    </div>
  );
}
