import { createContext, use, useMemo } from 'react';
import { buildQueryString, type QueryEntry } from './queryText.ts';
import { DRAWER_SEGMENT } from './drawerPath.ts';
import { currentHistory } from './history.ts';
import { type NavigationOptions, navigateTo, redirectTo } from './navigation.ts';

export interface DrawerContextValue {
  /** The path of the page below. */
  drawerPrefixPath: string;
  /** The drawer's own path. */
  drawerSuffixPath: string;
  closeDrawer: () => void;
  /** Closes the drawer when it is the first itself. */
  navigateBackToFirstDrawerInJourney: () => void;
  /** Absent when the drawer was opened from the page. */
  navigateBackToPreviousDrawer?: () => void;
  navigateBackToPreviousDrawerMobile?: () => void;
  backToPreviousDrawerText?: string;
  /** How many drawers lead to this one. */
  previousDrawerIndex?: number;
  /** Says how the next drawer names the way back to this one. May be called while rendering. */
  registerDrawerBackText: (text: string) => void;
}

const doNothing = () => {};

/** What a drawer knows of its place: drawers opened one from another form a journey. */
export const DrawerContext = createContext<DrawerContextValue>({
  drawerPrefixPath: '',
  drawerSuffixPath: '',
  closeDrawer: doNothing,
  navigateBackToFirstDrawerInJourney: doNothing,
  registerDrawerBackText: doNothing,
});

/** Moves on inside a drawer: its page and query stay. */
export function useDrawerNavigation() {
  const { drawerPrefixPath } = use(DrawerContext);
  return useMemo(() => {
    const addressOf = (path: string, changes: readonly QueryEntry[] = []) =>
      drawerPrefixPath + DRAWER_SEGMENT + path + buildQueryString(currentHistory().location.search, changes);
    return {
      navigateToInDrawer: (path: string, userState: unknown = {}, changes?: readonly QueryEntry[]) =>
        navigateTo(addressOf(path, changes), { userState }),
      redirectToInDrawer: (path: string, userState?: unknown, options?: NavigationOptions) =>
        redirectTo(addressOf(path), { ...options, userState }),
    };
  }, [drawerPrefixPath]);
}
