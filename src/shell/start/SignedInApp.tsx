import { USER_ACCOUNT_PATHS, USER_PATHS } from '#src/accounts/paths.ts';
import { storedLock } from '#src/accounts/pin-switching/pinSession.ts';
import { LeaveForSignIn } from '#src/accounts/session/LeaveForSignIn.tsx';
import { useSessionStatus } from '#src/accounts/session/session.ts';
import { loadAreas } from '#src/core/registry/areas.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { currentHistory } from '#src/core/routing/history.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { useActiveWorkspace } from '#src/core/session/currentWorkspace.ts';
import { FrameWaiting } from '#src/shell/frame/FrameWaiting.tsx';
import { findPage, usePage } from '#src/shell/pages/findPage.ts';
import { StartFailedPage } from '#src/shell/pages/StartFailedPage.tsx';

const SignedInFrame = loadableWithRetry(() => loadAreas() as Promise<typeof import('./SignedInFrame.tsx')>, {
  fallback: <FrameWaiting />,
});

/** The code of the frame and of the page at this address. */
export async function preloadSignedInApp() {
  await SignedInFrame.preload();
  await findPage(currentHistory().location.pathname)?.route.View.preload?.();
}

/**
 * Everything that needs a signed-in person. It is mounted again for another person or workspace, so that no view keeps
 * data of the previous one.
 */
export function SignedInApp() {
  const status = useSessionStatus();
  const { activeProvider } = useActiveWorkspace();
  const page = usePage();
  // The code and the person's data load in parallel. An effect would run too late if the code is already here.
  if (status === 'loading' && !storedLock()) void preloadSignedInApp();

  switch (status) {
    case 'loading':
      return storedLock() ? null : <FrameWaiting />;
    case 'locked':
      return null;
    case 'failed':
      return <StartFailedPage />;
    case 'signed-out':
      return <LeaveForSignIn />;
    case 'signed-in':
      // The account's own pages are available without a workspace, too.
      return activeProvider || page?.route.path === USER_ACCOUNT_PATHS.ROOT ? (
        <SignedInFrame page={page} />
      ) : (
        <Redirect to={USER_PATHS.ACCOUNT_TYPE} />
      );
  }
}
