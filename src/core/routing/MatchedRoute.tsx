import { type ReactNode, useMemo } from 'react';
import { ModalHolderContext } from './modalPlaces.ts';
import type { PatternMatch } from './patterns.ts';
import { RouteParamsContext } from './useRouterLocation.ts';

interface MatchedRouteProps {
  match: Pick<PatternMatch, 'params' | 'base'>;
  isDrawer?: boolean;
  children: ReactNode;
}

/** Stands round a page or drawer: its parameters for `useRouteParams`, its place in the address for its modals. */
export function MatchedRoute({ match, isDrawer = false, children }: MatchedRouteProps) {
  const { params, base } = match;
  const holder = useMemo(() => ({ isDrawer, base }), [isDrawer, base]);
  return (
    <ModalHolderContext value={holder}>
      <RouteParamsContext value={params}>{children}</RouteParamsContext>
    </ModalHolderContext>
  );
}
