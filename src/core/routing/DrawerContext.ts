import { createContext, use, useMemo } from 'react';
import { buildQueryString, type QueryEntry } from './queryText.ts';
import { DRAWER_SEGMENT } from './drawerPath.ts';
import { currentHistory } from './history.ts';
import { type NavigationOptions, navigateTo, redirectTo } from './navigation.ts';

export interface DrawerContextValue {
  /** The path of the page below the drawer. */
  drawerPrefixPath: string;
  /** The drawer's own path. */
  drawerSuffixPath: string;
  closeDrawer: () => void;
  /** Closes the drawer if it is itself the first. */
  navigateBackToFirstDrawerInJourney: () => void;
  /** Absent when the drawer was opened from the page. */
  navigateBackToPreviousDrawer?: () => void;
  navigateBackToPreviousDrawerMobile?: () => void;
  backToPreviousDrawerText?: string;
  /** How many drawers were opened before this one. */
  previousDrawerIndex?: number;
  /** Sets the text with which the next drawer offers the way back to this one. May be called while rendering. */
  registerDrawerBackText: (text: string) => void;
}

const doNothing = () => {};

/** A drawer's place among the others: drawers opened from one another form a journey. */
export const DrawerContext = createContext<DrawerContextValue>({
  drawerPrefixPath: '',
  drawerSuffixPath: '',
  closeDrawer: doNothing,
  navigateBackToFirstDrawerInJourney: doNothing,
  registerDrawerBackText: doNothing,
});

/** Navigates inside a drawer: the page below and its query stay. */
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
