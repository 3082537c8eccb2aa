import { type ComponentType, type ReactNode, use } from 'react';
import { MatchedRoute } from './MatchedRoute.tsx';
import { matchRoute } from './matchRoute.ts';
import { readLayers } from './drawerPath.ts';
import { ModalHolderContext, usePathWithoutModals } from './modalPlaces.ts';

interface SubRoutesProps {
  /** Whole paths, as in the address tables; in a drawer, the part after "/drawer". */
  routes: readonly { path: string; Component: ComponentType }[];
  /** Shown when no path matches. */
  fallback?: ReactNode;
}

/** The views of an area's page or of a drawer, each at its own address. */
export function SubRoutes({ routes, fallback }: SubRoutesProps) {
  const { isDrawer, base } = use(ModalHolderContext);
  const ownPath = usePathWithoutModals((pathname) => {
    const [page, ...drawers] = readLayers(pathname);
    return (isDrawer ? drawers.find(({ path }) => path.startsWith(base)) : page)?.path ?? '';
  });
  const match = matchRoute(routes, ownPath);
  if (!match) return fallback;
  return (
    <MatchedRoute match={match} isDrawer={isDrawer}>
      <match.route.Component />
    </MatchedRoute>
  );
}
