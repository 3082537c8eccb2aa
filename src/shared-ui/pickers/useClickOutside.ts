/*
 * Calls a handler when a press by mouse or touch lands outside the element of a ref.
 */
import { type RefObject, useEffect, useEffectEvent } from 'react';

const EVENTS = { down: ['mousedown', 'touchstart'], up: ['mouseup', 'touchend'] };

/** The design system's layers handle this themselves. */
export function useClickOutside(
  ref: RefObject<Element | null>,
  handler: (pressed: Element) => void,
  target: EventTarget = document,
  phase: keyof typeof EVENTS = 'down',
) {
  // Reads the latest handler on each press, so a caller may pass a new function on every render
  // without the listeners being attached again.
  const onPress = useEffectEvent((pressed: Element) => {
    if (ref.current && !ref.current.contains(pressed)) handler(pressed);
  });
  useEffect(() => {
    const listening = new AbortController();
    const listener = (event: Event) => onPress((event.target ?? event.currentTarget) as Element);
    for (const name of EVENTS[phase]) target.addEventListener(name, listener, { signal: listening.signal });
    // Removes both listeners at once.
    return () => listening.abort();
  }, [target, phase]);
}
