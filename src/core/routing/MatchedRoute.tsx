import { createContext, type ReactNode, useMemo } from 'react';
import { ModalHolderContext } from './modalPlaces.ts';
import type { PatternMatch } from './patterns.ts';
import { RouteParamsContext } from './useRouterLocation.ts';

/** How much of the address the page's own pattern has taken. Nothing in a drawer. */
export const CoveredPathContext = createContext<string | undefined>(undefined);

interface MatchedRouteProps {
  match: Pick<PatternMatch, 'params' | 'base'> & { covered?: string };
  isDrawer?: boolean;
  children: ReactNode;
}

/** Stands round a page or drawer: its parameters for `useRouteParams`, its place in the address for its modals. */
export function MatchedRoute({ match, isDrawer = false, children }: MatchedRouteProps) {
  const { params, base, covered } = match;
  const holder = useMemo(() => ({ isDrawer, base }), [isDrawer, base]);
  return (
    <ModalHolderContext value={holder}>
      <RouteParamsContext value={params}>
        <CoveredPathContext value={isDrawer ? undefined : covered}>{children}</CoveredPathContext>
      </RouteParamsContext>
    </ModalHolderContext>
  );
}
