import { useEffect, useLayoutEffect, useState } from 'react';
import { CatalogContextProvider } from '#src/accounts/access/CatalogContext.tsx';
import { CurrentWorkspaceBroadcaster } from '#src/accounts/access/CurrentWorkspaceBroadcaster.tsx';
import { PermissionsProvider } from '#src/accounts/access/PermissionsContext.tsx';
import { useSessionStatus } from '#src/accounts/session/session.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { USER_PATHS } from '#src/core/paths/generalPaths.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { useWorkspaceSwitch } from '#src/core/session/pendingWorkspaceSwitch.ts';
import { MobileNavigationVisibilityProvider } from '#src/shared-ui/navigation/MobileNavigationVisibility.tsx';
import { DrawerHost } from '#src/shell/drawers/DrawerHost.tsx';
import { Frame } from '#src/shell/frame/Frame.tsx';
import { FrameWaiting } from '#src/shell/frame/FrameWaiting.tsx';
import { AppModalsPlace } from '#src/shell/modals/AppModalsPlace.tsx';
import { Page, type PageMatch } from '#src/shell/pages/Page.tsx';
import { StartFailedPage } from '#src/shell/pages/StartFailedPage.tsx';
import { KnownPageGate } from '#src/shell/placements/KnownPageGate.tsx';
import { TopNotifications } from '#src/shell/placements/PlacementNotifications.tsx';
import { PushPermissionBanner } from '#src/shell/placements/PushPermissionBanner.tsx';
import { PushNotificationsProvider } from '#src/shell/push/PushNotificationsProvider.tsx';
import { WorkspaceLinks } from './WorkspaceLinks.tsx';

/**
 * Everything behind the sign-in. It is mounted anew for another person or workspace, so that no view keeps what
 * belongs to the last one.
 */
export function SignedInApp({ page }: { page: PageMatch }) {
  const status = useSessionStatus();
  const preloadPage = page?.route.View.preload;
  useEffect(() => {
    // Its code and the person's data travel side by side.
    if (status === 'loading') void preloadPage?.();
  }, [status, preloadPage]);

  switch (status) {
    case 'loading':
      return <FrameWaiting />;
    case 'failed':
      return <StartFailedPage />;
    case 'signed-out':
      return <LeaveForSignIn />;
    case 'signed-in':
      return (
        <CatalogContextProvider>
          <PermissionsProvider>
            <CurrentWorkspaceBroadcaster />
            <WorkspaceArrival />
            <PushNotificationsProvider>
              <MobileNavigationVisibilityProvider>
                <Frame>
                  <PushPermissionBanner />
                  <KnownPageGate>
                    <TopNotifications />
                  </KnownPageGate>
                  <WorkspaceLinks>
                    <Page page={page} />
                    <DrawerHost />
                    <AppModalsPlace />
                  </WorkspaceLinks>
                </Frame>
              </MobileNavigationVisibilityProvider>
            </PushNotificationsProvider>
          </PermissionsProvider>
        </CatalogContextProvider>
      );
  }
}

function addressHere() {
  const { pathname, search, hash } = currentHistory().location;
  return pathname + search + hash;
}

function LeaveForSignIn() {
  const [address] = useState(addressHere);
  // In an effect: by then the pages are gone, and none of them holds the way with a question about unsaved changes.
  useEffect(() => {
    redirectTo(USER_PATHS.SIGN_IN, { queryParams: { redirectTo: address === '/' ? '' : address } });
  }, [address]);
  return null;
}

function WorkspaceArrival() {
  const hasWorkspaces = useFlag('VESKAR_FE_MULTIPLE_WORKSPACES');
  const { completeWorkspaceSwitch } = useWorkspaceSwitch();
  useLayoutEffect(() => {
    if (hasWorkspaces) completeWorkspaceSwitch();
  }, [hasWorkspaces]);
  return null;
}
