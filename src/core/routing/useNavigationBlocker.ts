import type { Action, Location } from 'history';
import { useCallback, useEffect, useEffectEvent, useRef } from 'react';
import { registerNavigationBlocker } from './history.ts';

interface NavigationBlockerOptions {
  id: string;
  /** Returns false to stop the navigation. */
  callback: (target: Location, action: `${Action}`) => boolean | void;
  enabled?: boolean;
}

/** Called before every navigation while enabled. To ask the person first, use `useNavigationPrompt`. */
export function useNavigationBlocker({ id, callback, enabled = true }: NavigationBlockerOptions) {
  const release = useRef(() => {});
  const decide = useEffectEvent(callback);

  useEffect(() => {
    if (!enabled) return undefined;
    release.current = registerNavigationBlocker(id, (target, action) => decide(target, action));
    return () => release.current();
  }, [id, enabled]);

  const unregister = useCallback(() => release.current(), []);
  return { unregister };
}
