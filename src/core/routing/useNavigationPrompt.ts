/*
 * Holds a navigation in state instead of letting it through, so that the page can ask first.
 * `show` is true while one is held. Confirming releases the blocker and repeats the navigation;
 * cancelling forgets it and leaves the blocker in place for the next one.
 */
import type { Action, Location } from 'history';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { currentHistory, registerNavigationBlocker } from './history.ts';
import { onWayBack } from './navigation.ts';

interface HeldNavigation {
  location: Location;
  action: `${Action}`;
  retry: () => void;
}

interface PromptOptions {
  /** Whether to stop navigation, or a function that decides by the destination. */
  when?: boolean | ((pathname: string, action: `${Action}`) => boolean);
  onCancel?: () => void;
  onConfirm?: () => void;
}

/**
 * A push or replace is issued anew from its location, without the old key, as a new entry gets its
 * own. A POP can't be rebuilt that way and uses its `retry`.
 */
function replay({ location, action, retry }: HeldNavigation) {
  const { state, key: _, ...address } = location;
  if (action === 'PUSH') currentHistory().push(address, state);
  else if (action === 'REPLACE') currentHistory().replace({ pathname: address.pathname });
  else onWayBack(retry);
}

/** Keeps the person on a page with unsaved changes until they have been asked. */
export function useNavigationPrompt({ when = true, onCancel, onConfirm }: PromptOptions = {}) {
  const [id] = useState(() => `prompt-${Math.random().toString(36).slice(2)}`);
  const [held, setHeld] = useState<HeldNavigation | null>(null);
  const unblock = useRef(() => {});

  // Reads the `when` of the latest render, so passing a new function each time doesn't register
  // the blocker again.
  const isHeldOn = useEffectEvent((pathname: string, action: `${Action}`) =>
    typeof when === 'function' ? when(pathname, action) : when,
  );
  // Only a plain false removes the blocker; a function keeps it and decides at each navigation.
  const canHold = when !== false;
  useEffect(() => {
    if (!canHold) return undefined;
    const unregister = registerNavigationBlocker(
      id,
      (location, action, retry) => {
        const isHeld = isHeldOn(location.pathname, action);
        if (isHeld) setHeld({ location, action, retry });
        return !isHeld;
      },
      { holdsTab: () => isHeldOn('/', 'POP'), mayHoldPop: (pathname) => isHeldOn(pathname, 'POP') },
    );
    unblock.current = unregister;
    return unregister;
  }, [id, canHold]);

  return {
    show: held !== null,
    /** Allows the next navigation, for example after saving. */
    unblock: () => unblock.current(),
    onCancel: () => {
      setHeld(null);
      onCancel?.();
    },
    onConfirm: () => {
      // Must come before the replay, or this blocker would hold the same navigation again.
      unblock.current();
      setHeld(null);
      if (held) replay(held);
      onConfirm?.();
    },
  };
}
