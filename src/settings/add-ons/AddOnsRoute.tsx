/*
 * Turns the registered add-ons into routes and shows the one that fits the address. Each add-on
 * gives its page and, depending on the views it has, its set-up, switching off and closing pages.
 * Access is checked twice: for the area as a whole, and for the add-on's own permissions around
 * its content. The settings modal is mounted beside whatever content was matched.
 */
import { type ReactNode, useEffect } from 'react';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { getRouteAccess } from '#src/accounts/access/routeTable.ts';
import { useFlagsStatus } from '#src/core/flags/useFlag.ts';
import { deriveLocationRoutePath } from '#src/core/routing/drawerPath.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { MatchedRoute } from '#src/core/routing/MatchedRoute.tsx';
import { matchRoute } from '#src/core/routing/matchRoute.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { ADD_ONS_PATHS } from '#src/settings/paths.ts';
import { type AddOn, getAddOns } from '#src/settings/shared/addOns.ts';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { AddOnEnd, AddOnPage, INACTIVE } from './AddOnPage.tsx';
import { AddOnSettingsModal } from './AddOnSettingsModal.tsx';
import { AddOnsHome } from './AddOnsHome.tsx';

interface AddOnRoute {
  path: string;
  content: ReactNode;
}

/**
 * One of the permissions is enough, as for the cards.
 */
const gated = ({ permissions }: AddOn, content: ReactNode) => (
  <PermissionGate keys={permissions} any withPlaceholder>
    {content}
  </PermissionGate>
);

/**
 * Swaps the start of the address and keeps the rest. From "/a" to "/b", "/a/setup/2?x=1" becomes
 * "/b/setup/2?x=1".
 */
function Moved({ from, to }: { from: string; to: string }) {
  useEffect(() => {
    const { pathname, search } = currentHistory().location;
    // Reads the address as it is when the effect runs. If it no longer starts with `from`, cutting
    // off that length would give nonsense, so nothing happens.
    if (pathname.startsWith(from)) redirectTo(to + pathname.slice(from.length) + search);
  }, [from, to]);
  return null;
}

function routesOf(addOn: AddOn): AddOnRoute[] {
  const { slug, path, tabs, setupView: SetupView, disableView: DisableView } = addOn;
  // For tabs "settings" and "activity" this makes "settings|activity|inactive". Only these words
  // count as a tab, which keeps "setup" or "done" from being taken for one.
  const words = [...tabs.map(({ key }) => key), INACTIVE].join('|');
  const otherPath = ADD_ONS_PATHS.addOn(slug);
  // Without a view for switching off, those addresses lead back to the cards. Each route is
  // wrapped in the permission gate at the end, the redirects included.
  return [
    { path: `${path}/:tab(${words})?`, content: <AddOnPage addOn={addOn} /> },
    ...(SetupView
      ? [
          { path: `${path}/setup/:step?`, content: <SetupView /> },
          { path: `${path}/done`, content: <AddOnEnd addOn={addOn} /> },
        ]
      : []),
    ...(DisableView
      ? [
          { path: `${path}/disable`, content: <DisableView /> },
          { path: `${path}/disabled`, content: <AddOnEnd addOn={addOn} isDisabled /> },
        ]
      : [{ path: `${path}/:word(disable|disabled)`, content: <Redirect to={ADD_ONS_PATHS.ROOT} /> }]),
    // E-invoicing has two addresses.
    ...(path === otherPath ? [] : [{ path: otherPath, content: <Moved from={otherPath} to={path} /> }]),
  ].map((route) => ({ ...route, content: gated(addOn, route.content) }));
}

/** Unknown add-ons, and those that aren't for this business, lead to the cards. */
export default function AddOnsRoute() {
  const path = useLocationValue(({ pathname }) => deriveLocationRoutePath(pathname));
  const { flagsReady } = useFlagsStatus();
  // Compared by identity below, so the same object must go into the list of routes.
  const home = { path: ADD_ONS_PATHS.ROOT, content: <AddOnsHome /> };
  // The routes are built anew at each render, so add-ons that become available along with their
  // flags are taken in.
  const match = matchRoute([home, ...getAddOns().flatMap(routesOf)], path);
  if (!match) return null;
  // Without the flags, an add-on that is about to be offered would look unknown and lead to the cards.
  if (match.route === home && path !== home.path && !flagsReady) return <PageSpinner />;
  // The key is the route's pattern, not the address: going from one tab to another keeps the page
  // mounted, while going to another add-on starts afresh.
  return (
    <PermissionGate {...getRouteAccess('ADD_ONS')} withPlaceholder>
      <MatchedRoute key={match.route.path} match={match}>
        {match.route.content}
        <AddOnSettingsModal.Route />
      </MatchedRoute>
    </PermissionGate>
  );
}
