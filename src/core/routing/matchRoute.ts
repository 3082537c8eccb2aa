import { deriveLocationRoutePath } from './drawerPath.ts';
import { comparePatterns, matchPattern, matchRoutePattern, type PatternMatch } from './patterns.ts';

interface RouteLike {
  path: string;
}

export type RouteMatch<Route> = PatternMatch & { route: Route };

/** The route that covers most of the path's beginning; the rest belongs to modals. */
export function matchRoute<Route extends RouteLike>(
  routes: readonly Route[],
  path: string,
): RouteMatch<Route> | null {
  let best: RouteMatch<Route> | null = null;
  for (const route of routes) {
    // Every path begins with "/", so the root page matches only exactly.
    const found = route.path === '/' ? matchPattern('/', path) : matchRoutePattern(route.path, path);
    if (!found) continue;
    const isBetter =
      !best ||
      found.covered.length > best.covered.length ||
      (found.covered.length === best.covered.length && comparePatterns(route.path, best.route.path) < 0);
    if (isBetter) best = { ...found, route };
  }
  return best;
}

/** The page of an address, whatever is open over it. */
export const matchPage = <Route extends RouteLike>(routes: readonly Route[], pathname: string) =>
  matchRoute(routes, deriveLocationRoutePath(pathname));
