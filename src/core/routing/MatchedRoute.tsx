import { createContext, type ReactNode, useMemo } from 'react';
import { ModalHolderContext } from './modalPlaces.ts';
import type { PatternMatch } from './patterns.ts';
import { RouteParamsContext } from './useRouterLocation.ts';

/** The part of the address that the page's own pattern has matched. Undefined in a drawer. */
export const CoveredPathContext = createContext<string | undefined>(undefined);

interface MatchedRouteProps {
  match: Pick<PatternMatch, 'params' | 'base'> & { covered?: string };
  isDrawer?: boolean;
  children: ReactNode;
}

/** Wraps a page or drawer: provides its parameters to `useRouteParams`, and its place in the address to its modals. */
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
