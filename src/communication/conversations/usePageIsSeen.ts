import { useSyncExternalStore } from 'react';
import { isHolding, onHoldChange } from '#src/core/rest/heldRequests.ts';

function subscribe(onChange: () => void) {
  const forget = onHoldChange(onChange);
  document.addEventListener('visibilitychange', onChange);
  return () => {
    forget();
    document.removeEventListener('visibilitychange', onChange);
  };
}

/** Whether the page's tab is in front, and no lock screen over it. */
export const usePageIsSeen = () =>
  useSyncExternalStore(subscribe, () => document.visibilityState === 'visible' && !isHolding());
