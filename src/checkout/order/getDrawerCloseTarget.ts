import { DRAWER_STATE_PREFIX } from '#src/calendar/paths.ts';
import { CHECKOUT_STATE_PREFIX } from '#src/core/routing/drawerPath.ts';
import { currentHistory } from '#src/core/routing/history.ts';

const isDrawers = (key: string) =>
  key.startsWith(DRAWER_STATE_PREFIX) || key.startsWith(CHECKOUT_STATE_PREFIX);

/** The page below the open drawer, with its query: a calendar's day as well as a list's search. */
export function getDrawerCloseTarget(
  fallback: string,
  { pathname, search }: { pathname: string; search: string } = currentHistory().location,
) {
  const at = pathname.search(/\/drawer\/./);
  if (at < 0) return fallback;
  const kept = new URLSearchParams([...new URLSearchParams(search)].filter(([key]) => !isDrawers(key)));
  return pathname.slice(0, at) + (kept.size ? `?${kept}` : '');
}
