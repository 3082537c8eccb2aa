import { currentHistory } from '#src/core/routing/history.ts';
import { getModalRouteUrl, isModalOpen, modalRoutePath } from '#src/core/routing/modalUrl.ts';
import { type NavigationOptions, navigateTo, returnTo } from '#src/core/routing/navigation.ts';

export const filtersDrawerKey = (filterId: string) => `filters-${filterId}`;

export function openFiltersDrawer(filterId: string, options?: NavigationOptions) {
  const key = filtersDrawerKey(filterId);
  if (!isModalOpen(key)) navigateTo(getModalRouteUrl(key)(), options);
}

/** The browser goes back a moment later. `onceClosed` waits for that, so that changes go to the page's own entry. */
export function closeFiltersDrawer(filterId: string, onceClosed?: () => void) {
  const key = filtersDrawerKey(filterId);
  if (!isModalOpen(key)) return onceClosed?.();
  const stop = currentHistory().listen(() => {
    stop();
    onceClosed?.();
  });
  returnTo(modalRoutePath(key));
}
