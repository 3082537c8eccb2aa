import { useEffect, useState } from 'react';
import { useSessionStatus } from '#src/accounts/session/session.ts';
import { liveCalendarSocket } from '#src/core/graphql/liveCalendarSocket.ts';
import { USER_PATHS } from '#src/core/paths/generalPaths.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { FrameWaiting } from '#src/shell/frame/FrameWaiting.tsx';
import type { PageMatch } from '#src/shell/pages/Page.tsx';
import { StartFailedPage } from '#src/shell/pages/StartFailedPage.tsx';

const SignedInFrame = loadableWithRetry(() => import('./SignedInFrame.tsx'), { fallback: <FrameWaiting /> });

/**
 * Everything behind the sign-in. It is mounted anew for another person or workspace, so that no view keeps what
 * belongs to the last one.
 */
export function SignedInApp({ page }: { page: PageMatch }) {
  const status = useSessionStatus();
  const preloadPage = page?.route.View.preload;
  // The code and the person's data travel side by side. An effect would come too late for code that is already here.
  if (status === 'loading') {
    void SignedInFrame.preload();
    void preloadPage?.();
  }
  useEffect(() => {
    if (status === 'loading') liveCalendarSocket.preload();
  }, [status]);

  switch (status) {
    case 'loading':
      return <FrameWaiting />;
    case 'failed':
      return <StartFailedPage />;
    case 'signed-out':
      return <LeaveForSignIn />;
    case 'signed-in':
      return <SignedInFrame page={page} />;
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
