/*
 * Puts the current page into the application's frame, together with the providers for signed-in
 * people. Data, catalogue and permissions come outside the frame, so both the frame and the page
 * can read them. The page, the drawers and the modals share `WorkspaceLinks`, which can hold them
 * back while a link's workspace is being settled. `WorkspaceArrival` draws nothing and completes a
 * pending workspace switch once this tree is mounted.
 */
import { useLayoutEffect } from 'react';
import { CatalogContextProvider } from '#src/accounts/access/CatalogContext.tsx';
import { CurrentWorkspaceBroadcaster } from '#src/accounts/access/CurrentWorkspaceBroadcaster.tsx';
import { PermissionsProvider } from '#src/accounts/access/PermissionsContext.tsx';
import { PinSwitchingProvider } from '#src/accounts/pin-switching/PinSwitchingProvider.tsx';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { useWorkspaceSwitch } from '#src/core/session/pendingWorkspaceSwitch.ts';
import { MobileNavigationVisibilityProvider } from '#src/shared-ui/navigation/MobileNavigationVisibility.tsx';
import { DrawerHost } from '#src/shell/drawers/DrawerHost.tsx';
import { Frame } from '#src/shell/frame/Frame.tsx';
import { AppModalsPlace } from '#src/shell/modals/AppModalsPlace.tsx';
import type { PageMatch } from '#src/shell/pages/findPage.ts';
import { NotFoundPage } from '#src/shell/pages/NotFoundPage.tsx';
import { Page } from '#src/shell/pages/Page.tsx';
import { KnownPageGate } from '#src/shell/placements/KnownPageGate.tsx';
import { TopNotifications } from '#src/shell/placements/PlacementNotifications.tsx';
import { PushPermissionBanner } from '#src/shell/placements/PushPermissionBanner.tsx';
import { PushNotificationsProvider } from '#src/shell/push/PushNotificationsProvider.tsx';
import { SignedInProviders } from './SignedInProviders.tsx';
import { WorkspaceLinks } from './WorkspaceLinks.tsx';

/** The frame with everything that only signed-in people need. The sign-in pages don't load it. */
export default function SignedInFrame({ page }: { page: PageMatch | null }) {
  // The banner and the top notifications are outside `WorkspaceLinks`, so they stay while it shows
  // its spinner. An address without a page gets `NotFoundPage` in the same frame, and navigation
  // remains usable.
  return (
    <SignedInProviders>
      <CatalogContextProvider>
        <PermissionsProvider>
          <CurrentWorkspaceBroadcaster />
          <WorkspaceArrival />
          <PinSwitchingProvider>
            <PushNotificationsProvider>
              <MobileNavigationVisibilityProvider>
                <Frame>
                  <PushPermissionBanner />
                  <KnownPageGate>
                    <TopNotifications />
                  </KnownPageGate>
                  <WorkspaceLinks>
                    {page ? <Page page={page} /> : <NotFoundPage />}
                    <DrawerHost />
                    <AppModalsPlace />
                  </WorkspaceLinks>
                </Frame>
              </MobileNavigationVisibilityProvider>
            </PushNotificationsProvider>
          </PinSwitchingProvider>
        </PermissionsProvider>
      </CatalogContextProvider>
    </SignedInProviders>
  );
}

function WorkspaceArrival() {
  const hasWorkspaces = useFlag('VESKAR_FE_MULTIPLE_WORKSPACES');
  const { completeWorkspaceSwitch } = useWorkspaceSwitch();
  // A layout effect runs before the browser paints, so the switch is completed before the new
  // frame is first seen. If the flag turns on only later, the effect runs then.
  useLayoutEffect(() => {
    if (hasWorkspaces) completeWorkspaceSwitch();
  }, [hasWorkspaces, completeWorkspaceSwitch]);
  return null;
}
