import { useEffect, useState } from 'react';
import { useSessionStatus } from '#src/accounts/session/session.ts';
import { __ } from '#src/accounts/texts.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { getSafeRedirectPath } from '#src/core/routing/appUrl.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';

/** The way from an opened session into the application, to where the person wanted to go. */
export function useSessionEntry({ skipsWhenSignedIn = false } = {}) {
  const status = useSessionStatus();
  const target = useAddressParam('redirectTo');
  const [entries, setEntries] = useState(0);
  // A workspace that fails to load is the application's matter: it offers to try again.
  const isIn =
    entries > 0 ? status === 'signed-in' || status === 'failed' : skipsWhenSignedIn && status === 'signed-in';
  const isTurnedAway = entries > 0 && status === 'signed-out';

  useEffect(() => {
    if (isIn) redirectTo(getSafeRedirectPath(target));
  }, [isIn, target]);
  useEffect(() => {
    if (isTurnedAway)
      toastService.addErrorToast(__('We couldn’t keep you signed in. Allow cookies and try again.'));
  }, [isTurnedAway, entries]);

  return {
    /** Whether anybody is signed in isn't known yet, or a session is beginning or ending. */
    isWaiting: status === 'loading' || isIn,
    enter() {
      moduleRegistry.eventBus.emit('user-authenticated');
      setEntries((count) => count + 1);
    },
  };
}
