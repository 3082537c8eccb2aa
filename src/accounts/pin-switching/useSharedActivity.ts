import { useEffect } from 'react';
import { rateLimit } from '#src/core/browser/rateLimit.ts';
import { STORAGE_KEYS } from '#src/core/startup/localStorage.ts';
import { ACTIVITY_EVENTS, listenForActivity } from './activity.ts';

/** Sent to the document when somebody is working in another tab, so that this one doesn't lock. */
export const ACTIVITY_ELSEWHERE = 'activity-elsewhere';

const KEY = STORAGE_KEYS.pinSwitchingLastActivity;

/**
 * Timers stop while a page is hidden or its device sleeps. So the tabs store the time of the last activity, and check
 * it when they wake up.
 */
export function useSharedActivity(enabled: boolean, timeout: number, onOverdue: () => void) {
  useEffect(() => {
    if (!enabled) return undefined;
    let own = 0;
    const isOverdue = () => Date.now() - Math.max(own, Number(STORAGE_KEYS.get(KEY)) || 0) >= timeout;
    function note() {
      own = Date.now();
      STORAGE_KEYS.set(KEY, String(own));
    }
    function wake() {
      if (!document.hidden && isOverdue()) onOverdue();
    }
    function hearOthers({ key }: StorageEvent) {
      if (key === KEY) document.dispatchEvent(new Event(ACTIVITY_ELSEWHERE));
    }

    note();
    const onActivity = () => (isOverdue() ? onOverdue() : note());
    const stop = listenForActivity(
      ACTIVITY_EVENTS,
      rateLimit<[]>(onActivity, { interval: 1000, eager: true }),
    );
    document.addEventListener('visibilitychange', wake);
    window.addEventListener('storage', hearOthers);
    return () => {
      stop();
      document.removeEventListener('visibilitychange', wake);
      window.removeEventListener('storage', hearOthers);
    };
  }, [enabled, timeout, onOverdue]);
}
