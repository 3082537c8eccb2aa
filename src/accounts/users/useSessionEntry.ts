import { useEffect, useState } from 'react';
import { useSessionStatus } from '#src/accounts/session/session.ts';
import { __ } from '#src/accounts/texts.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { getSafeRedirectPath } from '#src/core/routing/appUrl.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useAddressParam } from '#src/core/routing/useRouterLocation.ts';

/** Leads from an opened session into the application, to the page that the person wanted. */
export function useSessionEntry({ skipsWhenSignedIn = false } = {}) {
  const status = useSessionStatus();
  const target = useAddressParam('redirectTo');
  const [entries, setEntries] = useState(0);
  // If a workspace fails to load, the application itself offers to try again.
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
    /** It isn't known yet whether anybody is signed in, or a session is beginning or ending. */
    isWaiting: status === 'loading' || isIn,
    enter() {
      moduleRegistry.eventBus.emit('user-authenticated');
      setEntries((count) => count + 1);
    },
  };
}
