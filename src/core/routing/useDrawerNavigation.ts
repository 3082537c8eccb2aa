/*
 * Puts together an address from the prefix in the drawer's context, the drawer segment, the path
 * inside the drawer and the current query, then pushes or replaces it. The query is read at the
 * moment of the call, so the returned functions stay the same until the prefix changes.
 */
import { use, useMemo } from 'react';
import { buildQueryString, type QueryEntry } from './queryText.ts';
import { DRAWER_SEGMENT } from './drawerPath.ts';
import { currentHistory } from './history.ts';
import { type NavigationOptions, navigateTo, redirectTo } from './navigation.ts';
import { DrawerContext } from './DrawerContext.ts';

/** Navigates inside a drawer: the page below and its query stay. */
export function useDrawerNavigation() {
  const { drawerPrefixPath } = use(DrawerContext);
  return useMemo(() => {
    const addressOf = (path: string, changes: readonly QueryEntry[] = []) =>
      drawerPrefixPath + DRAWER_SEGMENT + path + buildQueryString(currentHistory().location.search, changes);
    return {
      navigateToInDrawer: (path: string, userState: unknown = {}, changes?: readonly QueryEntry[]) =>
        navigateTo(addressOf(path, changes), { userState }),
      // `userState` comes after the options, so the argument wins over a state inside them, even
      // when it is undefined.
      redirectToInDrawer: (path: string, userState?: unknown, options?: NavigationOptions) =>
        redirectTo(addressOf(path), { ...options, userState }),
    };
  }, [drawerPrefixPath]);
}
