/*
 * Chooses what to show for the current address. The path is matched to a route, a gate may send
 * the person elsewhere, and only then are the panels for the current device drawn. Both ways out
 * are redirects, so nothing of the layout is mounted for an address that isn't open.
 */
import { withoutProfileOfDemo } from '#src/communication/conversations/clientLayouts.ts';
import { deriveLocationRoutePath } from '#src/core/routing/drawerPath.ts';
import { MatchedRoute } from '#src/core/routing/MatchedRoute.tsx';
import { matchRoute } from '#src/core/routing/matchRoute.ts';
import { usePathWithoutModals } from '#src/core/routing/modalPlaces.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';
import { useConnectContext } from './ConnectContext.tsx';
import { CONNECT_FEATURES, getEnabledConnectFeatures } from './connectFeatures.ts';
import { ConnectLayout } from './ConnectLayout.tsx';
import { CONNECT_ROUTES } from './connectLayouts.ts';
import { gateConnectRoute } from './connectRouteGate.ts';
import { useConnectDevice } from './useConnectDevice.ts';

/**
 * Matches the path without its modals, so a modal's part of the address doesn't decide which
 * panels lie behind it.
 */
const useMatchedConnectRoute = () =>
  matchRoute(CONNECT_ROUTES, usePathWithoutModals(deriveLocationRoutePath));

/** Draws the panels of the address, or leads to a route that is open to the person. */
export function ConnectRouter() {
  const statuses = useConnectContext();
  const device = useConnectDevice();
  const isWide = useIsAboveBreakpoint('tablet');
  const match = useMatchedConnectRoute();
  if (!match) {
    // An unknown address leads to the first enabled feature, or to the customers' root if none is
    // enabled.
    const [first = 'customer'] = getEnabledConnectFeatures(statuses);
    return <Redirect to={CONNECT_FEATURES[first].rootPath} />;
  }

  const { name, layouts } = match.route;
  // Needs the matched route's name, so it can't run before the check above. A path returned here
  // wins over the layout.
  const elsewhere = gateConnectRoute(name, statuses, isWide);
  if (elsewhere) return <Redirect to={elsewhere} />;
  return (
    <MatchedRoute match={match}>
      <ConnectLayout {...withoutProfileOfDemo(layouts[device], match.params.conversationId)} />
    </MatchedRoute>
  );
}
