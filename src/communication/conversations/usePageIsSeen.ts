import { useSyncExternalStore } from 'react';

function subscribe(onChange: () => void) {
  document.addEventListener('visibilitychange', onChange);
  return () => document.removeEventListener('visibilitychange', onChange);
}

/** Whether the page's tab is in front. */
export const usePageIsSeen = () =>
  useSyncExternalStore(subscribe, () => document.visibilityState === 'visible');
