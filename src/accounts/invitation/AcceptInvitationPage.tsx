/*
 * Decides what a person sees after following an invitation link. The provider holds the
 * invitation's details and any problem with it, and the frame inside reads both: a problem
 * replaces the whole page, and otherwise the session's status chooses between a spinner, an error
 * and the invitation. The invitation loads its details and hands them to the view for signed-in
 * people or the one for visitors.
 */
import { use } from 'react';
import { AuthPage } from '#src/accounts/auth-layout/AuthPage.tsx';
import { GraphqlPageShell } from '#src/accounts/auth-layout/GraphqlPageShell.tsx';
import { WorkspaceOverlay } from '#src/accounts/auth-layout/WorkspaceOverlay.tsx';
import { useSessionStatus } from '#src/accounts/session/session.ts';
import { SessionFailed } from '#src/accounts/session/SignedInOnly.tsx';
import { PromiseLoaderWithRetry } from '#src/shared-ui/loading/PromiseLoaderWithRetry.tsx';
import { PageSpinner } from '#src/shared-ui/page/PageSpinner.tsx';
import { InviteAcceptedScreen, InviteExpiredScreen, InviteProblemScreen } from './brokenInvitation.tsx';
import { workspaceOverlayOf } from './invitation.ts';
import { InvitationPage } from './InvitationPage.tsx';
import {
  LocationInfoContext,
  LocationInfoProvider,
  useInvitationDetailsLoader,
  useLocationInfo,
} from './LocationInfoContext.tsx';
import { SignedInInvitationPage } from './SignedInInvitationPage.tsx';

/**
 * The loading promise controls only the spinner and the retry. The details themselves are read
 * from the context, and nothing is shown until they are there.
 */
function Invitation({ isSignedIn }: { isSignedIn: boolean }) {
  const details = useLocationInfo();
  const { makeApiCall } = useInvitationDetailsLoader(isSignedIn);
  const View = isSignedIn ? SignedInInvitationPage : InvitationPage;
  return (
    <PromiseLoaderWithRetry loadPromise={makeApiCall} loaderElement={<PageSpinner />}>
      {details && <View details={details} />}
    </PromiseLoaderWithRetry>
  );
}

/**
 * The keys must cover the values that the context uses for a problem, since one is looked up
 * directly.
 */
const PROBLEM_SCREENS = {
  expired: InviteExpiredScreen,
  accepted: InviteAcceptedScreen,
  broken: InviteProblemScreen,
};

function InvitationFrame() {
  const { locationInfo, problem } = use(LocationInfoContext);
  const status = useSessionStatus();
  // This comes before the session's status, so nobody has to wait for the session or sign in just
  // to learn that an invitation has expired.
  if (problem) {
    const Screen = PROBLEM_SCREENS[problem];
    return <Screen />;
  }
  // Undefined until the details have loaded, so the page starts without the business's image and
  // overlay.
  const business = locationInfo && workspaceOverlayOf(locationInfo);
  // The signed-in and signed-out branches occupy different child positions. When someone signs in,
  // React therefore mounts a fresh Invitation, which starts with its own loader and no state from
  // the visitor's steps.
  return (
    <AuthPage imageUrl={business?.imageUrl} overlay={business && <WorkspaceOverlay workspace={business} />}>
      {status === 'loading' && <PageSpinner />}
      {status === 'failed' && <SessionFailed />}
      {status === 'signed-in' && <Invitation isSignedIn />}
      {status === 'signed-out' && <Invitation isSignedIn={false} />}
    </AuthPage>
  );
}

/** The page for the link in an invitation. Its token stays in the address until the invitation is accepted. */
export default function AcceptInvitationPage() {
  // The provider has to be outside the frame, because the frame itself reads the context.
  return (
    <GraphqlPageShell>
      <LocationInfoProvider>
        <InvitationFrame />
      </LocationInfoProvider>
    </GraphqlPageShell>
  );
}
