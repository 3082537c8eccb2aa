import type { ReactNode } from 'react';
import { ROUTE_PERMISSION_LIST } from '#src/accounts/access/routeTable.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';

/** Shows its content only on pages of the route table. */
export function KnownPageGate({ children }: { children: ReactNode }) {
  const isKnown = useLocationValue(({ pathname }) =>
    ROUTE_PERMISSION_LIST.some(({ route }) => pathname === route || pathname.startsWith(`${route}/`)),
  );
  return isKnown && children;
}
